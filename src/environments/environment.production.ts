import type { Environment } from './environment.model';

// Each deployment puts its own hosts and ids here.
const api = 'https://workplace.brellin.example/brellin-workplace-app-api/';

export const environment: Environment = {
  production: true,
  identity_provider: 'brellin-workplace-saml',
  OAUTH_URL: `${api}cognito`,
  OAUTH_CLIENT_ID: 'setyourownbrellinclientid0',
  APP_BASE_URL: 'https://workplace.brellin.example',
  version: '{{BUILD_VERSION}}',
  OVK_URL: api,
  appVersion: 'v3.1.0',
  pushPlatform: 'google',
  buildId: 'com.brellin.workplace',
  buildId_UL: 'com.brellin.workplace.ul',
  androidPackageId: 'com.brellin.workplace',
  legacyPatrolPackageSuffix: '',
  storeLinks: {
    google: 'https://play.google.com/store/apps/details?id=com.brellin.workplace',
    huawei: 'https://appgallery.huawei.com/app/C000000000',
  },
  envTagHosts: {
    test: 'uat.workplace.brellin.example',
    production: 'workplace.brellin.example',
  },
  safetyTeamPhones: ['2345 0100', '2345 0101'],
  monitoringAgent: '',
};
