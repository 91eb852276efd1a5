import { expect, test } from 'vitest';
import { giftCodes } from '#content/giftCodes';
import { newAccount } from '#localserver/accounts/newAccount';
import { grant } from '#localserver/accounts/rewards';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { localServer } from './client';

test('a code works once for each player, in small letters too, and only in its days', async () => {
  const { clock, player } = await localServer();
  const [me, other] = [player(), player('other')];
  await me.login();
  await other.login();
  const redeem = (who: typeof me, code: string) =>
    who.scrambled('giftCode/getGiftCodeRewardV1', { gameId: 1, code }).then(({ error }) => error);
  expect(await redeem(me, 'SORVANE')).toBe(0);
  expect((await me.login()).data.diamonds).toBe(150);
  expect(await redeem(me, 'SORVANE')).toBe(12);
  expect([await redeem(other, 'sorvane'), await redeem(other, 'SORVANE')]).toEqual([0, 12]);

  const wrong = await redeem(me, 'constructor');
  const [code, { days }] = [...giftCodes].find(([, gift]) => gift.days)!;
  const [first, last] = days!.map((day) => new Date(`${day}T00:00`));
  const found: unknown[] = [];
  for (const time of [first!.getTime() - 1, first!.getTime(), last!.setHours(23, 59), last!.setHours(24)]) {
    clock.now = time;
    const visitor = player(`at${time}`);
    await visitor.login();
    found.push(await redeem(visitor, code));
  }
  expect(found).toEqual([wrong, 0, 0, wrong]);
});

test('every code can be typed, and the server can give what it promises', () => {
  const account = newAccount(0);
  for (const [code, { rewards }] of giftCodes) {
    // The page refuses all but letters and digits, and the server looks codes up in capitals.
    expect(code).toMatch(/^[A-Z0-9]+$/);
    expect(() => grant(account, rewards)).not.toThrow();
  }
});

test('an item for a plant of choice gives only a plant that it allows, once', async () => {
  const { player } = await localServer();
  const me = player();
  await me.login();
  await me.scrambled('giftCode/getGiftCodeRewardV1', { gameId: 1, code: 'HUAYUAN888' });
  expect(await me.ask('itemSpend/homePageV1', {})).toMatchObject({ selfSelectAllRareItemNum: 1 });
  const choose = (plant: number, spendNum = 1) =>
    me
      .scrambled('itemSpend/spendSelfSelectedItemV1', { selectCardId: plant, spendNum, itemId: EAwardType.rareAllCard })
      .then(({ error }) => error === 0);
  const { apple, juzi, taozi } = ActionPlant;
  expect([await choose(apple), await choose(taozi), await choose(juzi, 2), await choose(juzi, -1)]).not.toContain(true);
  expect([await choose(juzi), await choose(juzi)]).toEqual([true, false]);
});
