import { EAwardType } from '#src/enums/EAwardType';
import { toServerReward } from '#src/framework/data/rewards';
import type { GoodsReward, SignInRow } from '#src/tables/server/index';
import { item, plant } from './rewards';

const { DiamondOneDrawTicket, GOLD, GOLDSEE, JEWEL, SUNCARD, VIT } = EAwardType;

type Day = readonly [name: string, ...rewards: GoodsReward[]];

const first: readonly Day[] = [
  ['钻石', item(JEWEL, 60)],
  ['种子', item(GOLDSEE, 10)],
  ['橘子', plant('juzi', 3)],
  ['金币', item(GOLD, 3000)],
  ['钻石单抽券', item(DiamondOneDrawTicket, 2)],
  ['钻石', item(JEWEL, 120)],
  ['大礼盒', plant('pitaya'), item(JEWEL, 100), item(GOLD, 3000)],
];
const later: readonly Day[] = [
  ['金币', item(GOLD, 800)],
  ['钻石', item(JEWEL, 30)],
  ['种子', item(GOLDSEE, 4)],
  ['体力', item(VIT, 20)],
  ['阳光卡', item(SUNCARD, 1)],
  ['钻石', item(JEWEL, 50)],
  ['大礼盒', item(DiamondOneDrawTicket, 1), item(JEWEL, 50), item(GOLD, 1500)],
];

/** The rewards of the seven sign-in days. The first seven days of a player bring better ones. */
export const signInConfig: readonly SignInRow[] = later.map(([name, ...rewards], i) => {
  const [name1, ...rewards1] = first[i]!;
  return {
    days: String(i + 1),
    name,
    type: 1,
    rewardInfoBeanList: rewards.map(toServerReward),
    name1,
    type1: 1,
    rewardInfoBeanList1: rewards1.map(toServerReward),
  };
});
