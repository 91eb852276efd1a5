import { expect, test } from 'vitest';
import { sevenDayRewardConfig } from '#content/rewards/sevenDays';
import { upToDate } from '#localserver/accounts/upToDate';
import { EActivityTaskType } from '#src/enums/activityTasks';
import { DAY } from '#src/framework/data/TimeUtils';
import { BattleResult, SettlementType } from '#src/network/messages/requests/cup';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { Desk } from './Desk';

/** A player who has just come, and can play adventures. */
function newcomer() {
  const desk = new Desk();
  const ask = <P extends RequestPath>(path: P, body: Fields<P>) => desk.change(() => desk.ask('me', path, body));
  return {
    desk,
    ask,
    account: (edit?: Parameters<Desk['account']>[1]) => desk.change(() => desk.account('me', edit)),
    home: () => ask('sevenDayActivity/homePageV1', {}),
    async play(wins: number, type = SettlementType.finished) {
      await ask('pve/startBattleV1', {});
      const won = { robotId: '', endless: false, battleResult: BattleResult.win, plantIds: [] };
      for (let i = 0; i < wins; i++) await ask('cup/roundSettlementV1', won);
      await ask('cup/settlementV1', { type });
    },
  };
}

/** Id of the task of this kind on a day. */
const taskOf = (day: number, kind: EActivityTaskType): number =>
  sevenDayRewardConfig.find((row) => row.day === day && row.typeId === kind)!.id;

test('the newcomers’ week begins when the sixth run was played to its end, and counts what the server has seen', async () => {
  const { account, ask, desk, home, play } = newcomer();
  for (let run = 0; run < 5; run++) await play(1);
  await play(1, SettlementType.abandoned);
  expect(await home()).toMatchObject({ sevenDayActivityOpenDay: 0, sevenDayActivityEndTime: 0 });
  desk.now += 3 * DAY;
  await play(1);
  expect(await home()).toMatchObject({
    sevenDayActivityOpenDay: 1,
    sevenDayActivityEndTime: new Date(2026, 4, 30).getTime(),
  });
  await play(4);
  const claim = (id: number) => ask('sevenDayActivity/getRewardV1', { id });
  const { login, melee1, melee2, meleeWinNum } = EActivityTaskType;
  const done = [taskOf(1, login), taskOf(1, meleeWinNum), taskOf(1, melee1)];
  for (const id of done) expect(await claim(id)).not.toBeNull();
  expect([await claim(done[0]!), await claim(taskOf(2, melee2)), await claim(taskOf(2, login))]).toEqual([
    null,
    null,
    null,
  ]);
  expect(await ask('sevenDayActivity/getExpRewardV1', { id: 1 })).toMatchObject({ rewards: [{ rewardNum: 1000 }] });
  expect(await ask('sevenDayActivity/getExpRewardV1', { id: 1 })).toBeNull();

  // What was earned and not taken comes by mail; days on which the player was absent bring nothing.
  desk.now += DAY;
  expect(await home()).toMatchObject({ sevenDayActivityOpenDay: 2, sevenDayActivityExp: 60 });
  desk.now += 6 * DAY;
  expect(await home()).toMatchObject({ sevenDayActivityEndTime: 0 });
  const mails = (await account()).secrets.mails.filter(({ mailTitle }) => mailTitle.includes('七日任务'));
  expect(mails.map(({ rewardInfoBeans }) => rewardInfoBeans.length)).toEqual([1]);
});

test('the client reports only progress that the server can’t see, and is never refused', async () => {
  const { ask, home, play } = newcomer();
  const { meleeSyntheticSuperPlant: merge, meleeWinNum } = EActivityTaskType;
  const tell = (typeId: number, addNum: number) => ask('sevenDayActivity/addProgressV1', { typeId, addNum });
  expect(await tell(merge, 1)).not.toBeNull();
  for (let run = 0; run < 6; run++) await play(0);
  const reports = [
    [merge, 2],
    [merge, -5],
    [merge, 0.5],
    [meleeWinNum, 3],
  ] as const;
  for (const [kind, amount] of reports) expect(await tell(kind, amount)).not.toBeNull();
  const progress = (await home())?.sevenDayActivityProgressMap;
  expect([progress?.[taskOf(1, merge)], progress?.[taskOf(1, meleeWinNum)]]).toEqual([2, 0]);
});

test('lessons that were passed before the week count for it, as they count only once', async () => {
  const { ask, home, play } = newcomer();
  const { newPlayerTeach: lesson } = EActivityTaskType;
  const pass = async (id: number) => {
    await ask('sevenDayActivity/addProgressV1', { typeId: lesson, addNum: 1 });
    await ask('noviceLevel/getNoviceLevelRewardV1', { id });
  };
  await pass(101);
  for (let run = 0; run < 6; run++) await play(0);
  await pass(102);
  expect((await home())?.sevenDayActivityProgressMap?.[taskOf(4, lesson)]).toBe(2);
});

test('older accounts keep the seven-day adventure that they have begun', async () => {
  const { account, ask, desk, home } = newcomer();
  const { sevenDayActivityNewPlayerState: _, ...older } = await account();
  const stored = upToDate(older as never, desk.now);
  await account((own) => Object.assign(own, stored));
  expect(await home()).toEqual({ sevenDayRewardMap: {}, sevenDayRewardExpMap: {}, sevenDayActivityExp: 0 });
  expect(await ask('sevenDayActivity/getRewardV1', { id: 101 })).toMatchObject({ sevenDayActivityExp: 20 });
});

test('a clock that is corrected around midnight repeats no day, and ends the week once', async () => {
  const { account, desk, play } = newcomer();
  for (let run = 0; run < 6; run++) await play(1);
  const midnight = new Date(2026, 4, 27).getTime();
  const days: number[] = [];
  for (const minutes of [-5, 3, -2, 4]) {
    desk.now = midnight + minutes * 60_000;
    days.push((await account()).secrets.signIn.days);
  }
  expect(days).toEqual([2, 3, 3, 3]);
  const { mails } = (await account()).secrets;
  expect(mails.filter(({ mailTitle }) => mailTitle.includes('七日任务'))).toHaveLength(1);
});
