import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { getPlantPicPath, getPlantPicPath2, unitOfPicture } from '#src/ui/cells/picturePaths';

test.each([
  [26, EIconPic.plant_cardView, 2, 'resPreLoad/icon_tj_new/tj_26_2'],
  [26, EIconPic.plant_cardView, 0, 'resPreLoad/icon_tj_new/tj_26'],
  [18, EIconPic.award_item, 0, 'resIconPic/award_item/itemaward5'],
  [26, EIconPic.plant_head, 1, 'resIconPic/zwtx/tx_tj_26_1'],
  [ActionPlant.towerMonsterSyc, EIconPic.plant_head, 1, 'resIconPic/zwtx/tx_tj_towerMonsterSyc'],
  [0, EIconPic.headBox, 0, 'resComm/textures/new/default'],
  [3, EIconPic.headBox, 0, 'resIconPic/headBox/3'],
])('picture of %i, kind %i, skin %i', (id, kind, skin, path) => {
  expect(getPlantPicPath2(id, kind, skin)).toBe(path);
});

test('a boss has its boss picture also where a big one is asked for, and its harder forms share it', () => {
  expect(getPlantPicPath(-100, false, false, false, true, true)).toBe('resIconPic/boss/boss_-100');
  expect(unitOfPicture(ActionPlant.xrqboss_hard)).toBe(ActionPlant.xrqboss);
  expect(unitOfPicture(ActionPlant.strawberry)).toBe(ActionPlant.strawberry);
});
