import { existsSync } from 'node:fs';
import type { CapacitorConfig } from '@capacitor/cli';
import { dependencies } from './package.json';
import { environment } from './src/environments/environment.production';

const without = (...plugins: string[]) => Object.keys(dependencies).filter((name) => !plugins.includes(name));

/** On Android the push plugin ends the app unless it was built with the keys of a Firebase project. */
const hasFirebase = existsSync('android/app/google-services.json');

const config: CapacitorConfig = {
  appId: environment.buildId,
  appName: 'Brellin Workplace',
  webDir: 'dist/app/browser',
  // An older web view, and whatever else fails to load, leads to the error page.
  server: { errorPath: 'assets/update.html' },
  android: {
    minWebViewVersion: 111,
    includePlugins: without(
      '@transistorsoft/capacitor-background-fetch',
      ...(hasFirebase ? [] : ['@capacitor/push-notifications']),
    ),
  },
  ios: { includePlugins: without('@anuradev/capacitor-background-mode') },
  plugins: {
    // The first screen hides it, once the sign-in of the start is over.
    SplashScreen: { launchAutoHide: false },
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
    LocalNotifications: { smallIcon: 'ic_notification', iconColor: '#796f58' },
  },
};

export default config;
