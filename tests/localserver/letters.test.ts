import { expect, test } from 'vitest';
import { weekMail } from '#content/rewards/ranks';
import type { Account } from '#localserver/accounts/Account';
import { sendLetter } from '#localserver/accounts/mailbox';
import { seasonAt, weekAt } from '#localserver/calendar';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { DAY } from '#src/framework/data/TimeUtils';
import type { MailRecord } from '#src/network/messages/requests/mail';
import { Desk } from './Desk';

const me = 'me';
const { card, emote, mapSkin, props, talent } = ERewardTypes;
const { GOLD, JEWEL, pvpGold, rareAllCard, VIT } = EAwardType;

async function player(edit: (account: Account) => void = () => {}) {
  const desk = new Desk();
  await desk.change(() => desk.account(me, edit));
  const letters = () => desk.change(() => desk.ask(me, 'mail/mailHomeV1', {})!.mailMap!);
  return {
    desk,
    letters,
    account: (change?: (account: Account) => void) => desk.change(() => desk.account(me, change)),
    /** The letter about what was left, as the player finds it. */
    left: async (name: string) => (await letters()).find(({ mailTitle }) => mailTitle === `${name}奖励补发`),
    take: ({ mailId }: MailRecord) => desk.change(() => desk.ask(me, 'mail/receiveMailV1', { mailId })),
  };
}

const told = ({ rewardInfoBeans }: MailRecord) =>
  rewardInfoBeans.map(({ detailRewardType, rewardNum, rewardType }) => [rewardType, detailRewardType, rewardNum]);

test('a letter expires thirty days after its player first sees it, and has a number of its own', async () => {
  const { account, desk, letters } = await player();
  const { now } = desk;
  const [diamonds] = (await letters())[0]!.rewardInfoBeans;
  await account((own) => {
    for (const place of [1, 2]) sendLetter({ account: own, now }, weekMail(now - 40 * DAY, place, [diamonds!]));
    sendLetter({ account: own, now }, weekMail(now, 3, []));
  });
  // The server opens the record without the player.
  desk.now += 100 * DAY;
  await account();
  const found = await letters();
  expect(found.map(({ expiryTime }) => expiryTime)).toEqual([desk.now + 30 * DAY, desk.now + 30 * DAY]);
  expect(new Set(found.map(({ mailId }) => mailId)).size).toBe(2);
  desk.now += 30 * DAY - 1;
  expect(await letters()).toEqual(found);
  desk.now++;
  expect([await letters(), (await account()).secrets.mails]).toEqual([[], []]);
});

test('unclaimed rewards of passes and roads come by mail at the end of a season', async () => {
  const rare = ActionPlant.agave;
  const { account, desk, left, take } = await player((own) => {
    const { arena, rooms } = own.secrets.standings;
    Object.assign(own.secrets.passes.rooms!, { level: 25, paid: 1 });
    own.secrets.passes.rooms!.free.claimed = [1];
    own.secrets.passes.rooms!.pay = { claimed: [1, 2], chosen: { 5: rare } };
    own.pvpTalentIds = ['13'];
    Object.assign(rooms!, { best: 530, played: 25, steps: { 5: 0, 6: 0, 7: 0, 8: 0 } });
    Object.assign(arena!, { best: 0, played: 0 });
  });
  desk.now = seasonAt(desk.now).end;
  const letter = (await left('赛季'))!;
  expect(told(letter).slice(0, -1)).toEqual([
    // of the free track: coins for a talent that the player has
    ...[
      [props, pvpGold, 300 + 300],
      [talent, 24, 1],
      [emote, 11, 1],
      [props, VIT, 20],
    ],
    // of the paid one: the plant that was chosen
    ...[
      [talent, 19, 1],
      [card, rare, 3],
    ],
    // of the road: the battle ground and the open choice come, too
    ...[
      [props, JEWEL, 60 + 100],
      [props, rareAllCard, 3],
      [props, GOLD, 2000],
      [mapSkin, 102, 1],
    ],
  ]);
  // and one of the box's plants
  const [kind, plant, count] = told(letter).at(-1)!;
  expect([kind, count]).toEqual([card, 1]);
  expect([ActionPlant.luoshi, ActionPlant.parasiticgrass, ActionPlant.heiwuchang]).toContain(plant);

  // Meanwhile the player has got the talent in another way.
  await account((own) => own.pvpTalentIds.push('19'));
  const taken = await take(letter);
  expect(taken?.rewards).toContainEqual({ rewardType: props, detailRewardType: pvpGold, rewardNum: 900 });
  expect(await take(letter)).toBeNull();
  desk.now = seasonAt(desk.now).end;
  expect(await left('赛季')).toBeUndefined();
});

test('finished tasks of the tower’s pass raise it at the end of the week though they weren’t claimed', async () => {
  const { desk, left } = await player((own) => {
    own.secrets.tower.progress = { 5: 30, 6: 15, 7: 1 };
    own.secrets.passes.tower!.points = 60;
  });
  desk.now = weekAt(desk.now).end;
  expect(told((await left('魔塔宝典'))!)).toEqual([
    [props, GOLD, 300],
    [props, VIT, 5],
  ]);
});

test('a player who still has potions that are no longer used gets their price by letter, once', async () => {
  const { account, desk, letters, take } = await player((own) => {
    own.userMedicalBox = 3;
  });
  const refunds = async () => (await letters()).filter(({ mailTitle }) => mailTitle === '治疗药水回收');
  const [refund, ...more] = await refunds();
  expect([told(refund!), more]).toEqual([[[props, JEWEL, 120]], []]);
  const { diamonds } = await account();
  await take(refund!);
  desk.now += DAY;
  const own = await account();
  expect([own.userMedicalBox, own.diamonds - diamonds, await refunds()]).toEqual([0, 120, []]);
});
