import { expect, test } from 'vitest';
import { finalsRounds } from '#content/modes/rounds';
import { ActionPlant } from '#src/enums/ActionPlant';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakBattleOpenType, PeakFightDataType } from '#src/network/messages/tournament';
import {
  ReceiveQualifierC2S,
  ReceiveStopRankC2S,
  RunningC2S,
  SaveLineupC2S,
} from '#src/network/proto/ProtoChampionships';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { evening } from './evening';
import { Finalist } from './Finalist';

const { battle, downTime, over, prepare } = PeakFinalsState;
const {
  ProtoChampionshipsNoticeOpenS2C: STAGE,
  ProtoChampionshipsNoticeStopRankS2C: PLACE,
  ProtoChampionshipsPlaybackPrepareDataS2C: PREPARATION,
  ProtoChampionshipsResFightDataS2C: FIGHT,
  ProtoChampionshipsSyncBattleLineupS2C: ROWS,
  ProtoChampionshipsSyncPrepareS2C: READY,
  ProtoChampionshipsSyncStatusS2C: STATUS,
} = ProtoEventType;

/** Sent before the stage: a client that already knows the stage ignores this notice. */
const QUALIFIED = ProtoEventType.ProtoChampionshipsNoticeQualifierS2C;

const BEGIN = new Date(2026, 4, 23, 20).getTime();

test('a player who has reached the last 64 is told at each login, until their page has shown it', async () => {
  const { clock, player } = await evening('me');
  clock.now = new Date(2026, 4, 23, 9).getTime();
  const calls: number[] = [];
  for (const name of ['other', 'me', 'me', 'me']) {
    const visitor = await Finalist.enter(player(name));
    await visitor.socket.next(STAGE);
    calls.push(visitor.socket.count(QUALIFIED));
    if (calls.length === 3) visitor.socket.send(new ReceiveQualifierC2S());
    await visitor.joinHall();
    visitor.socket.close();
  }
  expect(calls).toEqual([0, 1, 1, 0]);
});

test('a player who has read last week’s final place only now is told this week’s, too', async () => {
  const { pass, player } = await evening('me');
  const me = await Finalist.enter(player('me'));
  me.socket.send(new ReceiveStopRankC2S());
  await pass(900);
  while ((await me.socket.next(STAGE)).rounds < 2);
  await me.joinHall();
  expect(me.socket.count(PLACE)).toBe(1);
});

test('a finalist is called and plays the match, while others see only what they may', async () => {
  const { pass, player } = await evening('me');
  const me = await Finalist.enter(player('me'));
  expect(await me.socket.next(STAGE)).toMatchObject({ rounds: 1 });
  const called = await me.status(downTime);
  expect(called).toMatchObject({ rounds: 1, startTime: BEGIN });

  const other = await Finalist.enter(player('other'));
  const hall = await other.joinHall();
  expect(hall).toMatchObject({ isCompetitor: false, status: PeakBattleOpenType.round64, startTime: 0 });
  expect(hall.battleInfoList).toHaveLength(32);

  await pass(305);
  let status = await me.status(prepare);
  const { allStopTime, id } = status;
  expect(allStopTime).toBe(called.allStopTime);
  expect(await me.look()).toMatchObject({ begun: false, handedIn: false, sunshine: finalsRounds[0]!.sunNum });
  other.watch(id);
  let shown = await other.socket.next(PREPARATION);
  expect(shown).toMatchObject({ id, round: 1, leftHp: 10, rightHp: 10 });
  for (let round = 1; ; round++) {
    await me.prepare(round);
    await me.status(battle);
    const fight = await me.fight(id, round);
    expect([fight!.leftPlayer, fight!.rightPlayer]).toContain('me');
    const rows = await other.socket.next(ROWS);
    expect(rows.leftBattleLineup + rows.rightBattleLineup).not.toBe(shown.leftBattleLineup + shown.rightBattleLineup);
    const watched = await other.fight(id, round, PeakFightDataType.watchBattle);
    expect([watched!.leftPlayer, watched!.rightPlayer]).not.toContain('me');
    other.leaveFight(id, round);
    me.leaveFight(id, round);
    status = await me.socket.next(STATUS);
    if (status.status === over) break;
    expect(status).toMatchObject({ id, round: round + 1, status: prepare, allStopTime });
    // Late messages about the round before change nothing.
    const next = await me.look();
    me.endPreparation(round, []);
    expect(await me.look()).toEqual(next);
    shown = await other.socket.next(PREPARATION);
    // what is planned stays a secret: these are the rows of the last fight
    expect([shown.leftBattleLineup, shown.rightBattleLineup]).toEqual([rows.leftBattleLineup, rows.rightBattleLineup]);
  }
  expect([1, 2]).toContain(status.result);
  expect(await other.socket.next(FIGHT)).toMatchObject({ fightData: '' });
});

