import { expect, onTestFinished, test } from 'vitest';
import { serverTables } from '#content/serverTables';
import { seasonAt } from '#localserver/calendar';
import { playRound } from '#localserver/fights/playRound';
import type { Call } from '#localserver/requests/Call';
import { requests } from '#localserver/requests/index';
import { advance } from '#localserver/rooms/advance';
import { guestOf } from '#localserver/rooms/guests';
import { Phase, Step } from '#localserver/rooms/Room';
import { standingOf } from '#localserver/standings/Standing';
import type { PlayerKey } from '#localserver/store';
import { ActionPlant } from '#src/enums/ActionPlant';
import { managers, TalentType } from '#src/enums/talents';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { ResCode } from '#src/network/messages/NSErrorCode';
import type { RequestPath, Told } from '#src/network/messages/requests/index';
import { RoomCode, SeatState } from '#src/network/messages/rooms';
import { serverBattleState } from '#src/player/record/ServerRecord';
import { SilentServer } from '#tools/runs/SilentServer';
import { localServer } from '../client';
import { SocketClient } from '../socketClient';
import { Guest } from './Guest';

const { MATCH_UNFINISHED, SUCCESS } = ResCode;
const NOON = new Date(2026, 4, 20, 12).getTime();

async function roomWith(...names: string[]) {
  const server = await localServer();
  const guests = names.map((name) => new Guest(server.player(name)));
  for (const guest of guests) {
    await guest.player.login();
    await guest.chooseTalent();
    expect(await guest.search()).toBe(MATCH_UNFINISHED);
  }
  server.clock.now += 3000;
  for (const guest of guests) await guest.search();
  server.clock.now += 3000;
  for (const guest of guests) expect(await guest.search()).toBe(SUCCESS);
  return { ...server, guests, me: guests[0]! };
}

test('a player who is alone in a room meets five rivals without waiting, and gets the rewards of the rank', async () => {
  const { me } = await roomWith('me');
  const before = (await me.player.login()).data;
  expect(before).toMatchObject({ battleState: serverBattleState.pvp, arenaCoin: 0 });
  let reloaded = before!;
  let rounds = 0;
  for (;;) {
    const room = await me.look();
    const own = room.roomUserInfo[me.key]!;
    expect(Object.keys(room.roomUserInfo)).toHaveLength(6);
    if (own.currentState === SeatState.out) break;
    expect(own.currentRoundId).toBe(++rounds);
    await me.prepare(room);
    const fight = await me.fight(rounds);
    expect(fight!.action_list.length).toBeGreaterThan(1);
    // A reloaded page would find back to the room, also during the last fight.
    expect((await me.player.ask('room/info', {})).data).toMatchObject({ roomid: me.roomId });
    reloaded = (await me.player.login()).data!;
    await me.leaveFight(rounds);
  }
  expect(rounds).toBeGreaterThan(4);
  const rank = (await me.rank())!;
  const [coins] = rank.rewardInfoBeans;
  // A page that was reloaded in the last fight already has these coins.
  const { bookedAt } = await me.player.ask('room/getRoomRankV1', { roomId: me.roomId });
  expect([reloaded.arenaCoin, bookedAt! <= reloaded.nowTime!]).toEqual([coins!.rewardNum, true]);
  const home = await me.player.ask('pvp/homePageV1', {});
  expect(home).toMatchObject({ pvpScore: rank.addScore, pvpSeasonMatchNum: 1, pvpDailyCompletionNum: 1 });
  const { data } = await me.player.login();
  expect(data).toMatchObject({ battleState: serverBattleState.none, arenaCoin: coins!.rewardNum });
  const { records } = await me.player.ask('room/getUserRoomBattleRecordV1', {});
  expect(records).toMatchObject([{ rankId: rank.rankId, addScore: rank.addScore }]);
});

test('the screens that introduce the players take no time from the first preparation', async () => {
  const { clock, me } = await roomWith('me');
  const { startTime, waitTime } = await me.look();
  expect(startTime + waitTime - clock.now).toBeGreaterThan(waitTime);
});

