import { fromServer, toServer } from './classes';
import {
  EndPrepare,
  Join,
  NoticeOpen,
  NoticeQualifier,
  NoticeStopRank,
  PlaybackPrepareData,
  Prepare,
  Quit,
  ReceiveQualifier,
  ReceiveStopRank,
  ReqBattleStop,
  ReqFightData,
  ReqPlayback,
  ReqPrepareData,
  ReqScheduleData,
  ResData,
  ResFightData,
  ResPrepareData,
  ResResult,
  ResScheduleData,
  Running,
  SaveLineup,
  StopPlayback,
  Suspend,
  SyncBattleLineup,
  SyncPrepare,
  SyncStatus,
} from './messages';

export class JoinC2S extends toServer(Join, 4, 2) {}
export class QuitC2S extends toServer(Quit, 4, 5) {}
export class EndPrepareC2S extends toServer(EndPrepare, 4, 6) {}
export class ReqPlaybackC2S extends toServer(ReqPlayback, 4, 7) {}
export class ReqFightDataC2S extends toServer(ReqFightData, 4, 8) {}
export class ReqBattleStopC2S extends toServer(ReqBattleStop, 4, 9) {}
export class ReceiveStopRankC2S extends toServer(ReceiveStopRank, 4, 12) {}
export class ReqPrepareDataC2S extends toServer(ReqPrepareData, 4, 13) {}
export class SaveLineupC2S extends toServer(SaveLineup, 4, 14) {}
export class StopPlaybackC2S extends toServer(StopPlayback, 4, 17) {}
export class ReqScheduleDataC2S extends toServer(ReqScheduleData, 4, 18) {}
export class SuspendC2S extends toServer(Suspend, 4, 21) {}
export class RunningC2S extends toServer(Running, 4, 22) {}
export class PrepareC2S extends toServer(Prepare, 4, 23) {}
export class ReceiveQualifierC2S extends toServer(ReceiveQualifier, 4, 24) {}

export class NoticeOpenS2C extends fromServer(NoticeOpen) {}
export class ResDataS2C extends fromServer(ResData) {}
export class ResResultS2C extends fromServer(ResResult) {}
export class ResFightDataS2C extends fromServer(ResFightData) {}
export class NoticeQualifierS2C extends fromServer(NoticeQualifier) {}
export class NoticeStopRankS2C extends fromServer(NoticeStopRank) {}
export class ResPrepareDataS2C extends fromServer(ResPrepareData) {}
export class SyncStatusS2C extends fromServer(SyncStatus) {}
export class PlaybackPrepareDataS2C extends fromServer(PlaybackPrepareData) {}
export class ResScheduleDataS2C extends fromServer(ResScheduleData) {}
export class SyncBattleLineupS2C extends fromServer(SyncBattleLineup) {}
export class SyncPrepareS2C extends fromServer(SyncPrepare) {}
