import { expect, test } from 'vitest';
import { trialSettings } from '#content/modes/tournament';
import { weekAt } from '#localserver/calendar';
import { newSeat } from '#localserver/rooms/Room';
import { ActionPlant } from '#src/enums/ActionPlant';
import { TrialCode } from '#src/network/messages/tournament';
import { localServer } from '../client';
import { Desk } from '../Desk';

const [name, copies] = ['strawberry', 3] as const;

test('a trial counts until the preliminary begins, and its row is shown with its full strength', async () => {
  const { clock, player } = await localServer();
  const me = player();
  await me.login();
  const id = ActionPlant[name];
  const unit = {
    id,
    star: 1,
    eatSelfNum: copies,
    eatLSJNum: 2,
    buffAtt: 5,
    tempBuffHp: 4,
    baseAtt: 1,
    permanentFoodIdSet: [1],
  };
  const enter = async (hour: number): Promise<number> => {
    clock.now = new Date(2026, 4, 22, hour).getTime();
    const body = { lineup: [unit, null] as never, damage: trialSettings.aim };
    return (await me.ask('peakBattlefield/syncPreliminaryLineupV1', body)).error;
  };
  expect(await enter(19)).toBe(0);
  const { userDataList } = await me.ask('peakBattlefield/getAllPreliminaryLineupV1', {});
  const own = userDataList.find(({ self }) => self)!;
  expect(own.lineup).toEqual([{ id, star: 1, buffAtt: 8, buffHp: 6, eatSelfNum: copies }, null]);
  expect(await enter(20)).toBe(TrialCode.late);
});

test('the bonus that the ghosts of a trial’s row have gathered is kept in the tournament', async () => {
  const desk = new Desk();
  const lineup = [{ id: ActionPlant.baiwuchang, star: 1, countOneGame: 7 }] as never;
  const enter = () => desk.ask('me', 'peakBattlefield/syncPreliminaryLineupV1', { lineup, damage: trialSettings.aim });
  expect(await desk.change(enter)).not.toBeNull();
  const [entrant] = desk.store.tournaments.entries(weekAt(desk.now).number);
  expect(newSeat(entrant!.guest, 1, 0).bonuses).toMatchObject({ bwcAddHPNum: 7 });
});
