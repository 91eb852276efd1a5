import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { BundleConfigs } from '#src/framework/panels/BundleConfigs';
import { filesIn } from '#tools/filesIn';
import { pictureSizes } from '#tools/pictures/build';

const BUNDLES = new Set<string>(Object.values(BundleConfigs));
const LITERAL = /'([^'\n]+)'|"([^"\n]+)"|`([^`\n]+)`/g;
const PICTURE = /(textures?|textrue|icon|pic|head|boss|skin|skeleton)/i;

/** Pictures that the source code names and nobody has drawn yet, each with a file that asks for it. */
export function missingPictures(): Map<string, string> {
  const drawn = [...pictureSizes().keys()].map((path) => path.split('#')[0]!);
  const missing = new Map<string, string>();
  for (const folder of ['src', 'assets'])
    for (const name of filesIn(folder, '.ts')) {
      if (name.startsWith('pictures/')) continue;
      const file = join(folder, name);
      for (const path of picturePaths(joined(readFileSync(file, 'utf8'))))
        if (!missing.has(path) && !isDrawn(path, drawn)) missing.set(path, file);
    }
  return missing;
}

/**
 * Returns the source with its constants filled into the templates that use them, since some hold the beginnings of
 * paths.
 */
function joined(source: string): string {
  let whole = source;
  for (const [line, name, value] of source.matchAll(/^(?:export )?const (\w+) = '([^'\n]+)';$/gm))
    if (source.includes(`\${${name}}`)) whole = whole.replace(line, '').replaceAll(`\${${name}}`, value!);
  return whole;
}

function* picturePaths(source: string): Generator<string> {
  for (const [, single, double, template] of source.matchAll(LITERAL)) {
    const path = (single ?? double ?? template)!.replace(/\/+/g, '/');
    const [bundle, ...rest] = path.split('/');
    const inner = rest.join('/');
    if (BUNDLES.has(bundle!) && PICTURE.test(inner) && !inner.startsWith('prefabs/')) yield path;
  }
}

/** A template's placeholder may stand for any name. A folder counts as drawn when something in it is. */
function isDrawn(path: string, drawn: readonly string[]): boolean {
  const parts = path
    .replace(/\/$|#.*/, '')
    .split(/\$\{[^}]*\}/)
    .map((part) => part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'));
  const pattern = new RegExp(`^${parts.join('[^/]+')}(/|$)`);
  return drawn.some((known) => pattern.test(known));
}
