import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, relative, resolve, sep } from 'node:path';

const LAYERS = ['platform', 'kit', 'core', 'feature', 'root'];
const APP = resolve(import.meta.dirname, '../../src/app');

/** Where a file stands: its layer, and the feature it belongs to. */
function placeOf(file) {
  const path = relative(APP, file).split(sep);
  if (path[0] === '..' || path.length === 1) return { layer: path[0] === '..' ? 'outside' : 'root' };
  if (path[0] === 'gallery') return { layer: 'root' };
  return LAYERS.includes(path[0]) ? { layer: path[0] } : { layer: 'feature', feature: path[0] };
}

const isModule = (source) => /\.(module|routes)$/.test(source);
const isService = (source) => /\.service$/.test(source);

/** What a feature lets others import, as its `open-to-others.json` names it: files without their ending. */
function opens(feature, target) {
  const list = join(APP, feature, 'open-to-others.json');
  if (!existsSync(list)) return false;
  const name = relative(join(APP, feature), target).split(sep).join('/');
  return JSON.parse(readFileSync(list, 'utf8')).includes(name);
}

function problemOf(from, source, dynamic) {
  const target = resolve(dirname(from), source);
  if (!existsSync(`${target}.ts`)) return undefined;
  const [here, there] = [placeOf(from), placeOf(target)];
  if (here.layer === 'outside' || there.layer === 'outside') return undefined;
  if (here.feature && there.feature && here.feature !== there.feature)
    return opens(there.feature, target) ? undefined : 'insides';
  if (LAYERS.indexOf(there.layer) <= LAYERS.indexOf(here.layer)) return undefined;
  if (here.layer === 'core' && there.layer === 'feature') {
    if (dynamic) return isModule(source) || isService(source) ? undefined : 'lazy';
    return 'lazy';
  }
  return 'upwards';
}

/** Features stand on the core, the core on the kit, the kit on the platform, never the other way round. */
export const importDirections = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      upwards:
        'Imports point one way: features → core → kit → platform. Move what both need down, or hand it in as an input.',
      lazy: 'The core reaches a feature only through a dynamic import() of its routes or module, or through injectAsync(() => import("….service")).',
      insides:
        'The other feature keeps this file to itself. What it opens to others stands in its open-to-others.json.',
    },
  },
  create(context) {
    const check = (node, dynamic) => {
      const source = node.source?.value;
      if (typeof source !== 'string' || !source.startsWith('.')) return;
      const messageId = problemOf(context.filename, source, dynamic);
      if (messageId) context.report({ node, messageId });
    };
    return {
      ImportDeclaration: (node) => check(node, false),
      ExportNamedDeclaration: (node) => check(node, false),
      ExportAllDeclaration: (node) => check(node, false),
      ImportExpression: (node) => check(node, true),
    };
  },
};
