import { MatchStatus } from '#src/network/messages/arena';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import {
  ReqCancelMatchC2S,
  ReqExcitingBattleListC2S,
  ReqLikeC2S,
  ReqMatchStatusC2S,
  ReqPlaybackDataC2S,
  ReqRetireRaceC2S,
  ReqRivalIsRetireRaceC2S,
  ReqSoloArenaBattleStopC2S,
  ReqSoloArenaEndPrepareC2S,
  ReqSoloArenaFightDataC2S,
  ReqSoloArenaMatchC2S,
  ReqSoloArenaMatchResultC2S,
  ReqSoloArenaPrepareC2S,
  ReqSoloArenaPrepareDataC2S,
  ReqSoloArenaSaveLineupC2S,
  ReqSoloArenaSaveSunshineC2S,
  ReqSoloArenaSaveTalentC2S,
  ReqSoloArenaStatusC2S,
} from '#src/network/proto/ProtoSoloArena';
import type { Call } from '../requests/Call';
import { reach, Step } from '../rooms/Room';
import { leaveFight, reportSunshine, rivalOf } from '../rooms/reports';
import { answering, type Telling, tell } from '../socket/answering';
import type { Command } from '../socket/commands';
import { tellMatchStatus, tellRival } from './announce';
import { report, reportLineup, reportTalent } from './reports';
import { challenger } from './search';
import { currentMatch, lastMatch, needMatch } from './Visit';
import { tellFightTo, tellPreparation, tellStatus } from './view';
import { like, list, watch } from './watching';

function matchStatus(call: Call): Telling {
  if (currentMatch(call)) return tellMatchStatus(MatchStatus.inMatch);
  const since = call.store.rooms.searches.arena.since(call.player);
  return since === null ? tellMatchStatus(MatchStatus.none) : tellMatchStatus(MatchStatus.searching, since);
}

const search = answering(ReqSoloArenaMatchC2S, (call, { team }) => {
  if (!currentMatch(call)) call.store.rooms.searches.arena.ask(challenger(call, team), call.now);
  return matchStatus(call);
});

const cancel = answering(ReqCancelMatchC2S, (call) => {
  call.store.rooms.searches.arena.cancel(call.player);
  return matchStatus(call);
});

const found = answering(ReqSoloArenaMatchResultC2S, (call) => {
  const { place, room } = needMatch(call);
  return tellRival(room, place);
});

const endPreparation = answering(ReqSoloArenaEndPrepareC2S, (call, { battleData, round }) =>
  report(call, round, (visit) => {
    if (battleData) {
      reportLineup(call, visit, battleData.battleLineup);
      reportSunshine(visit.seat, battleData.sunshine);
      reportTalent(visit, battleData.talentData);
    }
    reach(visit.seat, Step.handedIn);
  }),
);

const endFight = answering(ReqSoloArenaBattleStopC2S, (call, { id, round }) => {
  const visit = currentMatch(call);
  if (Number(visit?.room.id) === id) leaveFight(call, visit, round);
  return null;
});

const retire = answering(ReqRetireRaceC2S, (call) =>
  report(call, 0, ({ seat }) => {
    seat.leaves = true;
  }),
);

const hasRivalRetired = answering(ReqRivalIsRetireRaceC2S, (call, { id }) => {
  const visit = lastMatch(call);
  const isThis = Number(visit?.room.id) === id;
  const retireRace = isThis && visit!.room.seats[rivalOf(visit!.place)]!.leaves;
  return tell(ProtoEventType.ProtoSoloArenaResRivalIsRetireRaceS2C, { id, retireRace });
});

export const arenaCommands: Readonly<Record<number, Command>> = {
  [ReqSoloArenaMatchC2S.id]: search,
  [ReqSoloArenaMatchResultC2S.id]: found,
  [ReqSoloArenaStatusC2S.id]: answering(ReqSoloArenaStatusC2S, (call) => tellStatus(lastMatch(call))),
  [ReqSoloArenaPrepareDataC2S.id]: answering(ReqSoloArenaPrepareDataC2S, (call) => tellPreparation(needMatch(call))),
  [ReqSoloArenaSaveLineupC2S.id]: answering(ReqSoloArenaSaveLineupC2S, (call, { battleLineup, round }) =>
    report(call, round, (visit) => reportLineup(call, visit, battleLineup)),
  ),
  [ReqSoloArenaPrepareC2S.id]: answering(ReqSoloArenaPrepareC2S, (call, { round }) =>
    report(call, round, ({ seat }) => reach(seat, Step.ready)),
  ),
  [ReqSoloArenaEndPrepareC2S.id]: endPreparation,
  [ReqSoloArenaFightDataC2S.id]: answering(ReqSoloArenaFightDataC2S, (call) => tellFightTo(call, needMatch(call))),
  [ReqSoloArenaBattleStopC2S.id]: endFight,
  [ReqSoloArenaSaveSunshineC2S.id]: answering(ReqSoloArenaSaveSunshineC2S, (call, { round, sunshine }) =>
    report(call, round, ({ seat }) => reportSunshine(seat, sunshine)),
  ),
  [ReqSoloArenaSaveTalentC2S.id]: answering(ReqSoloArenaSaveTalentC2S, (call, { round, talentData }) =>
    report(call, round, (visit) => reportTalent(visit, talentData)),
  ),
  [ReqCancelMatchC2S.id]: cancel,
  [ReqExcitingBattleListC2S.id]: list,
  [ReqPlaybackDataC2S.id]: watch,
  [ReqLikeC2S.id]: like,
  [ReqMatchStatusC2S.id]: answering(ReqMatchStatusC2S, matchStatus),
  [ReqRetireRaceC2S.id]: retire,
  [ReqRivalIsRetireRaceC2S.id]: hasRivalRetired,
};
