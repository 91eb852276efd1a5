import { item } from '#content/rewards/rewards';
import { worthIn } from '#content/shop/worth';
import { EAwardType } from '#src/enums/EAwardType';

const { GOLD, GOLDSEE, JEWEL } = EAwardType;

/** What three runs and the daily tasks bring on a day after the first week. */
export const income: Readonly<Record<number, { name: string; aDay: number }>> = {
  [JEWEL]: { name: '钻石', aDay: 220 },
  [GOLDSEE]: { name: '种子', aDay: 13 },
  [GOLD]: { name: '金币', aDay: 1900 },
};

/** All that a day brings, in diamonds. */
export const plainDay = Object.entries(income).reduce(
  (sum, [id, { aDay }]) => sum + worthIn(JEWEL, item(Number(id), aDay)),
  0,
);
