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

/** Grounds on which the spirits fight. */
export const mapShopConfig: readonly MapSkinRow[] = [
  adventure(1, '向阳草地', MAPGETWAY.PVESCORE),
  adventure(2, '黄昏果园', MAPGETWAY.PVESCORE),
  adventure(3, '月光花田', MAPGETWAY.ACTIVE),
];
