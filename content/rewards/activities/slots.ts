import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import type { SlotsRow } from '#src/network/messages/requests/commercialActivity';

/** Stakes, and what the reels may stop at: always more than the stake. The last one is rare. */
const draws: readonly [stake: number, ...wins: number[]][] = [
  [30, 38, 45, 52, 60, 88],
  [100, 118, 128, 138, 158, 288],
  [300, 328, 348, 368, 398, 888],
  [800, 858, 888, 918, 988, 2888],
  [2000, 2088, 2128, 2188, 2288, 9999],
];

/** The chance of each other win, as a multiple of the last one's. */
const PLAIN = 10;

export const slotsRows: readonly SlotsRow[] = draws.map(([stake, ...wins], i) => ({
  num: i + 1,
  spendItemNum: stake,
  rewardArray: wins.map((win, place) => [
    ERewardTypes.props,
    EAwardType.JEWEL,
    win,
    place === wins.length - 1 ? 1 : PLAIN,
  ]),
}));
