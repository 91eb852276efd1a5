import { MAPGETWAY, MAPTOWAY } from '#src/enums/states';
import type { MapSkinRow } from '#src/tables/server/index';

const adventure = (mapSkinId: number, mapSkinName: string, getWay: MAPGETWAY): MapSkinRow => ({
  mapSkinId,
  mapSkinName,
  getWay,
  way: MAPTOWAY.LUANDOU,
  seasonId: 0,
  goodsId: mapSkinId,
});

/** A ground for ranked rooms. All but the first are won on the road of scores. */
const ranked = (mapSkinId: number, mapSkinName: string): MapSkinRow => ({
  mapSkinId,
  mapSkinName,
  getWay: MAPGETWAY.PVPSEASION,
  way: MAPTOWAY.PVP,
  seasonId: 1,
  goodsId: mapSkinId,
});

/** Grounds on which the spirits fight. */
export const mapShopConfig: readonly MapSkinRow[] = [
  adventure(1, '向阳草地', MAPGETWAY.PVESCORE),
  adventure(2, '黄昏果园', MAPGETWAY.PVESCORE),
  adventure(3, '月光花田', MAPGETWAY.ACTIVE),
  ranked(101, '晨露擂台'),
  ranked(102, '蘑菇剧场'),
  ranked(103, '枫叶庭院'),
  ranked(104, '星夜花台'),
];
