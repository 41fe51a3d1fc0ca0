/** The settings of one deployment, fixed when the app is built. */
export interface Environment {
  readonly production: boolean;
  /** Name of the company identity provider that the identity service signs staff in with. */
  readonly identity_provider: string;
  /** Identity service, without a trailing slash. */
  readonly OAUTH_URL: string;
  /** Used until the server has told the client id, and when it can't. */
  readonly OAUTH_CLIENT_ID: string;
  /** The app's own web address, without a trailing slash. */
  readonly APP_BASE_URL: string;
  readonly version: string;
  /** REST API, ending with a slash. */
  readonly OVK_URL: string;
  readonly appVersion: string;
  readonly pushPlatform: 'google' | 'baidu';
  readonly buildId: string;
  readonly buildId_UL: string;
  /** The id under which the Android app is installed. Every checkpoint tag names it, so 32 characters are the most. */
  readonly androidPackageId: string;
  /** The end, from a dot on, of the id of an earlier patrol app, whose tags are taken for the app's own; empty for none. */
  readonly legacyPatrolPackageSuffix: string;
  /** Store pages of the app. */
  readonly storeLinks: { readonly google: string; readonly huawei: string };
  /** Web hosts by which the titles of the reporting pages tell the deployments apart; any other is a developer's. */
  readonly envTagHosts: { readonly test: string; readonly production: string };
  /** Whom a guard calls about a near miss. */
  readonly safetyTeamPhones: readonly [string, string];
  /** Address of a real-user-monitoring script that the start page loads; none when empty. */
  readonly monitoringAgent: string;
}
