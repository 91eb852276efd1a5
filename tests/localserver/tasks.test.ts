import { expect, test } from 'vitest';
import { taskSheet } from '#content/rewards/tasks';
import { TaskKind, TaskType } from '#src/enums/TaskType';
import { DAY } from '#src/framework/data/TimeUtils';
import { localServer } from './client';

const daily = taskSheet.filter(({ taskType }) => taskType === TaskKind.daily);

test('a task pays once a day, and the box opens for a full day', async () => {
  const { player, clock } = await localServer();
  const me = player();
  await me.login();
  const claim = (rewardId: number, requestId?: string) =>
    me.ask('task/getTaskRewardV1', { rewardId, doubleCollection: false, ...(requestId && { requestId }) });
  const openBox = () => me.ask('task/getDailyTaskExpRewardV1', {});
  const first = await claim(daily[0]!.id, 'one');
  expect(first.error).toBe(0);
  // A client that missed the reply asks again with the same id.
  expect(await claim(daily[0]!.id, 'one')).toEqual(first);
  expect((await claim(daily[0]!.id)).error).not.toBe(0);
  expect((await openBox()).error).not.toBe(0);
  for (const { id } of daily.slice(1)) expect((await claim(id)).error).toBe(0);
  expect([(await openBox()).error, (await openBox()).error === 0]).toEqual([0, false]);

  clock.now += DAY;
  const tomorrow = await me.ask('task/homePageV1', {});
  expect(tomorrow).toMatchObject({ dailyTaskRewardRecord: {}, dailyTaskExp: 0, dailyTaskRewardState: 0 });
  expect((await claim(daily[0]!.id)).error).toBe(0);
});

test('the server tells how much of an achievement the player can have done, where it knows', async () => {
  const { player } = await localServer();
  const me = player();
  await me.login();
  const { achievementMostDone } = await me.ask('task/homePageV1', {});
  const known = taskSheet.filter(({ id }) => achievementMostDone![id] !== undefined);
  expect(known.map(({ task }) => task)).toContain(TaskType.drawCard);
  expect(known.map(({ task }) => task)).not.toContain(TaskType.meleeSellPlant);
  expect(achievementMostDone![known.find(({ task }) => task === TaskType.drawCard)!.id]).toBe(0);
});

test('the rewards of a mail can be claimed once', async () => {
  const { player } = await localServer();
  const me = player();
  const { data } = await me.login();
  const { mailMap } = await me.ask('mail/mailHomeV1', {});
  const [welcome] = mailMap!;
  const read = () => me.ask('mail/receiveMailV1', { mailId: welcome!.mailId });
  expect((await read()).rewards).toEqual(welcome!.rewardInfoBeans);
  expect((await read()).error).not.toBe(0);
  expect((await me.login()).data.goldCoin).not.toBe(data.goldCoin);
  expect((await me.ask('mail/mailHomeV1', {})).mailMap).toEqual([]);
});
