import { existsSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { expect, test } from 'vitest';

const root = join(import.meta.dirname, '../..');

/** Static imports that are still there when the types are gone. */
const IMPORT = /^(?:import|export) (?!type )(?:(\{[^}]*\}|[^'{]+) from )?'([#.][^']+)'/gm;
const onlyTypes = (names = ''): boolean => /^\{(\s*type \w+( as \w+)?,?)+\s*\}$/.test(names);

function fileOf(from: string, name: string): string {
  const path =
    name === '#engine'
      ? join(root, 'src/engine/index')
      : join(name[0] === '#' ? root : dirname(from), name.replace('#', ''));
  return [`${path}.ts`, `${path}/index.ts`, path, `${path}.js`].find((file) => existsSync(file))!;
}

/** All files that come together with one, each by the way that leads to it. */
function comingWith(entry: string): Map<string, string> {
  const ways = new Map([[join(root, entry), entry]]);
  for (const [file, way] of ways)
    for (const [, names, name] of readFileSync(file, 'utf8').matchAll(IMPORT)) {
      const next = fileOf(file, name!);
      if (!onlyTypes(names) && !ways.has(next)) ways.set(next, `${way} > ${relative(root, next)}`);
    }
  return ways;
}

test.each([
  ['src/main.ts', /src\/(network\/messages\/requests|features|battle\/(?!units\/skeletonAnimations))/],
  ['src/game.ts', /^assets|src\/(features|battle\/(core\/Battle\.|plants|prepare|screen))/],
  ['src/features/managers.ts', /^assets|src\/battle\/(core\/Battle\.|plants|prepare|screen)/],
])('%s loads no code that grows with the game and can come later', (entry, later) => {
  const ways = comingWith(entry);
  expect(ways.size).toBeGreaterThan(100);
  const early = [...ways].filter(([file]) => later.test(relative(root, file)));
  expect(early.map(([, way]) => way)).toEqual([]);
});
