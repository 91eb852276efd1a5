import { expect, test } from 'vitest';
import type { Blessings } from '#src/battle/run/Blessings';
import { BuffCardType as Card } from '#src/enums/BuffCardType';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { upper } from '#src/upper/index';
import { runWorld } from './fixture';

const { won } = RoundResult;

test('free blessings unlock with trophies; a red point shows when the player can pay for another one', async () => {
  const { user } = await runWorld();
  const blessings = upper.buffCards as Blessings;
  const unlocked = () => blessings.getUnlockBuffCard().map(({ buffid }) => buffid);
  expect(unlocked()).toEqual([1, 2, 3, 5, 15]);
  const record = user.getServerData();
  const isWanted = (trophies: number, gold: number) => {
    record.userCupNum = trophies;
    record.goldCoin = gold;
    return blessings.checkRedPoint();
  };
  expect([isWanted(199, 5000), isWanted(200, 999), isWanted(200, 1000)]).toEqual([false, false, true]);
  expect(unlocked()).toEqual([1, 2, 3, 5, 15, 4, 6, 7]);
});

test.each([
  [GAMEMODE.nomal, 9, 5, true],
  [GAMEMODE.nomal, 9, 4, false],
  [GAMEMODE.nomal, 1, 5, false],
  [GAMEMODE.tower, 9, 5, false],
])(
  'in mode %s, after %s runs, the player chooses a blessing after %s rounds: %s',
  async (mode, roundAllNum, rounds, isDue) => {
    const { hub } = await runWorld({ mode, save: { roundAllNum } });
    hub.roundData = Array(rounds).fill(won);
    expect((upper.buffCards as Blessings).checkShowBuffCard()).toBe(isDue);
  },
);

test('a run keeps its blessings', async () => {
  const first = await runWorld();
  first.hub.resetGameData();
  first.hub.battle.buffCards.addBuff(Card.LvYeHujia);
  first.hub.keepRun();
  const { hub, user } = await runWorld({ save: first.stored() });
  hub.resetGameData(null, null, user.getGameData());
  expect([upper.buffCards.useBuff(Card.LvYeHujia), hub.buffCardDataArr]).toMatchObject([true, [{ times: 2 }]]);
});

test('three wins in a row count only within one run, also if an endless run came between', async () => {
  const { hub } = await runWorld();
  const { DaManGuan } = Card;
  hub.resetGameData();
  hub.battle.buffCards.addBuff(DaManGuan);
  expect(hub.battle.buffCards.getExtraGoldNum(true)).toBe(0);
  hub.setGameMode(GAMEMODE.forever);
  hub.beginEndless([]);
  hub.clearAllGameData();

  hub.setGameMode(GAMEMODE.nomal);
  hub.resetGameData();
  hub.battle.buffCards.addBuff(DaManGuan);
  expect([1, 2, 3].map(() => hub.battle.buffCards.getExtraGoldNum(true))).toEqual([0, 0, 15]);
});

test('nor do wins count that were left behind by a run which a later page gave up', async () => {
  const { DaManGuan } = Card;
  const first = await runWorld();
  first.hub.resetGameData();
  first.hub.battle.buffCards.addBuff(DaManGuan);
  for (let round = 0; round < 2; round++) first.hub.battle.buffCards.getExtraGoldNum(true);
  first.hub.keepRun();

  const { hub } = await runWorld({ save: first.stored() });
  hub.forgetAdventure();
  hub.resetGameData();
  const { buffCards } = hub.battle;
  buffCards.addBuff(DaManGuan);
  expect([1, 2, 3].map(() => buffCards.getExtraGoldNum(true))).toEqual([0, 0, 15]);
});
