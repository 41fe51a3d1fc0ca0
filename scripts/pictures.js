// Lists the files of src/assets/icon by folder, for the gallery. Run it after adding or removing one.
import { readdir, writeFile } from 'node:fs/promises';
import { join, parse } from 'node:path';

const root = join(import.meta.dirname, '..');
const paths = await readdir(join(root, 'src/assets/icon'), { recursive: true });
const folders = {};
for (const path of paths.filter((path) => path.includes('.')).sort()) {
  const { dir, base } = parse(join('assets/icon', path));
  (folders[dir] ??= []).push(base);
}
await writeFile(join(root, 'src/app/gallery/look/pictures.json'), `${JSON.stringify(folders, null, 2)}\n`);
