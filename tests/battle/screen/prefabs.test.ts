import { expect, test } from 'vitest';
import { assets, checkPrefab } from '#engine';
import { madePrefab } from '#src/battle/screen/madePrefabs';
import { EFFECTS } from '#src/battle/units/effects';
import { ActionPlant } from '#src/enums/ActionPlant';
import { FoodType } from '#src/enums/skill';
import { gameBundles } from '#src/start/packages/gameBundles';
import { fight } from '#tests/kit/fight';
import { headless } from '#tests/kit/headless';
import { undrawn } from '#tests/kit/undrawn';

test('every unit, food and effect has a prefab where the game asks for it, and all its pictures are drawn', async () => {
  headless();
  assets.setSource(gameBundles({}, { base: '', bundles: {} }, madePrefab));
  const { tool } = fight().battle.world;
  const units = Object.values(ActionPlant).filter((id) => typeof id === 'number');
  const paths = [
    ...units.map((id) => tool.getPlantIdInMode(id).path),
    ...Object.keys(FoodType).flatMap((name) => (Number.isNaN(Number(name)) ? `resGameView/prefabs/food/${name}` : [])),
    ...Object.keys(EFFECTS).map((name) => `resLaterLoad/prefabs/eff/${name}`),
    'resLaterLoad/prefabs/eff/cardAni/beixuankpai',
    'resGame1v1/talentAni/qgqs/prefabs/qgss',
  ];
  const faults: Record<string, unknown> = {};
  for (const path of new Set(paths)) {
    const [bundle, ...inner] = path.split('/');
    const prefab = await (await assets.loadBundle(bundle!)).load(inner.join('/'), 'prefab');
    const root = prefab.instantiate();
    const found = [...checkPrefab(root), ...undrawn(root)];
    if (found.length > 0) faults[path] = found;
  }
  expect(faults).toEqual({});
  expect(paths.length).toBeGreaterThan(350);
});
