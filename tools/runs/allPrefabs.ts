import { resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { PrefabModules } from '#src/start/packages/gameBundles';
import { panelPrefabs } from '#src/start/packages/panelPrefabs';
import { filesIn } from '#tools/filesIn';

const modules = (folder: string, suffix: string): PrefabModules =>
  Object.fromEntries(
    filesIn(folder, suffix)
      .filter((file) => !file.startsWith('pictures/'))
      .map((file) => [`/${folder}/${file}`, () => import(pathToFileURL(resolve(folder, file)).href)]),
  );

/** All prefabs of the game, for tools that run without a build. */
export const allPrefabs: PrefabModules = { ...modules('assets', '.ts'), ...panelPrefabs(modules('src', '.prefab.ts')) };
