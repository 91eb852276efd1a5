import { expect, test } from 'vitest';
import { ActionPlant } from '#src/enums/ActionPlant';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import type { RecommendedPack } from '#src/network/messages/requests/shop';
import { newPlant } from '#src/player/record/ServerRecord';
import { Desk } from './Desk';

const me = 'me';
const { juzi, pitaya, strawberry, youzi } = ActionPlant;

/** Somebody with these plants, by their level and their copies. */
async function collector(plants: readonly (readonly [id: number, level: number, copies: number])[]) {
  const desk = new Desk();
  const edit = (own: readonly (readonly [id: number, level: number, copies: number])[]) =>
    desk.change(() =>
      desk.account(me, (account) => {
        const owned = own.map(
          ([id, level, copies]) => [id, { ...newPlant(id, level), excessCardsNum: copies }] as const,
        );
        account.userCardMap = Object.fromEntries(owned.map(([id, plant]) => [id, JSON.stringify(plant)]));
      }),
    );
  await edit(plants);
  const look = () =>
    desk.change(() =>
      desk
        .ask(me, 'shop/triggerPackHomePageV1', {})!
        .userTriggerPackList.map((text): RecommendedPack => JSON.parse(text)),
    );
  const order = (index: number, configId: number) =>
    desk.change(() => desk.ask(me, 'shop/generateOrderV1', { index, configId })?.indent ?? null);
  const deliver = (index: number, configId: number, cpOrderNo: string) =>
    desk.change(() => desk.ask(me, 'shop/triggerPackBuyV1', { index, configId, cpOrderNo, sessionKey: '' }));
  return { desk, edit, look, order, deliver };
}

test('plants that lack copies for their next star are recommended for a day, and not again for a week', async () => {
  const plants = [
    [strawberry, 3, 0],
    [juzi, 2, 1],
    [pitaya, 1, 0],
    [youzi, 4, 0],
    [ActionPlant.pear, 5, 100],
  ] as const;
  const { desk, look } = await collector(plants);
  const first = await look();
  const end = desk.now + DAY;
  expect(first).toEqual([
    { cardId: youzi, triggerPackId: 3031, expireTime: end },
    { cardId: strawberry, triggerPackId: 3010, expireTime: end },
    { cardId: juzi, triggerPackId: 3020, expireTime: end },
  ]);
  desk.now = end - 1;
  expect(await look()).toEqual(first);
  desk.now = end;
  expect((await look()).map(({ cardId }) => cardId)).toEqual([pitaya]);
  desk.now += 6 * DAY - 1;
  expect(await look()).toEqual([]);
  desk.now += 1;
  expect((await look()).map(({ cardId }) => cardId)).toEqual([youzi, strawberry, juzi]);
});

test('after the clock was put back, no more plants are recommended than on any other day', async () => {
  const { desk, look } = await collector([strawberry, juzi, pitaya, youzi].map((id) => [id, 1, 0]));
  await look();
  desk.now += DAY;
  await look();
  desk.now -= 3 * DAY;
  expect(await look()).toHaveLength(3);
});

test('a recommended pack is sold once, for its own plant, and still arrives if it is paid after its day', async () => {
  const { deliver, desk, edit, look, order } = await collector([[strawberry, 8, 0]]);
  expect(await order(3011, strawberry)).toBeNull();
  await look();
  expect([await order(3010, strawberry), await order(3011, juzi), await order(3011, 0)]).toEqual([null, null, null]);
  const number = (await order(3011, strawberry))!;
  desk.now += 2 * DAY;
  const reply = await deliver(3011, strawberry, number);
  expect(reply?.rewards?.[0]).toEqual({ rewardType: ERewardTypes.card, detailRewardType: strawberry, rewardNum: 25 });

  await edit([[juzi, 1, 0]]);
  const [pack] = await look();
  await deliver(pack!.triggerPackId, juzi, (await order(pack!.triggerPackId, juzi))!);
  expect(await look()).toEqual([]);
  expect(await order(pack!.triggerPackId, juzi)).toBeNull();
});
