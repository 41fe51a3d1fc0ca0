// Lists the files of src/assets/icon by folder, for the gallery. Run it after adding or removing one.
import { readdir, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

const root = join(import.meta.dirname, '..');
const paths = await readdir(join(root, 'src/assets/icon'), { recursive: true });
const folders = {};
for (const path of paths.filter((path) => path.includes('.')).sort()) {
  const [, folder = '', name] = path.match(/^(?:(.*)\/)?(.*)$/);
  (folders[folder] ??= []).push(name);
}
await writeFile(join(root, 'src/app/gallery/look/pictures.json'), `${JSON.stringify(folders, null, 2)}\n`);
