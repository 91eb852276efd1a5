import { expect, test, vi } from 'vitest';
import type { UnlockAnswer } from '#src/battle/run/featureUnlocks';
import { RoundResult } from '#src/enums/RoundResult';
import { ERewardTypes } from '#src/enums/rewards';
import { LuanDouBookRequest } from '#src/network/requests/passBook';
import { PVERequest } from '#src/network/requests/pve';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { type ServerTables, serverTables } from '#src/tables/server/index';
import { answer } from '#tests/kit/answer';
import { type Scripted, scriptedServer } from '../fixture';

test('the daily limit of the pass book is asked for once, and again after a failure', async () => {
  const game = scriptedServer();
  const home = { error: 0, level: 1, payState: 0, resetTime: 0, dailyMagicCrystalNum: 9, dailyMagicCrystalMaxNum: 9 };
  game.answer('meleeBook/homepageV1', null, home, { ...home, dailyMagicCrystalNum: 0 });
  const book = new LuanDouBookRequest();
  const ask = async (refresh?: boolean) => {
    const answer = book.isExpLimit(refresh);
    await game.pass(100);
    return [await answer, game.sent.length];
  };
  expect(await ask(false)).toEqual([false, 1]);
  expect(await ask(false)).toEqual([true, 2]);
  expect(await ask(false)).toEqual([true, 2]);
  expect(await ask()).toEqual([false, 3]);
});

test('the ranked shop shows its red point while a random plant can be had', async () => {
  const game = scriptedServer();
  const row = (id: number, rewardType: ERewardTypes, dayNum: number) => ({
    id,
    dayNum,
    rewardInfoBean: { rewardType },
  });
  serverTables.allConfigData = {
    pvpExchangeConfig: [row(1, ERewardTypes.props, 9), row(2, ERewardTypes.randomDrawCard, 1)],
    pvpChooseGiftConfig: [],
  } as unknown as ServerTables;
  const shop = new PVPMallRequest();
  const seen: boolean[] = [];
  const look = () => void seen.push(shop.pvpShopHasRed());
  const visit = async (exchangeDailyNumMap: object) => {
    const counts = { exchangeDailyNumMap, exchangeSeasonNumMap: {}, arenaCoin: 0, pvpDrawCardNum: 0 };
    const boxes = { pvpChooseGiftProgress: 0, pvpChooseGiftRewardStateMap: {}, pvpChooseGiftRewardCardMap: {} };
    game.answer('pvp/pvpShopHomePageV1', { error: 0, ...counts, ...boxes });
    shop.reqPvpShopHomePage(look);
    await game.pass(100);
  };
  look();
  await visit({});
  answer({ gameMgr: { checkProUnlock: () => ({ unLock: true }) as UnlockAnswer } });
  look();
  await visit({ 2: 1 });
  expect(seen).toEqual([false, false, true, false]);
});

test.each([
  [RoundResult.won, 1],
  [RoundResult.drawn, 2],
  [RoundResult.lost, 3],
])('a round that ended as %i is settled as %i', async (result, battleResult) => {
  const game = scriptedServer();
  new PVERequest().roundSettlementV1('', false, result, [], vi.fn());
  await game.pass(100);
  expect(game.sent[0]!.body).toMatchObject({ robotId: '', endless: false, battleResult, plantIds: [] });
});

test.each<[string, Scripted<'pve/entryEndlessV1'>[], string]>([
  ['a refusal', [{ error: 11 }], '{"error":11}'],
  ['no network at all', [null], '{"error":500}'],
])('a caller who enters the endless mode hears once of %s', async (_, replies, text) => {
  const game = scriptedServer();
  game.answer('pve/entryEndlessV1', ...replies);
  const done = vi.fn();
  new PVERequest().serverEnterForever(undefined, done);
  await game.pass(20_000);
  expect(done).toHaveBeenCalledExactlyOnceWith(text);
  expect(game.sent[0]!.body.multipleReward).toBe(false);
});
