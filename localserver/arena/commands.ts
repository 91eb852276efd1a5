import { MatchStatus } from '#src/network/messages/arena';
import { messageId } from '#src/network/proto/classes';
import {
  ReqCancelMatch,
  ReqMatchStatus,
  ReqRetireRace,
  ReqRivalIsRetireRace,
  ReqSoloArenaBattleStop,
  ReqSoloArenaEndPrepare,
  ReqSoloArenaFightData,
  ReqSoloArenaMatch,
  ReqSoloArenaMatchResult,
  ReqSoloArenaPrepare,
  ReqSoloArenaPrepareData,
  ReqSoloArenaSaveLineup,
  ReqSoloArenaSaveSunshine,
  ReqSoloArenaSaveTalent,
  ReqSoloArenaStatus,
  ResRivalIsRetireRace,
} from '#src/network/proto/messages';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import type { Call } from '../requests/Call';
import { Step } from '../rooms/Room';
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

const search = answering(ReqSoloArenaMatch, (call, { team }) => {
  if (!currentMatch(call)) call.store.rooms.searches.arena.ask(challenger(call, team), call.now);
  return matchStatus(call);
});

const cancel = answering(ReqCancelMatch, (call) => {
  call.store.rooms.searches.arena.cancel(call.player);
  return matchStatus(call);
});

const found = answering(ReqSoloArenaMatchResult, (call) => {
  const { place, room } = needMatch(call);
  return tellRival(room, place);
});

const endPreparation = answering(ReqSoloArenaEndPrepare, (call, { battleData, round }) =>
  report(call, round, (visit) => {
    if (battleData) {
      reportLineup(call, visit, battleData.battleLineup);
      reportSunshine(visit.seat, battleData.sunshine);
      reportTalent(visit, battleData.talentData);
    }
    visit.seat.step = Step.handedIn;
  }),
);

const endFight = answering(ReqSoloArenaBattleStop, (call, { id, round }) => {
  const visit = currentMatch(call);
  if (Number(visit?.room.id) === id) leaveFight(call, visit, round);
  return null;
});

const retire = answering(ReqRetireRace, (call) =>
  report(call, 0, ({ seat }) => {
    seat.leaves = true;
  }),
);

const hasRivalRetired = answering(ReqRivalIsRetireRace, (call, { id }) => {
  const visit = lastMatch(call);
  const isThis = Number(visit?.room.id) === id;
  const retireRace = isThis && visit!.room.seats[rivalOf(visit!.place)]!.leaves;
  return tell(ProtoEventType.ProtoSoloArenaResRivalIsRetireRaceS2C, ResRivalIsRetireRace, { id, retireRace });
});

/** By route. */
const routes: Readonly<Record<number, Command>> = {
  1: search,
  3: found,
  4: answering(ReqSoloArenaStatus, (call) => tellStatus(lastMatch(call))),
  5: answering(ReqSoloArenaPrepareData, (call) => tellPreparation(needMatch(call))),
  6: answering(ReqSoloArenaSaveLineup, (call, { battleLineup, round }) =>
    report(call, round, (visit) => reportLineup(call, visit, battleLineup)),
  ),
  7: answering(ReqSoloArenaPrepare, (call, { round }) =>
    report(call, round, ({ seat }) => {
      seat.step = Math.max(seat.step, Step.ready);
    }),
  ),
  9: endPreparation,
  11: answering(ReqSoloArenaFightData, (call) => tellFightTo(call, needMatch(call))),
  12: endFight,
  13: answering(ReqSoloArenaSaveSunshine, (call, { round, sunshine }) =>
    report(call, round, ({ seat }) => reportSunshine(seat, sunshine)),
  ),
  14: answering(ReqSoloArenaSaveTalent, (call, { round, talentData }) =>
    report(call, round, (visit) => reportTalent(visit, talentData)),
  ),
  15: cancel,
  17: list,
  18: watch,
  19: like,
  20: answering(ReqMatchStatus, matchStatus),
  21: retire,
  23: hasRivalRetired,
};

export const arenaCommands = Object.entries(routes).map(
  ([route, command]) => [messageId(5, Number(route)), command] as const,
);
