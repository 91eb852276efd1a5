import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { PlantCategories } from '#src/enums/team';
import type { GoodsReward } from '#src/tables/server/index';
import { items } from '../rewards/rewards';
import { pack } from './pack';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, SUNCARD } = EAwardType;

/** The buyer chooses among the plants of a school. */
const fruit: GoodsReward = { itemType: ERewardTypes.optionalRareCard, itemId: PlantCategories.Guo, itemNum: 5 };
const flower: GoodsReward = {
  itemType: ERewardTypes.optionalSuperRareCard,
  itemId: PlantCategories.Flower,
  itemNum: 1,
};

/** The packs of the ranked weeks. */
export const weekGoods = [
  pack(1161, '冲榜小礼包', 6, items([JEWEL, 100], [GOLD, 5000], [SUNCARD, 2])),
  pack(1162, '冲榜种子礼包', 12, items([GOLDSEE, 30], [JEWEL, 120])),
  pack(1163, '冲榜果系礼包', 18, [fruit, ...items([JEWEL, 180])]),
  pack(1164, '冲榜花系礼包', 60, [flower, ...items([DiamondOneDrawTicket, 3])]),
];
