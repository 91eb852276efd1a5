import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { FoodType } from '#src/enums/skill';
import { toServerReward } from '#src/framework/data/rewards';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GoodsReward, MeleeBook } from '#src/tables/server/index';
import { item, ownChoice, plant, unlocked } from '../rewards/rewards';

const { JEWEL, GOLD, VIT, GOLDSEE, PACKET, SUNCARD, PERFECTSTART, perfectAdCard } = EAwardType;
const { DiamondOneDrawTicket, DiamondTenDrawTicket } = EAwardType;

/** Ten levels of presents; every chapter of the book has the same, and ends with one of its own. */
const chapter: readonly (readonly [free: GoodsReward, paid: GoodsReward])[] = [
  [item(GOLD, 500), item(JEWEL, 60)],
  [item(VIT, 10), item(GOLD, 2000)],
  [item(SUNCARD, 1), item(GOLDSEE, 5)],
  [item(GOLD, 500), item(PERFECTSTART, 1)],
  [item(JEWEL, 20), item(DiamondOneDrawTicket, 1)],
  [item(GOLDSEE, 2), item(GOLD, 3000)],
  [item(perfectAdCard, 1), item(PACKET, 1)],
  [item(GOLD, 1000), item(JEWEL, 100)],
  [item(VIT, 10), item(GOLDSEE, 10)],
];

const chapterEnds: readonly (readonly [free: GoodsReward, paid: GoodsReward])[] = [
  [plant('juzi', 2), plant('blockMG')],
  [plant('grape', 3), unlocked(ERewardTypes.battleProps, FoodType.pifeng)],
  [item(DiamondOneDrawTicket, 1), item(DiamondTenDrawTicket, 1)],
  // Only the last level may leave a choice to the player.
  [plant('mht', 5), ownChoice(PlantRareType.superRare, 3)],
];

/** Experience that adventures bring in a day. */
export const BOOK_DAY = 600;

const PLAIN = 1;
const SPECIAL = 2;

export const meleeBookConfig: MeleeBook = {
  rewardsConfig: chapterEnds.flatMap((end, i) =>
    [...chapter, end].map((rewards, j) => {
      const level = i * 10 + j + 1;
      const isEnd = rewards === end;
      return {
        id: level,
        level,
        needMagicCrystal: 200 + 100 * i,
        freeRewardInfo: toServerReward(rewards[0]),
        payRewardInfo: toServerReward(rewards[1]),
        freeBgType: PLAIN,
        payBgType: isEnd ? SPECIAL : PLAIN,
      };
    }),
  ),
};

/** Experience from each level to the next. */
export const bookNeeds = meleeBookConfig.rewardsConfig.map(({ needMagicCrystal }) => needMagicCrystal);
