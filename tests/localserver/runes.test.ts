import { expect, onTestFinished, test } from 'vitest';
import { grant } from '#localserver/accounts/rewards';
import { Call } from '#localserver/requests/Call';
import { Store } from '#localserver/store';
import { testersAt } from '#localserver/testers';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { folder, localServer, type Player } from './client';

const STRAWBERRY = 1;

async function owned(me: Player) {
  const { userRunes } = await me.ask('rune/getV1', {});
  return Object.values(userRunes).flatMap((group) => Object.values(group).flat());
}

test('runes are worn, taken off, and broken down for what the player needs to raise others', async () => {
  const { player } = await localServer();
  const me = player(testersAt('localhost')[0]);
  await me.login();
  await me.ask('rune/addRunes', {});
  const runes = await owned(me);
  expect(runes).toHaveLength(5);
  const { incrementId, quality } = runes[0]!;

  const mount = { mosaicRuneId: incrementId, cardId: STRAWBERRY, runeIndex: quality };
  expect(await me.ask('rune/mosaicV1', mount)).toMatchObject({ error: 0 });
  expect((await me.login()).data.userCardsRuneInfo).toEqual({ [STRAWBERRY]: [String(incrementId)] });
  const others = runes.slice(1).map((rune) => rune.incrementId);
  for (const [path, body] of [
    ['rune/mosaicV1', mount],
    ['rune/decomposeV1', { decomposeRuneIds: [incrementId] }],
    ['rune/decomposeV1', { decomposeRuneIds: [others[0], others[0]] }],
    ['rune/unloadV1', { unloadRuneId: others[0], cardId: STRAWBERRY }],
    ['rune/upgradeV1', { runeId: incrementId, compoundRuneIds: [] }],
  ] as const) {
    expect((await me.scrambled(path, body)).error, path).not.toBe(0);
  }

  const { unloadRunes } = await me.ask('rune/unloadAllV1', { unloadRuneIds: [incrementId] });
  expect(unloadRunes).toMatchObject([{ incrementId, wornPlantId: -1 }]);
  const { rewards } = await me.ask('rune/decomposeV1', { decomposeRuneIds: others });
  const experience = rewards.find(({ detailRewardType }) => detailRewardType === EAwardType.RuneExp);
  expect((await me.login()).data.userRuneExp).toBe(experience!.rewardNum);
  expect(await owned(me)).toHaveLength(1);
});

test('a player who isn’t a tester can’t use the testers’ paths', async () => {
  const { player } = await localServer();
  const me = player();
  await me.login();
  const { error, msg } = await me.scrambled('no/such', {});
  for (const path of ['rune/addRunes', 'gm/addUserInfo', 'setPlantBasicInfo', 'fight']) {
    expect(await me.scrambled(path, {})).toEqual({ error, msg: msg!.replace('no/such', path) });
  }
  expect(await owned(me)).toEqual([]);
});

test('runes can be a reward, and a reply names only the new ones', async () => {
  const store = new Store(folder());
  onTestFinished(() => store.close());
  const later = () => new Call(store, Date.now(), ['1', 'me', '201']);
  const give = (call: Call, itemId: number, itemNum: number) =>
    grant(call.account, [{ itemType: ERewardTypes.rune, itemId, itemNum }]);
  const first = later();
  first.register();
  expect(first.gains).toEqual({});
  give(first, 4, 2);
  await store.change(() => first.save());
  const second = later();
  give(second, 9, 1);
  expect([first, second].map(({ gains }) => gains.runeList?.map(({ id }) => id))).toEqual([[4, 4], [9]]);
  expect(() => give(second, 9999, 1)).toThrow('9999');
});
