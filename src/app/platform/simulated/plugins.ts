import { chooseFile } from '../file-input';
import { filePlugins } from './files';
import type { PluginMethods } from './native-bridge';

/** What the user may refuse the app, or has switched off. */
export type Access = 'camera' | 'photos' | 'notifications' | 'nfc';

interface Hardware {
  /** The next photo that `window.phone` supplies; null when the user gives up. */
  photo(): Promise<string | null>;
  permission(access: Access): 'granted' | 'denied';
  raise(event: string, data: unknown): void;
}

/** The parts of the phone that answer by themselves; whatever a test has to supply comes from `window.phone`. */
export function answeringPlugins({ permission, photo, raise }: Hardware): Record<string, PluginMethods> {
  const done = () => undefined;
  const cameraError = (code: string) =>
    Object.assign(new Error('No photo'), { code: `OS-PLUG-CAMR-${code}` });
  const capture = async (access: Access) => {
    if (permission(access) === 'denied') throw cameraError('0003');
    const taken = await photo();
    if (!taken) throw cameraError('0006');
    const address = URL.createObjectURL(await (await fetch(taken)).blob());
    // A phone's photo has a path that ends with its name.
    return { webPath: `${address}#/photo.jpg` };
  };
  return {
    App: {
      getInfo: () => ({
        id: 'com.brellin.workplace',
        name: 'Brellin Workplace',
        version: '3.1.0',
        build: '1',
      }),
      minimizeApp: done,
      exitApp: done,
    },
    BackgroundFetch: { configure: () => ({ status: 2 }), finish: done },
    BackgroundMode: {
      setSettings: done,
      enable: done,
      checkBatteryOptimizations: () => ({ disabled: false }),
      disableWebViewOptimizations: done,
      requestDisableBatteryOptimizations: done,
    },
    BarcodeScanner: {
      checkPermissions: () => ({ camera: permission('camera') }),
      startScan: done,
      stopScan: done,
      openSettings: done,
    },
    Camera: {
      checkPermissions: () => ({ camera: permission('camera'), photos: permission('photos') }),
      takePhoto: () => capture('camera'),
      chooseFromGallery: async () => ({ results: [await capture('photos')] }),
    },
    Clipboard: { write: done },
    CorvaneBaiduPush: {
      initStartWork: done,
      getBaiduID: () => ({ userId: 'baidu-user', channelId: 'baidu-channel' }),
    },
    Device: { getId: () => ({ identifier: '5d2f7c1e-93a4-4b08-a6d1-0c7e5b9f2a34' }) },
    FilePicker: {
      pickFiles: async ({ types }) => {
        const file = await chooseFile(types.join());
        if (!file) throw new Error('pickFiles canceled.');
        return { files: [{ name: file.name, mimeType: file.type, path: URL.createObjectURL(file) }] };
      },
    },
    ...filePlugins(() => permission('photos') === 'granted'),
    Keyboard: { setResizeMode: done },
    LocalNotifications: {
      checkPermissions: () => ({ display: permission('notifications') }),
      schedule: ({ notifications }) => ({ notifications }),
    },
    Network: { getStatus: () => ({ connected: navigator.onLine, connectionType: 'unknown' }) },
    PushNotifications: {
      requestPermissions: () => ({ receive: permission('notifications') }),
      register: () => raise('PushNotifications.registration', { value: 'simulated-push-token' }),
    },
    ScreenOrientation: { lock: done },
    SplashScreen: { hide: done },
  };
}
