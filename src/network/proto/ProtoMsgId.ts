import type { ServerMessage } from './classes';
import * as ProtoAccount from './ProtoAccount';
import * as ProtoChampionships from './ProtoChampionships';
import * as ProtoChat from './ProtoChat';
import { ProtoEventType } from './ProtoEventType';
import * as ProtoSoloArena from './ProtoSoloArena';

/** What reads and writes each server message, by the message's id. */
export const ProtoMsgId = {
  [ProtoEventType.ProtoAccountLoginResultS2C]: ProtoAccount.LoginResultS2C,
  [ProtoEventType.ProtoChatResMsgS2C]: ProtoChat.ResMsgS2C,
  [ProtoEventType.ProtoChatNoticeS2C]: ProtoChat.NoticeS2C,
  [ProtoEventType.ProtoChatReqCheckTextS2C]: ProtoChat.ReqCheckTextS2C,
  [ProtoEventType.ProtoChampionshipsNoticeOpenS2C]: ProtoChampionships.NoticeOpenS2C,
  [ProtoEventType.ProtoChampionshipsResDataS2C]: ProtoChampionships.ResDataS2C,
  [ProtoEventType.ProtoChampionshipsResResultS2C]: ProtoChampionships.ResResultS2C,
  [ProtoEventType.ProtoChampionshipsResFightDataS2C]: ProtoChampionships.ResFightDataS2C,
  [ProtoEventType.ProtoChampionshipsNoticeQualifierS2C]: ProtoChampionships.NoticeQualifierS2C,
  [ProtoEventType.ProtoChampionshipsNoticeStopRankS2C]: ProtoChampionships.NoticeStopRankS2C,
  [ProtoEventType.ProtoChampionshipsResPrepareDataS2C]: ProtoChampionships.ResPrepareDataS2C,
  [ProtoEventType.ProtoChampionshipsSyncStatusS2C]: ProtoChampionships.SyncStatusS2C,
  [ProtoEventType.ProtoChampionshipsPlaybackPrepareDataS2C]: ProtoChampionships.PlaybackPrepareDataS2C,
  [ProtoEventType.ProtoChampionshipsResScheduleDataS2C]: ProtoChampionships.ResScheduleDataS2C,
  [ProtoEventType.ProtoChampionshipsSyncBattleLineupS2C]: ProtoChampionships.SyncBattleLineupS2C,
  [ProtoEventType.ProtoChampionshipsSyncPrepareS2C]: ProtoChampionships.SyncPrepareS2C,
  [ProtoEventType.ProtoSoloArenaResSoloArenaMatchResultS2C]: ProtoSoloArena.ResSoloArenaMatchResultS2C,
  [ProtoEventType.ProtoSoloArenaResSoloArenaStatusS2C]: ProtoSoloArena.ResSoloArenaStatusS2C,
  [ProtoEventType.ProtoSoloArenaResSoloArenaPrepareDataS2C]: ProtoSoloArena.ResSoloArenaPrepareDataS2C,
  [ProtoEventType.ProtoSoloArenaSyncSoloArenaPrepareS2C]: ProtoSoloArena.SyncSoloArenaPrepareS2C,
  [ProtoEventType.ProtoSoloArenaNoticeSoloArenaJoinBattleS2C]: ProtoSoloArena.NoticeSoloArenaJoinBattleS2C,
  [ProtoEventType.ProtoSoloArenaResSoloArenaFightDataS2C]: ProtoSoloArena.ResSoloArenaFightDataS2C,
  [ProtoEventType.ProtoSoloArenaResMatchStatusS2C]: ProtoSoloArena.ResMatchStatusS2C,
  [ProtoEventType.ProtoSoloArenaResExcitingBattleListS2C]: ProtoSoloArena.ResExcitingBattleListS2C,
  [ProtoEventType.ProtoSoloArenaResPlaybackDataS2C]: ProtoSoloArena.ResPlaybackDataS2C,
  [ProtoEventType.ProtoSoloArenaResLikeS2C]: ProtoSoloArena.ResLikeS2C,
  [ProtoEventType.ProtoSoloArenaResRetireRaceS2C]: ProtoSoloArena.ResRetireRaceS2C,
  [ProtoEventType.ProtoSoloArenaResRivalRetireRaceS2C]: ProtoSoloArena.ResRivalRetireRaceS2C,
  [ProtoEventType.ProtoSoloArenaResRivalIsRetireRaceS2C]: ProtoSoloArena.ResRivalIsRetireRaceS2C,
} satisfies Record<ProtoEventType, ServerMessage>;
