import { trialSettings } from '#content/modes/tournament';
import { PeakFightDataType } from '#src/network/messages/tournament';
import {
  EndPrepareC2S,
  JoinC2S,
  PrepareC2S,
  QuitC2S,
  ReceiveQualifierC2S,
  ReceiveStopRankC2S,
  ReqBattleStopC2S,
  ReqFightDataC2S,
  ReqPlaybackC2S,
  ReqPrepareDataC2S,
  ReqScheduleDataC2S,
  RunningC2S,
  SaveLineupC2S,
  StopPlaybackC2S,
  SuspendC2S,
} from '#src/network/proto/ProtoChampionships';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import type { Call } from '../requests/Call';
import { reach, Step } from '../rooms/Room';
import { leaveFight, reportRow, reportSunshine, reportTo, type Visit, visitOf } from '../rooms/reports';
import { tellSides } from '../rooms/told';
import { answering, type Telling, tell } from '../socket/answering';
import type { Command } from '../socket/commands';
import type { Session } from '../socket/Session';
import { notThere, read } from '../socket/SocketRefusal';
import type { SocketServer } from '../socket/SocketServer';
import { weekOf } from './finals';
import { tellRecord } from './records';
import { SUNDAY } from './rules';
import { lastTournament, Scene } from './scene';
import { Watcher } from './Watcher';

const send = (session: Session, { data, event }: Telling): void => session.send(event, data);

// The hall

const join: Command = ({ hall }, session) => {
  const scene = hall.scene();
  scene.store.tournament.wake();
  send(session, hall.of(session).joinHall(scene));
};

const quit: Command = ({ hall }, session) => {
  hall.of(session).isInHall = false;
};

/** Sends the matches of the last three rounds of the newest tournament that is over. */
function schedule({ hall }: SocketServer, session: Session): void {
  const { now, store } = hall.scene();
  store.tournament.wake();
  const week = lastTournament(store);
  const scene = week && new Scene(store, now, week);
  const matches = week?.matches.filter(({ rounds }) => rounds >= SUNDAY) ?? [];
  const battleInfoList = matches.map((match) => scene!.tellMatch(match));
  send(session, tell(ProtoEventType.ProtoChampionshipsResScheduleDataS2C, { battleInfoList }));
}

// Matches of others

/** Finds a match by its id, in the week that it belongs to. */
function find({ hall }: SocketServer, id: number) {
  const { now, store } = hall.scene();
  const week = store.tournaments.week(weekOf(id));
  const match = week?.matches.find((each) => each.id === id) ?? notThere();
  return { match, scene: new Scene(store, now, week!) };
}

const watch: Command = (server, session, data) => {
  const { match } = find(server, read(ReqPlaybackC2S, data).id);
  server.hall.of(session).watcher = new Watcher(match.id);
};

const stopWatching: Command = ({ hall }, session) => {
  hall.of(session).watcher = null;
};

const fight: Command = (server, session, data) => {
  const { id, round, type } = read(ReqFightDataC2S, data);
  const { match, scene } = find(server, id);
  if (type === PeakFightDataType.watchBattle) server.hall.of(session).watcher?.begins(scene.now);
  if (type === PeakFightDataType.replay && !scene.isOver(match)) notThere();
  send(session, tellRecord(scene, match, round, type, session));
};

// The player's own match

const visit = (call: Call): Visit | null => visitOf(call, 'finals');

/** With any report, the player counts as having come to the match. */
const report = (call: Call, round = 0, work: (visit: Visit) => void = () => {}): null =>
  reportTo(call, visit(call), round, (own) => {
    own.seat.hasCome = true;
    work(own);
  });

const reportLineup = (call: Call, own: Visit, text: string): void =>
  reportRow(call, own, text, own.seat.round + trialSettings.rounds);

const preparation = answering(ReqPrepareDataC2S, (call) => {
  const own = visit(call);
  if (!own) return null;
  const { row, sunshine } = own.seat;
  if (!own.seat.hasCome) report(call);
  return tell(ProtoEventType.ProtoChampionshipsResPrepareDataS2C, {
    ...tellSides(own),
    battleLineup: JSON.stringify(row),
    sunshine,
  });
});

/** Called when a player has seen a fight, either of a match that they watch or of their own. */
const seen: Command = async (server, session, data) => {
  const { id, round } = read(ReqBattleStopC2S, data);
  const { watcher } = server.hall.of(session);
  if (watcher?.match === id) watcher.ends();
  else await server.visit(session, (call) => leaveFight(call, visit(call), round));
};

// A page that stays open over Sunday night may confirm only then what it was told before: that isn't this week's news.
const receive = answering(ReceiveStopRankC2S, ({ player, store }) => {
  const week = store.tournaments.current();
  if (week?.out.length) store.tournaments.receive(week.number, player);
  return null;
});

const receiveQualifier = answering(ReceiveQualifierC2S, ({ player, store }) => {
  const week = store.tournaments.current();
  if (week?.matches.length) store.tournaments.noteQualified(week.number, player);
  return null;
});

/** What these commands change is told to the players concerned at once. */
const commands: Readonly<Record<number, Command>> = {
  [JoinC2S.id]: join,
  [QuitC2S.id]: quit,
  [EndPrepareC2S.id]: answering(EndPrepareC2S, (call, { battleLineup, round }) =>
    report(call, round, (own) => {
      reportLineup(call, own, battleLineup);
      reach(own.seat, Step.handedIn);
    }),
  ),
  [ReqPlaybackC2S.id]: watch,
  [ReqFightDataC2S.id]: fight,
  [ReqBattleStopC2S.id]: seen,
  [ReceiveStopRankC2S.id]: receive,
  [ReqPrepareDataC2S.id]: preparation,
  [SaveLineupC2S.id]: answering(SaveLineupC2S, (call, { battleLineup, round, sunshine }) =>
    report(call, round, (own) => {
      reportLineup(call, own, battleLineup);
      // Pages of older versions don't send the sunshine, which then counts as 0.
      reportSunshine(own.seat, sunshine);
    }),
  ),
  [StopPlaybackC2S.id]: stopWatching,
  [ReqScheduleDataC2S.id]: schedule,
  // Ignored: a player who is silent counts as away, whether the client says so or not.
  [SuspendC2S.id]: () => {},
  [RunningC2S.id]: ({ hall }, session) => send(session, hall.of(session).comeBack(hall.scene())),
  [PrepareC2S.id]: answering(PrepareC2S, (call, { round }) =>
    report(call, round, ({ seat }) => reach(seat, Step.ready)),
  ),
  [ReceiveQualifierC2S.id]: receiveQualifier,
};

export const tournamentCommands: Readonly<Record<number, Command>> = Object.fromEntries(
  Object.entries(commands).map(([id, command]): [string, Command] => [
    id,
    async (server, session, data) => {
      await command(server, session, data);
      server.tellHall(session);
    },
  ]),
);
