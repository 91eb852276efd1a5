import { EAwardType } from '#src/enums/EAwardType';
import { findGoods, type Goods } from '#src/features/shop/buying/findGoods';
import { serverTables } from '#src/tables/server/index';

/** Ids of the mall's goods that sell levels for the pass of the ranked rooms. */
const LEVELS = [25, 26];

export interface LevelPack extends Goods {
  levels: number;
}

/** What is sold to a player with `left` levels to go: larger packs would bring nothing more. */
export const levelPacks = (left: number): LevelPack[] =>
  LEVELS.flatMap((id) => {
    const goods = findGoods(serverTables.allConfigData, id);
    const levels = goods?.rewards.find(({ itemId }) => itemId === EAwardType.PVPLEVEL)?.itemNum ?? 0;
    return goods && levels <= left ? [{ ...goods, levels }] : [];
  });
