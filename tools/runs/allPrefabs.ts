import { readdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { PrefabModules } from '#src/start/packages/gameBundles';
import { panelPrefabs } from '#src/start/packages/panelPrefabs';

const modules = (folder: string, suffix: string): PrefabModules =>
  Object.fromEntries(
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => file.endsWith(suffix) && !file.startsWith('pictures'))
      .map((file) => [join('/', folder, file), () => import(pathToFileURL(resolve(folder, file)).href)]),
  );

/** All prefabs of the game, for tools that run without a build. */
export const allPrefabs: PrefabModules = { ...modules('assets', '.ts'), ...panelPrefabs(modules('src', '.prefab.ts')) };
