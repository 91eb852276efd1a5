import { panelPrefabs } from '#src/start/packages/panelPrefabs';

/** All prefabs of the game by the paths that it asks for. */
export const prefabModules = {
  ...import.meta.glob(['/assets/*/**/*.ts', '!/assets/pictures/**']),
  ...panelPrefabs(import.meta.glob('/src/**/*.prefab.ts')),
};
