import { expect, test } from 'vitest';
import { checkProUnlock } from '#src/battle/run/featureUnlocks';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { UserMgr } from '#src/player/UserMgr';
import { type GlobalRow, type ServerTables, serverTables } from '#src/tables/server/index';

const rows: GlobalRow[] = [
  { id: GlobalSetting.rankedRooms, unlock: 500, unlockType: 1, wayPoint: 6 },
  { id: GlobalSetting.adventure, unlock: 3, unlockType: 3 },
  { id: GlobalSetting.adventureBook, unlock: 8, unlockType: 2 },
  { id: GlobalSetting.worldBoss, unlock: -1, unlockType: 1 },
  { id: GlobalSetting.dungeons, unlock: 900, unlockType: 1 },
];

interface Player {
  cups?: number;
  level?: number;
  runs?: number;
  isOld?: boolean;
  opened?: Record<string, unknown>;
  hasBook?: boolean;
}

const answer = (
  feature: ProStuck,
  { cups = 0, level = 1, runs = 0, isOld = false, opened = {}, hasBook }: Player = {},
) => {
  serverTables.allConfigData = { globalConfig: rows } as unknown as ServerTables;
  gg.userMgr = {
    getMaxCup: () => cups,
    getPlayerData: () => ({ userRating: level }),
    getAllRoundNum: () => runs,
    checkIsOn1_2_52Low: () => isOld,
    getServerData: () => ({
      userFunctionLockStateMap: opened,
      monthlyCardState: { meleeBookPayState: hasBook ? 1 : 0 },
    }),
  } as unknown as UserMgr;
  return checkProUnlock(feature);
};

test('a locked feature tells what is missing, and what it costs', () => {
  const expected = {
    unLock: false,
    tip: '竞技场500奖杯解锁',
    show: '500奖杯解锁',
    costTl: 6,
    unLockType: 1,
    unLockNum: 500,
  };
  expect(answer(ProStuck.PVP, { cups: 499 })).toEqual(expected);
  expect(answer(ProStuck.PVP, { cups: 999, isOld: true })).toMatchObject({ unLock: false, tip: '竞技场1000奖杯解锁' });
});

test.each<[string, boolean, ProStuck, Player]>([
  ['enough trophies', true, ProStuck.PVP, { cups: 500 }],
  ['the server opens it', true, ProStuck.PVP, { opened: { 5: 'true' } }],
  ['the server says anything else', false, ProStuck.PVP, { opened: { 5: true } }],
  ['the third run', true, ProStuck.LuanDouGame, { runs: 3 }],
  ['the second run', false, ProStuck.LuanDouGame, { runs: 2 }],
  ['nobody can have it yet', false, ProStuck.World_Boss, { cups: 9999 }],
  ['always open', true, ProStuck.DungeonChallenge, {}],
  ['a bought book', true, ProStuck.LuanDouBook, { hasBook: true }],
  ['a book without experience', false, ProStuck.LuanDouBook, { level: 10, runs: 4 }],
  ['a book with both', true, ProStuck.LuanDouBook, { level: 8, runs: 5 }],
  ['no row', false, ProStuck.MONTCH_CARD, { cups: 9999 }],
])('%s: %s', (_why, isOpen, feature, player) => {
  expect(answer(feature, player).unLock).toBe(isOpen);
});