test('players who search at the same time share a room, and see their fight from their own sides', async () => {
  const { clock, guests, me } = await roomWith('a', 'b', 'c', 'd', 'e', 'f');
  expect(new Set(guests.map(({ roomId }) => roomId)).size).toBe(1);
  const rooms = await Promise.all(guests.map((guest) => guest.look()));
  const own = rooms[0]!.roomUserInfo[me.key]!;
  const sockets = await Promise.all(guests.map(({ player }) => SocketClient.login(player.address, player.openId)));
  const place = sockets.findIndex(({ userId }) => userId === own.nextRoundUserId);
  const rival = guests[place]!;
  // others are known by names that open no account
  expect(JSON.stringify(rooms[0])).not.toContain(rival.key);
  const dice = [own.firstPriority, rooms[place]!.roomUserInfo[rival.key]!.firstPriority];
  expect([dice[1], dice[0] === dice[1]]).toEqual([rooms[0]!.roomUserInfo[own.nextRoundUserId]!.firstPriority, false]);

  for (const [i, guest] of guests.entries()) await guest.prepare(rooms[i]!);
  const early = await me.player.ask('room/getMatchUserInfoV1', { roomId: me.roomId, roundId: 1 });
  expect(early.error).toBe(RoomCode.notYet);
  const fights = await Promise.all(guests.map((guest) => guest.fight(1)));
  const { leftPlayer, ...fight } = fights[0]!;
  expect(fights[place]).toMatchObject(fight);
  const isOnLeft = [leftPlayer === 'a', fights[place]!.leftPlayer === rival.player.openId];
  expect(isOnLeft.sort()).toEqual([false, true]);

  // One buys for the next round while the others still watch.
  await me.leaveFight();
  let room = await me.look();
  expect(room).toMatchObject({ roomBattleResult: 1 });
  expect(room.roomUserInfo[me.key]).toMatchObject({ currentRoundId: 2, currentState: SeatState.preparing });
  await me.player.ask('room/refreshShop', { roomId: me.roomId, sunshine: 3, battleRoundList: [] });
  // The others fall silent, and nobody waits for them.
  for (let seconds = 0; seconds < 30 && room.roomBattleResult !== 2; seconds += 5) {
    clock.now += 5000;
    room = await me.look();
  }
  expect(room).toMatchObject({ roomBattleResult: 2, startTime: clock.now });
  expect(room.roomUserInfo[me.key]).toMatchObject({ currentRoundId: 2, sunshine: 3 });
});

test('a row that the player can’t have is passed over', async () => {
  const { me } = await roomWith('me');
  const { roomId } = me;
  const send = (unit: object) =>
    me.player.ask('room/refreshShop', { roomId, sunshine: 5, battleRoundList: [unit] as never });
  const good = { id: ActionPlant.nut, index: 0, star: 1, buffHp: 3 };
  await send(good);
  for (const bad of [{ ...good, buffHp: 9999 }, { ...good, star: 16 }, { ...good, id: -3 }, { id: 'nut' }, 'nut'])
    await send(bad as object);
  const { roomUserInfo, userRoundInfo } = await me.look();
  expect(userRoundInfo).toMatchObject([{ id: ActionPlant.nut, star: 1, more: { buffData: { hp: 3 } } }]);
  expect(roomUserInfo[me.key]!.sunshine).toBe(5);
});

test('a player who has no team for a talent is offered others, and that costs no reroll', async () => {
  const { player } = await localServer();
  const me = player('me');
  await me.login();
  const ask = (videoState: boolean, unfit: readonly number[] = []) =>
    me.ask('room/refreshArenaTalentV1', { videoState, unfit });
  const unfit = [...managers.keys()];
  const { arenaTalentList: first } = await ask(false);
  expect((await ask(false)).arenaTalentList).toEqual(first);
  for (const [rerolls, isReroll] of [false, true, true].entries()) {
    const { arenaTalentList: offer, arenaTalentRefreshCount } = await ask(isReroll, unfit);
    expect(new Set(offer.filter((id) => !unfit.includes(id))).size).toBe(4);
    expect(arenaTalentRefreshCount).toBe(rerolls);
    // Only the talents in `managers` can be unfit for a team: others that the client calls unfit stay in the offer.
    expect((await ask(false, offer)).arenaTalentList).toEqual(offer);
  }
});

test('a search can be given up until there is a room', async () => {
  const { me } = await roomWith('me');
  expect((await me.player.ask('room/cancelMatch', {})).error).not.toBe(SUCCESS);
  await me.player.ask('room/retireRaceV1', { roomId: me.roomId });
  await me.rank();
  await me.chooseTalent();
  expect(await me.search()).toBe(MATCH_UNFINISHED);
  expect((await me.player.ask('room/cancelMatch', {})).error).toBe(SUCCESS);
});

