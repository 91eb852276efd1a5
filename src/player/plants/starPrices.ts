import { gg } from '#src/framework/gg';
import { Card_Level_Config } from '#src/tables/configs';
import { type CardLevel, MaxStar } from '#src/tables/rows/levels';
import { serverTables } from '#src/tables/server/index';

/** What it costs to raise a plant from this level to the next; -1 at the last level, 0 without a row. */
export function getPlantUpStarConfig(cardId: number, level: number): { card: number; coin: number } {
  const way = Card_Level_Config.getDataByCardId(cardId)?.ascendLv;
  const row = serverTables.table('upStarConfig')?.find(({ id }) => id === way);
  const from = level as CardLevel;
  return { card: row?.[`lvUpCard${from}`] ?? 0, coin: row?.[`lvUpCoin${from}`] ?? 0 };
}

/** Can the player pay the plant's next level? */
export function isCanUpgradePlant(cardId: number): boolean {
  const own = gg.userMgr.getOwnPlant(cardId);
  if (!own || own.level >= MaxStar) return false;
  const { card, coin } = getPlantUpStarConfig(cardId, own.level);
  return card >= 0 && coin >= 0 && own.excessCardsNum >= card && gg.userMgr.JB >= coin;
}
