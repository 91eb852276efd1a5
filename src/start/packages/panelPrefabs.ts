import { getPanelBundleName } from '#src/framework/loading/resourcePath';
import { PanelConfigs, type PanelName } from '#src/framework/panels/PanelConfigs';
import type { PrefabModules } from './gameBundles';

/** Panels' prefabs lie beside their code, named after their record. Maps them to the paths that the game asks for. */
export function panelPrefabs(modules: PrefabModules): PrefabModules {
  const placed: Record<string, () => Promise<unknown>> = {};
  for (const [file, load] of Object.entries(modules)) {
    const record = PanelConfigs[file.replace(/^.*\/|\.prefab\.ts$/g, '') as PanelName];
    if (!record) throw new Error(`no panel record for ${file}`);
    const { bundle, panel } = getPanelBundleName(record);
    placed[`/assets/${bundle}/${panel}.ts`] = load;
  }
  return placed;
}