test('a player who reloads during the search has left it', async () => {
  const { clock, player } = await localServer();
  const me = new Guest(player('me'));
  await me.player.login();
  await me.chooseTalent();
  for (const seconds of [0, 3]) {
    clock.now += seconds * 1000;
    expect(await me.search()).toBe(MATCH_UNFINISHED);
  }
  clock.now += 2000;
  expect((await me.player.login()).data).toMatchObject({ battleState: serverBattleState.none });
  clock.now += 1000;
  expect((await me.player.ask('room/info', {})).error).toBe(ResCode.NO_ROOM_INFO);
});

test('a player who gives up gets the worst rank that is left, and strangers can’t look into the room', async () => {
  const { me, player } = await roomWith('me');
  const stranger = new Guest(player('other'));
  await stranger.player.login();
  stranger.roomId = me.roomId;
  expect((await stranger.look()).error).toBe(RoomCode.closed);
  expect(await me.rank()).toBeNull();
  await me.player.ask('room/retireRaceV1', { roomId: me.roomId });
  expect(await me.rank()).toMatchObject({ rankId: 6, addScore: 0 });
  expect((await me.player.ask('room/info', {})).error).toBe(ResCode.NO_ROOM_INFO);
});

/** A player who searches on a server that does nothing by itself. */
async function searching(talent = 1) {
  const server = new SilentServer(NOON);
  onTestFinished(() => server.end());
  const me: PlayerKey = ['1', 'me', '201'];
  const visit = <T>(work: (call: Call) => T): Promise<T> => server.game.visit(me, 'me', work);
  const guest = await visit((call) => {
    call.register();
    return guestOf(call, 'rooms', talent);
  });
  const { ranked } = server.store.rooms.searches;
  ranked.ask(guest, server.now);
  server.now += 6000;
  const askAgain = () => ranked.ask(guest, server.now);
  return { server, me, askAgain, ranked, visit };
}

/** The same player, seated in a room. */
async function seated(talent?: number) {
  const { askAgain, me, server, visit } = await searching(talent);
  askAgain();
  await server.settle();
  const roomId = server.store.roomStore.ids()[0]!;
  return {
    server,
    visit,
    seat: () => server.store.rooms.find(me, roomId)!.seat,
    say: (path: RequestPath, body: object): Promise<unknown> =>
      visit((call) => requests[path]!(call, { roomId, battleRoundList: [], ...body } as never)),
  };
}

test('a rival goes on buying for a silent player, whose late reports of a past round change nothing', async () => {
  const { say, seat, server } = await seated();
  await say('room/refreshShop', { roundId: 1, sunshine: 10 });
  while (seat().round < 2) await server.live(server.now + 5000, async () => {});
  const { row } = seat();
  expect(row.filter(Boolean).length).toBeGreaterThan(1);
  await expect(say('room/endPrepare', { roundId: 1 })).rejects.toThrow();
  await say('room/refreshShop', { roundId: 1, sunshine: 0 });
  expect(seat()).toMatchObject({ row, round: 2, step: Step.prepares });
});

test('a rival who goes on for a player doesn’t repeat the beginning of that preparation', async () => {
  const { say, seat, server } = await seated();
  // The sunflower has already brought its sunshine; what is left buys no plant.
  const battleRoundList = [{ id: ActionPlant.sunFlower, index: 0, star: 1 }];
  await say('room/refreshShop', { roundId: 1, sunshine: 2, battleRoundList });
  while (seat().round < 2) await server.live(server.now + 5000, async () => {});
  expect(seat().fought.row.flatMap((unit) => unit?.id ?? [])).toEqual([ActionPlant.sunFlower]);
});

