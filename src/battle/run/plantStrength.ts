import { gg } from '#src/framework/gg';
import type { CardLevel } from '#src/tables/rows/levels';
import { serverTables } from '#src/tables/server/index';

export interface Strength {
  att: number;
  hp: number;
}

/** What a plant starts a run with, at a level or at that of the player's own. */
export function getCultivatePlantInfo(cardId: number, level = gg.userMgr.getMyPlant(cardId)?.level ?? 1): Strength {
  const row = serverTables.allConfigData?.cardConfig.find(({ id }) => id === cardId);
  const text = row?.[`attackHp${level as CardLevel}`];
  if (!text) console.error('植物等级错误', cardId, level);
  const [att = 0, hp = 0] = (text ?? '').split('|').map(Number);
  return { att, hp };
}
