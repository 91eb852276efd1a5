import { rhythms } from '#content/rewards/activities/rhythms';
import { slotsRows } from '#content/rewards/activities/slots';
import { item } from '#content/rewards/rewards';
import { EAwardType } from '#src/enums/EAwardType';
import { weighted } from '../luck';
import type { Activity } from './Activity';

/** The diamond machine: each purchase brings a draw. */
export interface Slots {
  earned: number;
  drawn: number;
  /** What the last draw has won. */
  last: number;
}

type Row = (typeof slotsRows)[number];

const least = ({ rewardArray }: Row): number => Math.min(...rewardArray.map(([, , win]) => win));

/** Draws one of the row's wins, by their weights. */
export const winOf = ({ rewardArray }: Row): number => weighted(rewardArray, ([, , , weight]) => weight)[2];

export const slots: Activity<Slots> = {
  name: '喵喵点金',
  rhythm: rhythms.slots,
  fresh: () => ({ earned: 0, drawn: 0, last: 0 }),
  // Unused draws bring the least that they could have won, minus their price.
  left(_account, { drawn, earned }) {
    const gain = slotsRows.slice(drawn, earned).reduce((sum, row) => sum + least(row) - row.spendItemNum, 0);
    return gain > 0 ? [item(EAwardType.JEWEL, gain)] : [];
  },
  isRed: (_account, { drawn, earned }) => earned > drawn,
  paid(record) {
    record.earned = Math.min(slotsRows.length, record.earned + 1);
  },
};
