import { DayType } from '#src/enums/states';
import type { Told } from '#src/network/messages/requests/index';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { vq_adapter } from '#src/platform/vq_adapter';
import { serverTables } from '#src/tables/server/index';
import { topic } from './topic';

export type SignRecord = Told<'signIn/homePageV1'>;

export interface SignWeek {
  /** True if the player can sign in for a day. */
  red: boolean;
  /** The days of the week, by their place in the table, from 1. */
  signData: Record<number, { isCurrentDay: boolean; signType: DayType }>;
  /** The player goes through the table for the first time. */
  isFristLoop: boolean;
}

const WEEK = 7;

/** The week of the sign-in table that the player has reached. */
export function getSignShowData({ userLoginDay, signInStateMap }: SignRecord): SignWeek {
  const days = serverTables.allConfigData?.signInConfig.length ?? 0;
  const week: SignWeek = { red: false, signData: {}, isFristLoop: userLoginDay <= days };
  if (days === 0) return week;
  const place = (Math.max(1, userLoginDay) - 1) % days;
  const current = place + 1;
  const first = place - (place % WEEK) + 1;
  for (let day = first; day < first + WEEK; day++) {
    const isCurrentDay = day === current;
    const open = isCurrentDay ? DayType.CURDAY : day < current ? DayType.CANSIGN : DayType.CANTSIGN;
    const signType = String(signInStateMap[day]) === '1' ? DayType.SIGNED : open;
    week.signData[day] = { isCurrentDay, signType };
    week.red ||= signType === DayType.CURDAY || signType === DayType.CANSIGN;
  }
  return week;
}

/** Entries of the ByteDance side bar that promise a card for signing in. */
const SCENES: readonly unknown[] = ['023040', '103040'];
const CARDS: readonly number[] = [392, 393];

export const signIn = topic({
  getSignShowData,

  /** Fetches the player's sign-in record; null when the server doesn't send it. */
  getSignHomeData(done: (record: SignRecord | null) => void): void {
    CommonRequest.getInstance().toRequest('signIn/homePageV1', {}, done, () => done(null), false);
  },

  /** Has the player come for the sign-in reward of the platform? */
  isLuncherToSign(): boolean {
    const { scene, query } = this.luncherParam ?? {};
    const isPromised = query?.start_page === 'reward' && CARDS.includes(Number(query.card_id));
    return vq_adapter.inst.onTt() && SCENES.includes(String(scene)) && isPromised;
  },
});
