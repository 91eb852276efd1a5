import { expect, test } from 'vitest';
import { EAwardType } from '#src/enums/EAwardType';
import { localServer, type Player } from './client';

const STRAWBERRY = 1;

async function owned(me: Player) {
  const { userRunes } = await me.ask('rune/getV1', {});
  return Object.values(userRunes).flatMap((group) => Object.values(group).flat());
}

test('runes are worn, taken off, and broken down for what the player needs to raise others', async () => {
  const { player } = await localServer();
  const me = player();
  await me.login();
  await me.ask('rune/addRunes', {});
  const runes = await owned(me);
  expect(runes).toHaveLength(5);
  const { incrementId, quality } = runes[0]!;

  const mount = { mosaicRuneId: incrementId, cardId: STRAWBERRY, runeIndex: quality };
  expect(await me.ask('rune/mosaicV1', mount)).toEqual({ error: 0 });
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
