import { EAwardType } from '#src/enums/EAwardType';
import { DAY_GIFT, RuneQuality } from '#src/tables/rows/runes';
import type { TowerShopRow } from '#src/tables/server/index';
import { runeConfig } from '../../battle/runes';

/** The shards that a rune costs, by its quality. */
const prices: Readonly<Record<RuneQuality, readonly [shards: EAwardType, count: number]>> = {
  [RuneQuality.Blue]: [EAwardType.BlueRunePiece, 20],
  [RuneQuality.Purple]: [EAwardType.PurpleRunePiece, 30],
  [RuneQuality.Orange]: [EAwardType.OrangeRunePiece, 40],
};

const gift: TowerShopRow = {
  id: 1,
  runeId: EAwardType.RuneExp,
  num: 12,
  runeType: RuneQuality.Blue,
  costType: EAwardType.BlueRunePiece,
  costNum: 0,
  itemType: DAY_GIFT,
};

export const runeShopConfig: readonly TowerShopRow[] = [
  gift,
  ...runeConfig.map(({ id, quality }) => {
    const [costType, costNum] = prices[quality];
    return { id: 1000 + id, runeId: id, num: 1, runeType: quality, costType, costNum, itemType: 1 };
  }),
];
