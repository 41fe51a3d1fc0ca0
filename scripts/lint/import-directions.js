import { existsSync } from 'node:fs';
import { dirname, relative, resolve, sep } from 'node:path';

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

function problemOf(from, source, dynamic) {
  const target = resolve(dirname(from), source);
  if (!existsSync(`${target}.ts`)) return undefined;
  const [here, there] = [placeOf(from), placeOf(target)];
  if (here.layer === 'outside' || there.layer === 'outside') return undefined;
  if (here.feature && there.feature && here.feature !== there.feature)
    return source.endsWith('.component') ? 'insides' : undefined;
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
      insides: "Use another feature's services, records or module, not the insides of its screens.",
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
