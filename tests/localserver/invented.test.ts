import { expect, test } from 'vitest';
import { bossLevelSheet } from '#content/battle/bosses/index';
import { taskSheet } from '#content/rewards/tasks';
import { TaskKind, TaskType } from '#src/enums/TaskType';
import { DAY } from '#src/framework/data/TimeUtils';
import { BattleResult } from '#src/network/messages/requests/cup';
import { localServer } from './client';
import { Desk } from './Desk';

const STAMINA = 30;
const PRICE = 5;

async function newcomer() {
  const { clock, player } = await localServer();
  const me = player();
  await me.login();
  const win = async (rounds: number) => {
    await me.ask('physicalStrength/spendPhysicalStrengthV1', { spendNum: PRICE });
    await me.ask('pve/startBattleV1', {});
    const round = { robotId: '', endless: false, battleResult: BattleResult.win, plantIds: [] };
    for (let i = 0; i < rounds; i++) await me.ask('cup/roundSettlementV1', round);
  };
  const stamina = async () =>
    (await me.login()).data.physicalStrengthData as unknown as { userPhysicalStrength: number };
  return { clock, me, win, stamina: async () => (await stamina()).userPhysicalStrength };
}

test('achievements are paid only to players who can have reached them', async () => {
  const { me, win } = await newcomer();
  const { id, requirementAndReward: stages } = taskSheet.find(
    ({ task, taskType }) => task === TaskType.meleeWin && taskType === TaskKind.achievement,
  )!;
  const claim = async () => (await me.ask('task/getTaskRewardV1', { rewardId: id, doubleCollection: false })).error;
  // A whole run may not have been reported yet, if the network was down.
  expect(stages.slice(0, 2).map(({ taskRequirement }) => taskRequirement)).toEqual([10, 50]);
  expect([await claim(), await claim()]).toEqual([0, 1]);
  for (let run = 0; run < 4; run++) await win(10);
  expect([await claim(), await claim()]).toEqual([0, 1]);
});

test('a player who skips the price of a run pays it with the victory, and beats only bosses they can pay for', async () => {
  const { me, stamina, win } = await newcomer();
  const levels = bossLevelSheet.filter(
    ({ challenge, checkpoint }) => challenge === 1 && typeof checkpoint === 'number',
  );
  const beat = async (place: number) => (await me.ask('levelRank/updateBossStarV1', { id: levels[place]!.ID })).error;
  await win(1);
  expect(await stamina()).toBe(STAMINA - PRICE);
  await me.ask('physicalStrength/spendPhysicalStrengthV1', { spendNum: PRICE });
  expect([await beat(0), await beat(0), await stamina()]).toEqual([0, 0, STAMINA - 2 * PRICE]);
  expect([await beat(1), await stamina()]).toEqual([0, STAMINA - 3 * PRICE]);
  for (let place = 2; place < 5; place++) expect(await beat(place)).toBe(0);
  expect([await beat(5), await stamina()]).toEqual([1, 0]);
});

test('a won fight counts for the plants of one row, and a day counts only as many fights as it can hold', async () => {
  const desk = new Desk();
  await desk.change(() => {
    const own = Object.keys(desk.account('me').userCardMap).map(Number);
    const win = (cardIds: number[]) => desk.ask('me', 'card/addCardProficientV1', { cardIds })?.cardProficientMap;
    expect(win(own)).toBeUndefined();
    const [plant] = own as [number];
    let points = win([plant]);
    for (let fight = 0; fight < 1200; fight++) points = win([plant]);
    expect(points![plant]).toBe(1000);
    desk.now += DAY;
    expect(win([plant])![plant]).toBe(1001);
  });
});
