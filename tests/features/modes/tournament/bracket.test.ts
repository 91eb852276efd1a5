import { expect, test } from 'vitest';
import { countdownText } from '#src/features/modes/tournament/bracket/countdown';
import { nextOf, PeakBattleInfoState, standingOf } from '#src/features/modes/tournament/bracket/standing';
import { getPowerhouseRank } from '#src/features/modes/tournament/rounds';
import { BattleInfo, PlayerInfo } from '#src/network/proto/messages';

/** A day of May 2026, which begins with a Friday. */
const at = (day: number, hour: number, minute = 0): number => new Date(2026, 4, day, hour, minute).getTime();
const [FRIDAY, SATURDAY, SUNDAY] = [22, 23, 24];

test.each([
  [at(FRIDAY, 21), 1, 0, '32强赛将于周六晚上8:00开始'],
  [at(SATURDAY, 18), 1, 0, '32强赛倒计时：120:00'],
  [at(SATURDAY, 20), 1, 0, '32强比赛进行中'],
  [at(SATURDAY, 22), 4, 0, '4强赛将于周日晚上8:00开始'],
  [at(SATURDAY, 22), 4, at(SUNDAY, 20), '4强赛将于周日晚上8:00开始'],
  [at(SUNDAY, 20, 30), 5, at(SUNDAY, 20, 33), '半决赛倒计时：03:00'],
  [at(SUNDAY, 20, 50), 6, at(SUNDAY, 20, 51), '决赛倒计时：01:00'],
  [at(SUNDAY, 20, 55), 6, at(SUNDAY, 20, 51), '决赛比赛进行中'],
])('the line below the title tells when the next round begins (%#)', (now, round, start, text) => {
  expect(countdownText(now, round, start)).toBe(text);
});

const { battle, finalEight, perpare, round64 } = PeakBattleInfoState;

/** A match of the player, who is the one on the left. */
const own = (winner: number, status = winner ? 2 : 1): BattleInfo =>
  new BattleInfo({
    id: 1,
    status,
    result: winner,
    leftPlayer: new PlayerInfo({ userId: 'me' }),
    rightPlayer: new PlayerInfo({ userId: 'other' }),
  });

test.each([
  ['before the first match', round64, 1, own(0), '64强'],
  ['during the match', battle, 2, own(0), '32强'],
  ['who has won', battle, 2, own(1), '16强'],
  ['who has lost', battle, 3, own(2), '-16强'],
  ['who has won the final', battle, 6, own(1), '冠军'],
  ['who has lost the semi-final', battle, 5, own(2), '-半决赛'],
  ['who has lost the final', battle, 6, own(2), '-决赛'],
  ['who waits for the next match', perpare, 3, null, '16强'],
  ['who looks at old matches', finalEight, 3, own(1), null],
])('the pennant of a finalist %s', (_who, state, round, match, told) => {
  const standing = standingOf({ state, round, match, isCompetitor: true, hasTakenPart: true, userId: 'me' });
  expect(standing && `${standing.isIn ? '' : '-'}${standing.title}`).toBe(told);
});

const mirrored = (winner: number): BattleInfo => {
  const { id, leftPlayer, result, rightPlayer, status } = own(winner);
  return new BattleInfo({ id, result, status, leftPlayer: rightPlayer, rightPlayer: leftPlayer });
};

test.each([
  ['a finalist before the match', perpare, own(0), true, '弃权'],
  ['a player who has just missed the last 64', round64, null, false, '领取你的奖励'],
  ['a finalist from Saturday to Sunday', battle, own(0, 0), true, '弃权'],
  ['a finalist during the match', battle, own(0), true, ''],
  ['a winner on the left', battle, own(1), true, '等待'],
  ['a winner on the right', battle, mirrored(2), true, '等待'],
  ['a loser on the right', battle, mirrored(1), true, '领取你的奖励'],
  ['a spectator', battle, null, false, ''],
])('the line about what comes next for %s', (_who, state, match, isCompetitor, told) => {
  const next = nextOf({ state, round: 2, match, isCompetitor, hasTakenPart: true, userId: 'me' });
  expect(told ? next.includes(told) : next === '').toBe(true);
});

test('final ranks have names up to the 64th', () => {
  expect([1, 2, 3, 4, 5, 64, 65].map(getPowerhouseRank)).toEqual(['冠军', '亚军', '季军', '季军', '8强', '64强', '']);
});
