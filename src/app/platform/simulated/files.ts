import type { PluginMethods } from './native-bridge';

/** The names of the files that the app has written; they survive a reload as on a phone. */
const FILES = 'brellin-simulated-phone:files';
const FOLDER = 'file:///cache/';

export const writtenFiles = (): string[] => JSON.parse(sessionStorage.getItem(FILES) ?? '[]') as string[];
const keep = (files: string[]) => sessionStorage.setItem(FILES, JSON.stringify(files));

const failure = (message: string, code: string) => Object.assign(new Error(message), { code });

/** The file system, the photo library and the apps that open documents. Only what was written can be saved or opened. */
export function filePlugins(mayUsePhotos: () => boolean): Record<string, PluginMethods> {
  const albums: string[] = [];
  const mustExist = (address: string) => {
    if (!writtenFiles().includes(address.replace(FOLDER, ''))) throw failure('File not found', '9');
  };
  const mustAllow = () => {
    if (!mayUsePhotos()) throw failure('Access to photos not allowed by user', 'accessDenied');
  };
  return {
    Filesystem: {
      writeFile: ({ path }) => {
        keep([...writtenFiles(), path]);
        return { uri: FOLDER + path };
      },
      rmdir: ({ path }) => {
        const others = writtenFiles().filter((file) => !file.startsWith(`${path}/`));
        if (others.length === writtenFiles().length) throw failure('No such folder', 'OS-PLUG-FILE-0008');
        keep(others);
      },
    },
    FileOpener: { open: ({ filePath }) => mustExist(filePath) },
    Media: {
      getAlbums: () => {
        mustAllow();
        return { albums: albums.map((name) => ({ name, identifier: `album of ${name}` })) };
      },
      createAlbum: ({ name }) => void albums.push(name),
      savePhoto: ({ path, albumIdentifier }) => {
        mustAllow();
        mustExist(path);
        if (!albums.some((name) => albumIdentifier === `album of ${name}`))
          throw failure('No such album', 'argumentError');
      },
    },
  };
}