test.each(['ranked', 'finals'] as const)(
  '%s: a ready player who falls silent keeps row and sunshine, and only the last skills are played',
  async (mode) => {
    const { say, server } = await seated();
    // The plant in this row grows before a fight when sunshine is left, and there is enough to buy others.
    const battleRoundList = [null, { id: ActionPlant.jtg, index: 1, star: 1 }];
    await say('room/refreshShop', { roundId: 1, isReady: true, sunshine: 9, battleRoundList });
    const { roomStore } = server.store;
    const room = roomStore.read(roomStore.ids()[0]!)!;
    const seats = room.seats.map((each) => ({ ...each, hasCome: true }));
    const { wants } = advance({ ...room, mode, seats }, room.until + MINUTE);
    const { fought } = playRound(wants!).seats[seats.findIndex(({ guest }) => guest.player)]!;
    expect(fought.row).toMatchObject([null, { id: ActionPlant.jtg, buffHp: 1 }, null, null, null]);
  },
);

/** The plan with which the player's seat goes into the round once its time is over, and the row that comes of it. */
function fieldedBy({ store }: SilentServer) {
  const room = store.roomStore.read(store.roomStore.ids()[0]!)!;
  const place = room.seats.findIndex(({ guest }) => guest.player);
  const wants = advance(room, room.until + MINUTE).wants!;
  return { plan: wants.seats[place]!, row: playRound(wants).seats[place]!.fought.row };
}

test('a rival who goes on for a player spends no more than this round can have brought', async () => {
  const { say, server } = await seated();
  const purseOf = async (sunshine: number) => {
    await say('room/refreshShop', { roundId: 1, sunshine });
    return fieldedBy(server).plan.sunshine;
  };
  expect(await purseOf(14)).toBe(14);
  expect(await purseOf(1000)).toBeLessThan(20);
});

test('a talent brings no more than it can have reached by this round, whatever the client reports', async () => {
  const summoner = await seated(TalentType.daZhaoHuanShi);
  const clientOtherData = { id: TalentType.daZhaoHuanShi, currentRoundId: 1e9, useCount: 0, triggerCount: 0 };
  await summoner.say('room/endPrepare', { roundId: 1, clientOtherData });
  expect(fieldedBy(summoner.server).plan.talent).toMatchObject({ round: 0 });

  const seller = await seated(TalentType.shuiGuoFanZi);
  const rowAfter = async (triggerCount: number) => {
    const save = { id: TalentType.shuiGuoFanZi, currentRoundId: 1, useCount: 0, triggerCount };
    await seller.say('room/useArenaTalentV1', { roundId: 1, clientOtherData: save });
    return fieldedBy(seller.server).row;
  };
  expect(await rowAfter(1e9)).toEqual(await rowAfter(4));
});

test('a row that was handed in can’t change any more, and its player can watch the fight', async () => {
  const { guests, me } = await roomWith('me', 'slow');
  const room = await me.look();
  await me.prepare(room);
  const handedIn = await me.look();
  expect(handedIn.roomUserInfo[me.key]).toMatchObject({ currentState: SeatState.fighting });
  await me.player.ask('room/refreshShop', { roomId: me.roomId, roundId: 1, sunshine: 9, battleRoundList: [] });
  expect((await me.look()).userRoundInfo).toEqual(handedIn.userRoundInfo);
  await guests[1]!.prepare(await guests[1]!.look());
  expect(await me.fight(1)).not.toBeNull();
});

test('a room that an earlier version has stored goes on where it was', async () => {
  const { server } = await seated();
  const { roomStore } = server.store;
  const { seats, ...room } = roomStore.read(roomStore.ids()[0]!)!;
  const { round: _, step: __, ...seat } = seats[0]!;
  const placed = async (phase: Phase, ready: number, asked: number, seen: number) => {
    const old = { ...room, phase, round: 2, seats: [{ ...seat, ready, asked, seen }] };
    await server.store.change(() => roomStore.write(old as never));
    const { round, step } = roomStore.read(room.id)!.seats[0]!;
    return [round, step];
  };
  expect(await placed(Phase.prepare, 1, 1, 1)).toEqual([2, Step.prepares]);
  expect(await placed(Phase.prepare, 2, 1, 1)).toEqual([2, Step.ready]);
  expect(await placed(Phase.fight, 2, 2, 1)).toEqual([2, Step.handedIn]);
  expect(await placed(Phase.fight, 2, 2, 2)).toEqual([3, Step.prepares]);
});

