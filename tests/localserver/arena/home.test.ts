import { expect, onTestFinished, test } from 'vitest';
import { keepTalents, ownTalentLevels, unlockTalent } from '#localserver/accounts/arena';
import { seasonAt } from '#localserver/calendar';
import { Call } from '#localserver/requests/Call';
import { soloArena } from '#localserver/requests/soloArena';
import { bookMatch, useVideo } from '#localserver/standings/matches';
import { passOf } from '#localserver/standings/passes';
import { standingOf } from '#localserver/standings/Standing';
import { type PlayerKey, Store } from '#localserver/store';
import { battleTalentID } from '#src/enums/talents';
import { folder } from '../client';
import { builtRow } from './Duelist';

const ME: PlayerKey = ['1', 'me', '201'];
const { bys, jmly, rrzt } = battleTalentID;

function newcomer() {
  const store = new Store(folder());
  onTestFinished(() => store.close());
  const now = new Date(2026, 4, 20, 12).getTime();
  const call = new Call(store, now, ME);
  call.register();
  return { call, account: call.account, now, store };
}

test('talents rise level by level, for their price and in their division', () => {
  const { account, call } = newcomer();
  const standing = standingOf(call, 'arena');
  Object.assign(account, { goldCoin: 6000, arenaCoin: 1000 });
  expect(() => unlockTalent(account, rrzt, 2)).toThrow();
  standing.score = 1000;
  expect(() => unlockTalent(account, rrzt, 3)).toThrow();
  unlockTalent(account, rrzt, 2);
  expect([ownTalentLevels(account).get(rrzt), account.goldCoin]).toEqual([2, 1000]);
  for (const level of [2, 3, 4]) expect(() => unlockTalent(account, rrzt, level)).toThrow();
  standing.score = 1500;
  unlockTalent(account, rrzt, 3);
  expect([ownTalentLevels(account).get(rrzt), account.arenaCoin]).toEqual([3, 0]);
});

test('the pass opens talents that stay when its season is over', () => {
  const { account } = newcomer();
  const has = () => [jmly, bys].map((id) => ownTalentLevels(account).has(id));
  expect(has()).toEqual([false, false]);
  const pass = passOf(account, 'arena');
  Object.assign(pass, { level: 10, paid: 1 });
  expect(has()).toEqual([true, true]);
  keepTalents(account);
  Object.assign(pass, { level: 0, paid: 0 });
  expect(has()).toEqual([true, true]);
});

test('a row is stored only at one of its three places, and only if the player can have it', () => {
  const { call } = newcomer();
  const upload = (teamId: number, change = {}) => {
    const lineup = builtRow(1).map((unit) => unit && { ...unit, ...change }) as never;
    return soloArena['soloArena/syncTeamLineupV1']!(call, { teamId, lineup, otherData: {} });
  };
  upload(2);
  expect(() => upload(4)).toThrow();
  expect(() => upload(1, { buffAtt: 5000 })).toThrow();
  const { lineupMap } = soloArena['soloArena/getTeamLineupV1']!(call, {});
  expect([1, 2, 3].map((place) => lineupMap[place] !== '')).toEqual([false, true, false]);
});

test('a video adds to a victory, but undoes no defeat', () => {
  const { call } = newcomer();
  bookMatch(call, 'arena', { id: '1', rank: 2, row: [] });
  expect(() => useVideo(call, 'arena', '1')).toThrow();
  bookMatch(call, 'arena', { id: '2', rank: 1, row: [] });
  expect(useVideo(call, 'arena', '2')).toHaveLength(2);
});

test('a season that has ended is remembered, and its place is paid by mail', async () => {
  const { account, call, now, store } = newcomer();
  standingOf(call, 'arena').score = 2400;
  const last = bookMatch(call, 'arena', { id: '7', rank: 1, row: [] });
  expect(last).toMatchObject({ points: 50, isWon: true });
  await store.change(() => call.save());
  const { end, number } = seasonAt(now);
  const later = new Call(store, end + 1, ME);
  const { lastSeasonMap } = soloArena['soloArena/getLastSeasonScoreV1']!(later, {});
  expect(lastSeasonMap[number]).toEqual({ soloScore: 2450, soloSection: 5, pvpScore: 0, pvpSection: 1 });
  const mails = later.account.secrets.mails.filter(({ mailTitle }) => mailTitle.includes('暴风'));
  expect(mails).toHaveLength(1);
  expect(account.secrets.mails).not.toContainEqual(mails[0]);
  // a division lower, and with a new pass
  expect(standingOf(later, 'arena')).toMatchObject({ score: 1500, played: 0 });
});
