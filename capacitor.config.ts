import type { CapacitorConfig } from '@capacitor/cli';
import { dependencies } from './package.json';
import { environment } from './src/environments/environment.production';

/** All plugins but one that only the other system's phones need. */
const without = (plugin: string) => Object.keys(dependencies).filter((name) => name !== plugin);

const config: CapacitorConfig = {
  appId: environment.buildId,
  appName: 'Brellin Workplace',
  webDir: 'dist/app/browser',
  android: { includePlugins: without('@transistorsoft/capacitor-background-fetch') },
  ios: { includePlugins: without('@anuradev/capacitor-background-mode') },
  plugins: {
    // The first screen hides it, once the sign-in of the start is over.
    SplashScreen: { launchAutoHide: false },
    SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
    LocalNotifications: { smallIcon: 'ic_notification', iconColor: '#796f58' },
  },
};

export default config;