test('a finalist’s shop gets the bonus that the row has gathered for its ghosts', async () => {
  const { pass, player } = await evening('me');
  const me = await Finalist.enter(player('me'));
  await pass(305);
  await me.status(prepare);
  const battleLineup = JSON.stringify([{ id: ActionPlant.baiwuchang, star: 1, countOneGame: 7 }]);
  me.socket.send(Object.assign(new SaveLineupC2S(), { battleLineup, round: 1 }));
  expect(JSON.parse((await me.look()).otherData)).toMatchObject({ bwcAddHPNum: 7 });
});

test.each([
  ['whose page hears so much that it sends no heartbeats is still there', true, (own: string) => own],
  ['whose page is too old to tell its login is still there, too', true, () => undefined],
  ['who has left an older page open on another device is away, and so ready', false, () => 'OF AN EARLIER LOGIN'],
])('a finalist %s', async (_title, isThere, keyOf) => {
  const { pass, player } = await evening('me');
  const me = await Finalist.enter(player('me'));
  await pass(305);
  await me.status(prepare);
  const { isLeft } = await me.look();
  const session_key = keyOf(me.player.sessionKey);
  for (let seconds = 0; seconds < 45; seconds += 5) {
    await pass(5);
    await me.player.plain('userInfo/getSessionKey', { session_key });
  }
  expect(await me.socket.next(READY)).toMatchObject({ isLeft: !isLeft, prepare: true });
  await me.look();
  expect(me.socket.count(READY) === 0).toBe(isThere);
});

test('after a server crash a finalist who returns plays on, and one who stays away has given up', async () => {
  const { pass, player, restart } = await evening('comes', 'stays');
  let me = await Finalist.enter(player('comes'));
  const absent = await Finalist.enter(player('stays'));
  await pass(305);
  const { allStopTime, id } = await me.status(prepare);
  await me.prepare(1);
  await me.status(battle);

  await restart();
  me = await Finalist.enter(player('comes'));
  expect(await me.status(battle)).toMatchObject({ id, round: 1, allStopTime });
  expect((await me.fight(id, 1))!.action_list.length).toBeGreaterThan(1);
  me.leaveFight(id, 1);
  expect(await me.status(prepare)).toMatchObject({ id, round: 2, allStopTime });

  const { id: missed } = await absent.status(prepare);
  await pass(90);
  const { battleInfoList } = await me.joinHall();
  const match = battleInfoList.find((each) => each.id === missed)!;
  expect(match).toMatchObject({ status: 2, round: 0 });
  const winner = match.result === 1 ? match.leftPlayer : match.rightPlayer;
  expect(winner!.name).not.toBe('stays');
});

test('a finalist who returns after the next evening isn’t led into the match that they had left', async () => {
  const { clock, pass, player } = await evening('me');
  let me = await Finalist.enter(player('me'));
  await pass(305);
  const { id } = await me.status(prepare);
  await me.prepare(1);
  await me.status(battle);
  me.socket.close();

  clock.now = new Date(2026, 4, 24, 23, 10).getTime();
  me = await Finalist.enter(player('me'));
  me.socket.send(new RunningC2S());
  expect(await me.socket.next(STATUS)).toMatchObject({ id, status: over });

  // A page that has slept until the next week still asks about that match.
  clock.now = new Date(2026, 4, 25, 9).getTime();
  me.socket.send(new RunningC2S());
  expect(await me.socket.next(STATUS)).toMatchObject({ id: 0, status: over });
});
