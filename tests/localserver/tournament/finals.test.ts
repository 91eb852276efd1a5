import { expect, test } from 'vitest';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakBattleOpenType, PeakFightDataType } from '#src/network/messages/tournament';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { evening } from './evening';
import { Finalist } from './Finalist';

const { battle, downTime, over, prepare } = PeakFinalsState;

test('a finalist is called and plays his match, while others see what they may', async () => {
  const { clock, player } = await evening();
  const me = await Finalist.enter(player());
  expect(await me.socket.next(ProtoEventType.ProtoChampionshipsNoticeOpenS2C)).toMatchObject({ rounds: 1 });
  const called = await me.status(downTime);
  expect(called).toMatchObject({ rounds: 1, startTime: new Date(2026, 4, 23, 20).getTime() });

  const other = await Finalist.enter(player('other'));
  const hall = await other.joinHall();
  expect(hall).toMatchObject({ isCompetitor: false, status: PeakBattleOpenType.round64, startTime: 0 });
  expect(hall.battleInfoList).toHaveLength(32);

  // while the server is awake
  for (; clock.now < called.startTime + 1000; clock.now += 5000) await other.joinHall();
  let status = await me.status(prepare);
  const { allStopTime, id } = status;
  expect(allStopTime).toBe(called.allStopTime);
  other.watch(id);
  const first = await other.socket.next(ProtoEventType.ProtoChampionshipsPlaybackPrepareDataS2C);
  expect(first).toMatchObject({ id, round: 1, leftHp: 10, rightHp: 10 });
  let round = 1;
  for (; ; round++) {
    const row = await me.prepare(round);
    await me.status(battle);
    const fight = await me.fight(id, round);
    expect([fight!.leftPlayer, fight!.rightPlayer]).toContain('me');
    const rows = await other.socket.next(ProtoEventType.ProtoChampionshipsSyncBattleLineupS2C);
    const shown = [rows.leftBattleLineup, rows.rightBattleLineup].map((text) => JSON.parse(text).length);
    expect(shown).toContain(row.length);
    const watched = await other.fight(id, round, PeakFightDataType.watchBattle);
    expect([watched!.leftPlayer, watched!.rightPlayer]).not.toContain('me');
    other.leaveFight(id, round);
    me.leaveFight(id, round);
    status = await me.socket.next(ProtoEventType.ProtoChampionshipsSyncStatusS2C);
    if (status.status === over) break;
    expect(status).toMatchObject({ id, round: round + 1, status: prepare, allStopTime });
  }
  expect([1, 2]).toContain(status.result);
  expect(await other.socket.next(ProtoEventType.ProtoChampionshipsResFightDataS2C)).toMatchObject({ fightData: '' });
});
