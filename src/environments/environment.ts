import type { Environment } from './environment.model';

// Development, tests and the demo: whatever port serves the page also passes the API calls on.
const origin = globalThis.location?.origin ?? 'http://localhost';

export const environment: Environment = {
  production: false,
  identity_provider: 'brellin-workplace-saml',
  OAUTH_URL: `${origin}/brellin-workplace-app-api/cognito`,
  OAUTH_CLIENT_ID: 'localbrellinworkplaceappid',
  APP_BASE_URL: origin,
  version: 'local',
  OVK_URL: `${origin}/brellin-workplace-app-api/`,
  appVersion: 'v3.1.0',
  pushPlatform: 'google',
  buildId: 'com.brellin.workplace',
  buildId_UL: 'com.brellin.workplace.ul',
  androidPackageId: 'com.brellin.workplace',
  legacyPatrolPackageSuffix: '.patrolwalk',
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