test('a room whose season ends goes on with the plants that it has lent, and a new season lends others', async () => {
  const { clock, me } = await roomWith('me');
  const lent = async (): Promise<number> => (await me.player.ask('pvp/homePageV1', {})).pvpCardTrialType;
  const school = await lent();
  const plants = serverTables.cardConfig.filter(({ type }) => type === school).slice(0, 2);
  clock.now = seasonAt(clock.now).end + 1000;
  const battleRoundList = plants.map(({ id }, index) => ({ id, index, star: 6 })) as never;
  await me.player.ask('room/refreshShop', { roomId: me.roomId, sunshine: 4, battleRoundList });
  expect((await me.look()).userRoundInfo.map((unit) => unit?.id)).toEqual(plants.map(({ id }) => id));
  expect(await lent()).toBe(school);
  await me.player.ask('room/retireRaceV1', { roomId: me.roomId });
  await me.rank();
  expect(await lent()).not.toBe(school);
});

test('a sacrifice costs its player lives, once a round', async () => {
  const { say, seat } = await seated(TalentType.xiShengZhe);
  const { lives } = seat();
  const talentIds = [TalentType.xiShengZhe];
  const tell = (useCount: number) => say('room/useArenaTalentV1', { talentIds, clientOtherData: { useCount } });
  await tell(0);
  expect(seat().lives).toBe(lives);
  await tell(1);
  await tell(1);
  expect(seat().lives).toBe(lives - 2);
});

test('a player who closes the page during the search gets no room', async () => {
  const { askAgain, server } = await searching();
  await server.settle();
  expect(server.store.roomStore.ids()).toHaveLength(0);
  askAgain();
  await server.settle();
  expect(server.store.roomStore.ids()).toHaveLength(1);
});

test.each([
  ['hasn’t paid yet pays at the end', 30, 0, 25],
  ['has paid already pays nothing more', 30, 5, 30],
  ['has too little pays what is there', 2, 0, 0],
])('a room costs stamina once: a player who %s', async (_who, stamina, paidAhead, left) => {
  const { say, seat, server, visit } = await seated();
  await visit(({ account }) => {
    account.physicalStrengthData.userPhysicalStrength = stamina;
    account.secrets.paidAhead = paidAhead;
  });
  await say('room/retireRaceV1', {});
  await server.settle();
  const has = await visit(({ account }) => account.physicalStrengthData.userPhysicalStrength);
  expect([seat().rank, has]).toEqual([6, left]);
});

test('a player who leaves before a fight isn’t told that it has failed', async () => {
  const { say, server } = await seated();
  await say('room/retireRaceV1', {});
  await server.settle();
  await expect(say('room/getMatchUserInfoV1', { roundId: 1 })).rejects.toMatchObject({ code: RoomCode.out });
});

test('the result of a room can be read after its season, but a video can’t improve it any more', async () => {
  const { say, server, visit } = await seated();
  await say('room/retireRaceV1', {});
  await server.settle();
  const { end, number } = seasonAt(server.now);
  server.now = end + 1000;
  const { pvpFailDailyAdNum, rankData } = (await say('room/getRoomRankV1', {})) as Told<'room/getRoomRankV1'>;
  expect(JSON.parse(Object.values(rankData!)[0]!)).toMatchObject({ rankId: 6 });
  expect(pvpFailDailyAdNum).toBeGreaterThan(0);
  await expect(say('room/getAdRewardV1', {})).rejects.toThrow();
  expect(await visit((call) => standingOf(call, 'rooms'))).toMatchObject({ season: number + 1, played: 0 });
});

test('a defeat that a video has undone costs no points in the list of rooms either', async () => {
  const { say, server, visit } = await seated();
  await visit((call) => void (standingOf(call, 'rooms').score = 900));
  await say('room/retireRaceV1', {});
  await server.settle();
  const points = async () =>
    ((await say('room/getUserRoomBattleRecordV1', {})) as Told<'room/getUserRoomBattleRecordV1'>).records[0]!.addScore;
  const lost = await points();
  await say('room/getAdRewardV1', {});
  expect([lost < 0, await points()]).toEqual([true, 0]);
});

test('a player who asks again while their room is being stored gets no second one', async () => {
  const { askAgain, me, ranked, server } = await searching();
  askAgain();
  const { rooms, roomStore } = server.store;
  await server.store.change(() => {
    rooms.carryOut(server.now);
    askAgain();
  });
  expect(roomStore.ids()).toHaveLength(1);
  server.now += 6000;
  askAgain();
  await server.store.change(() => rooms.carryOut(server.now));
  expect([roomStore.ids().length, ranked.since(me)]).toEqual([1, null]);
});
