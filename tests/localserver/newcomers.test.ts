import { expect, test } from 'vitest';
import type { Account } from '#localserver/accounts/Account';
import { newAccount } from '#localserver/accounts/newAccount';
import { newcomerReward } from '#localserver/accounts/newcomers';
import { ActionPlant } from '#src/enums/ActionPlant';
import { newPlant } from '#src/player/record/ServerRecord';
import { gameServer } from '#tests/kit/gameServer';

const { grape, juzi, mht, pitaya, taozi, wandou } = ActionPlant;

test('each reward is paid once, and that of a stage only to a player who owns its plants', () => {
  const account = newAccount(0);
  const take = (id: number, kind: number, plant?: number) =>
    newcomerReward(account, { id, kind, plant })?.map(({ detailRewardType }) => detailRewardType) ?? null;
  const gets = (...plants: number[]) => {
    for (const id of plants) account.userCardMap[id] = JSON.stringify(newPlant(id));
  };
  expect([take(1, 0)?.length, take(1, 0), take(99, 0)]).toEqual([1, null, null]);
  expect([take(1, 2), take(1, 1, taozi), take(1, 1, juzi)]).toEqual([null, null, [juzi]]);
  gets(juzi);
  expect([take(1, 1, juzi), take(1, 2), take(1, 2)]).toEqual([null, [grape], null]);
  gets(grape, mht, taozi, wandou);
  for (const plant of [undefined, grape]) expect(() => take(3, 2, plant)).toThrow('请选择精灵');
  expect([take(3, 2, pitaya), take(3, 2, pitaya)]).toEqual([[pitaya], null]);
});

test('newcomers own the frame that they wear, and can come back to it from another one', () => {
  const { answer, data } = gameServer(() => Date.UTC(2026, 0, 5));
  const { userWearHeadBoxId: id } = data as Account;
  expect(answer('headBox/wearV1', { id })).toMatchObject({ error: 0, userWearHeadBoxId: id });
});

test('new players share no part of their records', () => {
  const parts = () => Object.values(newAccount(0).secrets).filter((part) => part instanceof Object);
  const others = parts();
  expect(parts().filter((part) => others.includes(part))).toEqual([]);
});
