import { HOUR, hourNote, serverDate, TimeUtils } from '#src/framework/data/TimeUtils';
import { EVENING, FRIDAY, PeakBattleRoundsType } from '#src/network/messages/tournament';
import { PeakBattleRoundTitle } from '../rounds';

const { round1, round4, round5 } = PeakBattleRoundsType;

/** The first round of each evening, and the text that announces it on the day before. */
const evenings = new Map([
  [round1, { eve: FRIDAY, tip: '32强赛将于周六晚上8:00开始' }],
  [round4, { eve: FRIDAY + 1, tip: '4强赛将于周日晚上8:00开始' }],
]);

/** Returns the text below the title. `start` is 0 while the server has announced no start. */
export function countdownText(now: number, round: PeakBattleRoundsType, start: number): string {
  const date = serverDate(now);
  const evening = evenings.get(round);
  if (evening?.eve === date.getUTCDay() && (start === 0 || start > now + HOUR)) return evening.tip + hourNote();
  const begin = start || (evening ? now - date.getTime() + date.setUTCHours(EVENING, 0, 0, 0) : 0);
  const title = PeakBattleRoundTitle[round] ?? PeakBattleRoundTitle[0]!;
  const left = begin - now;
  if (left <= 0) return `${title}比赛进行中`;
  return `${title}${round >= round5 ? '' : '赛'}倒计时：${TimeUtils.getTimeMMSS(left)}`;
}
