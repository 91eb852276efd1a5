import { fromServer, toServer } from './classes';
import {
  BattleData,
  NoticeSoloArenaJoinBattle,
  ReqCancelMatch,
  ReqExcitingBattleList,
  ReqLike,
  ReqMatchStatus,
  ReqPlaybackData,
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
  ResExcitingBattleList,
  ResLike,
  ResMatchStatus,
  ResPlaybackData,
  ResRetireRace,
  ResRivalIsRetireRace,
  ResRivalRetireRace,
  ResSoloArenaFightData,
  ResSoloArenaMatchResult,
  ResSoloArenaPrepareData,
  ResSoloArenaStatus,
  SyncSoloArenaPrepare,
} from './messages';

export class ReqSoloArenaMatchC2S extends toServer(ReqSoloArenaMatch, 5, 1) {}
export class ReqSoloArenaMatchResultC2S extends toServer(ReqSoloArenaMatchResult, 5, 3) {}
export class ReqSoloArenaStatusC2S extends toServer(ReqSoloArenaStatus, 5, 4) {}
export class ReqSoloArenaPrepareDataC2S extends toServer(ReqSoloArenaPrepareData, 5, 5) {}
export class ReqSoloArenaSaveLineupC2S extends toServer(ReqSoloArenaSaveLineup, 5, 6) {}
export class ReqSoloArenaPrepareC2S extends toServer(ReqSoloArenaPrepare, 5, 7) {}
export class ReqSoloArenaEndPrepareC2S extends toServer(ReqSoloArenaEndPrepare, 5, 9) {
  override battleData = new BattleData();
}
export class ReqSoloArenaFightDataC2S extends toServer(ReqSoloArenaFightData, 5, 11) {}
export class ReqSoloArenaBattleStopC2S extends toServer(ReqSoloArenaBattleStop, 5, 12) {}
export class ReqSoloArenaSaveSunshineC2S extends toServer(ReqSoloArenaSaveSunshine, 5, 13) {}
export class ReqSoloArenaSaveTalentC2S extends toServer(ReqSoloArenaSaveTalent, 5, 14) {}
export class ReqCancelMatchC2S extends toServer(ReqCancelMatch, 5, 15) {}
export class ReqExcitingBattleListC2S extends toServer(ReqExcitingBattleList, 5, 17) {}
export class ReqPlaybackDataC2S extends toServer(ReqPlaybackData, 5, 18) {}
export class ReqLikeC2S extends toServer(ReqLike, 5, 19) {}
export class ReqMatchStatusC2S extends toServer(ReqMatchStatus, 5, 20) {}
export class ReqRetireRaceC2S extends toServer(ReqRetireRace, 5, 21) {}
export class ReqRivalIsRetireRaceC2S extends toServer(ReqRivalIsRetireRace, 5, 23) {}

export class ResSoloArenaMatchResultS2C extends fromServer(ResSoloArenaMatchResult) {}
export class ResSoloArenaStatusS2C extends fromServer(ResSoloArenaStatus) {}
export class ResSoloArenaPrepareDataS2C extends fromServer(ResSoloArenaPrepareData) {}
export class SyncSoloArenaPrepareS2C extends fromServer(SyncSoloArenaPrepare) {}
export class NoticeSoloArenaJoinBattleS2C extends fromServer(NoticeSoloArenaJoinBattle) {}
export class ResSoloArenaFightDataS2C extends fromServer(ResSoloArenaFightData) {}
export class ResMatchStatusS2C extends fromServer(ResMatchStatus) {}
export class ResExcitingBattleListS2C extends fromServer(ResExcitingBattleList) {}
export class ResPlaybackDataS2C extends fromServer(ResPlaybackData) {}
export class ResLikeS2C extends fromServer(ResLike) {}
export class ResRetireRaceS2C extends fromServer(ResRetireRace) {}
export class ResRivalRetireRaceS2C extends fromServer(ResRivalRetireRace) {}
export class ResRivalIsRetireRaceS2C extends fromServer(ResRivalIsRetireRace) {}
