import { panelPrefabs } from '#src/start/packages/panelPrefabs';

const assets = import.meta.glob(['/assets/*/**/*.ts', '!/assets/pictures/**'], { eager: true });
const panels = import.meta.glob('/src/**/*.prefab.ts', { eager: true });
const fetched = (modules: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(modules).map(([file, module]) => [file, async () => module]));

/** All prefabs, loaded beforehand: two that are loaded side by side and know the same files can wait for each other. */
export const loadedPrefabs = { ...fetched(assets), ...panelPrefabs(fetched(panels)) };
