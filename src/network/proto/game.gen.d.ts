// Made from game.proto by `npm run proto`.
import type { Fields, Writer } from './codec';

/** Every binary frame holds one of these. */
export class ExternalMessage {
  constructor(fields?: Fields<ExternalMessage>);
  /** 0 is the heartbeat; a runtime may refuse an empty frame, so a 0 is written as well. */
  cmdCode: number | null;
  protocolSwitch: number;
  /** The message's id, (command << 16) + route; 0 for a frame without a message. */
  cmdMerge: number | null;
  /** 0, or why the server refuses. */
  responseStatus: number;
  validMsg: string;
  /** The message itself. */
  data: Uint8Array;
  static encode(message: Fields<ExternalMessage>): Writer;
  static decode(bytes: Uint8Array): ExternalMessage;
}

/** A player's account. */
export class Player {
  constructor(fields?: Fields<Player>);
  gameId: number;
  openId: string;
  serverId: number;
  static encode(message: Fields<Player>): Writer;
  static decode(bytes: Uint8Array): Player;
}

/** A player as others see them. */
export class PlayerInfo {
  constructor(fields?: Fields<PlayerInfo>);
  /** The one that the socket login gives. */
  userId: string;
  avatar: string;
  name: string;
  headBox: number;
  static encode(message: Fields<PlayerInfo>): Writer;
  static decode(bytes: Uint8Array): PlayerInfo;
}

export class Login {
  constructor(fields?: Fields<Login>);
  player: Player | null;
  /** The same player's account at the channel. */
  channelPlayer: Player | null;
  static encode(message: Fields<Login>): Writer;
  static decode(bytes: Uint8Array): Login;
}

export class LoginResult {
  constructor(fields?: Fields<LoginResult>);
  userId: string;
  static encode(message: Fields<LoginResult>): Writer;
  static decode(bytes: Uint8Array): LoginResult;
}

export class ReqMsg {
  constructor(fields?: Fields<ReqMsg>);
  /** Whom a private message is for, their user id in place of the open id; otherwise only the sender's server. */
  player: Player | null;
  /** 1 text, 2 emoji. */
  msgType: number;
  /** 1 private, 2 the peak tournament's room, 3 over a watched fight. */
  chatType: number;
  /** The text, or the emoji's id. */
  content: string;
  /** The watched fight. */
  otherId: number;
  static encode(message: Fields<ReqMsg>): Writer;
  static decode(bytes: Uint8Array): ReqMsg;
}

export class ResMsg {
  constructor(fields?: Fields<ResMsg>);
  player: Player | null;
  /** The sender. */
  playerInfo: PlayerInfo | null;
  time: number;
  /** 1 text, 2 emoji. */
  msgType: number;
  /** 1 private, 2 the peak tournament's room, 3 over a watched fight. */
  chatType: number;
  /** The text, or the emoji's id. */
  content: string;
  /** The watched fight. */
  otherId: number;
  static encode(message: Fields<ResMsg>): Writer;
  static decode(bytes: Uint8Array): ResMsg;
}

/** Scrolls over the screen. */
export class Notice {
  constructor(fields?: Fields<Notice>);
  /** 1 marquee, 2 system notice. */
  type: number;
  /** Marquee: the row of the notice table whose template is shown. */
  msgId: number;
  /** System notice: the text. */
  content: string;
  /** Marquee: what the template is filled with. */
  params: string[];
  static encode(message: Fields<Notice>): Writer;
  static decode(bytes: Uint8Array): Notice;
}

export class ResCheckText {
  constructor(fields?: Fields<ResCheckText>);
  texts: string[];
  static encode(message: Fields<ResCheckText>): Writer;
  static decode(bytes: Uint8Array): ResCheckText;
}

export class ReqCheckText {
  constructor(fields?: Fields<ReqCheckText>);
  /** As they were sent; empty where the old text stays. */
  texts: string[];
  static encode(message: Fields<ReqCheckText>): Writer;
  static decode(bytes: Uint8Array): ReqCheckText;
}

export class BattleInfo {
  constructor(fields?: Fields<BattleInfo>);
  id: number;
  /** The fight within the match. */
  round: number;
  /** The knockout stage, 0 (64 players) to 6 (final). */
  rounds: number;
  status: number;
  /** 0 undecided, 1 left won, else right won. */
  result: number;
  leftPlayer: PlayerInfo | null;
  rightPlayer: PlayerInfo | null;
  battleResultList: number[];
  static encode(message: Fields<BattleInfo>): Writer;
  static decode(bytes: Uint8Array): BattleInfo;
}

/** Enters the hall; `ResData` follows. */
export class Join {
  constructor(fields?: Fields<Join>);
  static encode(message: Fields<Join>): Writer;
  static decode(bytes: Uint8Array): Join;
}

export class Quit {
  constructor(fields?: Fields<Quit>);
  static encode(message: Fields<Quit>): Writer;
  static decode(bytes: Uint8Array): Quit;
}

export class EndPrepare {
  constructor(fields?: Fields<EndPrepare>);
  battleLineup: string;
  /** That it is meant for; 0 for the one that goes on. */
  round: number;
  static encode(message: Fields<EndPrepare>): Writer;
  static decode(bytes: Uint8Array): EndPrepare;
}

export class ReqPlayback {
  constructor(fields?: Fields<ReqPlayback>);
  id: number;
  static encode(message: Fields<ReqPlayback>): Writer;
  static decode(bytes: Uint8Array): ReqPlayback;
}

export class ReqFightData {
  constructor(fields?: Fields<ReqFightData>);
  /** 1 the player's own fight, 2 a watched one, 3 a replay. */
  type: number;
  id: number;
  round: number;
  static encode(message: Fields<ReqFightData>): Writer;
  static decode(bytes: Uint8Array): ReqFightData;
}

/** The client has shown the fight to its end. */
export class ReqBattleStop {
  constructor(fields?: Fields<ReqBattleStop>);
  id: number;
  round: number;
  static encode(message: Fields<ReqBattleStop>): Writer;
  static decode(bytes: Uint8Array): ReqBattleStop;
}

/** The player has seen their final rank. */
export class ReceiveStopRank {
  constructor(fields?: Fields<ReceiveStopRank>);
  static encode(message: Fields<ReceiveStopRank>): Writer;
  static decode(bytes: Uint8Array): ReceiveStopRank;
}

/** The player has seen that they are one of the last 64. */
export class ReceiveQualifier {
  constructor(fields?: Fields<ReceiveQualifier>);
  static encode(message: Fields<ReceiveQualifier>): Writer;
  static decode(bytes: Uint8Array): ReceiveQualifier;
}

export class ReqPrepareData {
  constructor(fields?: Fields<ReqPrepareData>);
  static encode(message: Fields<ReqPrepareData>): Writer;
  static decode(bytes: Uint8Array): ReqPrepareData;
}

export class SaveLineup {
  constructor(fields?: Fields<SaveLineup>);
  battleLineup: string;
  round: number;
  /** Still to be spent. */
  sunshine: number;
  static encode(message: Fields<SaveLineup>): Writer;
  static decode(bytes: Uint8Array): SaveLineup;
}

export class StopPlayback {
  constructor(fields?: Fields<StopPlayback>);
  id: number;
  static encode(message: Fields<StopPlayback>): Writer;
  static decode(bytes: Uint8Array): StopPlayback;
}

export class ReqScheduleData {
  constructor(fields?: Fields<ReqScheduleData>);
  static encode(message: Fields<ReqScheduleData>): Writer;
  static decode(bytes: Uint8Array): ReqScheduleData;
}

/** The game went to the background during a match. */
export class Suspend {
  constructor(fields?: Fields<Suspend>);
  static encode(message: Fields<Suspend>): Writer;
  static decode(bytes: Uint8Array): Suspend;
}

export class Running {
  constructor(fields?: Fields<Running>);
  static encode(message: Fields<Running>): Writer;
  static decode(bytes: Uint8Array): Running;
}

/** The player is ready before the time is up. */
export class Prepare {
  constructor(fields?: Fields<Prepare>);
  round: number;
  static encode(message: Fields<Prepare>): Writer;
  static decode(bytes: Uint8Array): Prepare;
}

export class NoticeOpen {
  constructor(fields?: Fields<NoticeOpen>);
  /** The knockout stage. */
  rounds: number;
  /** 1 preliminary, 2 break, 3 round of 64, 4 knockout, 5 ended, 99 not open on this server. */
  status: number;
  static encode(message: Fields<NoticeOpen>): Writer;
  static decode(bytes: Uint8Array): NoticeOpen;
}

export class ResData {
  constructor(fields?: Fields<ResData>);
  isCompetitor: boolean;
  /** The knockout stage. */
  rounds: number;
  /** As in `NoticeOpen`. */
  status: number;
  /** Of the next round, or 0. */
  startTime: number;
  battleInfoList: BattleInfo[];
  static encode(message: Fields<ResData>): Writer;
  static decode(bytes: Uint8Array): ResData;
}

export class ResResult {
  constructor(fields?: Fields<ResResult>);
  id: number;
  result: number;
  status: number;
  static encode(message: Fields<ResResult>): Writer;
  static decode(bytes: Uint8Array): ResResult;
}

export class ResFightData {
  constructor(fields?: Fields<ResFightData>);
  id: number;
  round: number;
  /** As asked for. */
  type: number;
  /** JSON of the server's fight record; empty when there is nothing left to show. */
  fightData: string;
  static encode(message: Fields<ResFightData>): Writer;
  static decode(bytes: Uint8Array): ResFightData;
}

/** The round of 64 begins. */
export class NoticeQualifier {
  constructor(fields?: Fields<NoticeQualifier>);
  static encode(message: Fields<NoticeQualifier>): Writer;
  static decode(bytes: Uint8Array): NoticeQualifier;
}

export class NoticeStopRank {
  constructor(fields?: Fields<NoticeStopRank>);
  /** 1 is the champion; 0 means no rank. */
  ranking: number;
  static encode(message: Fields<NoticeStopRank>): Writer;
  static decode(bytes: Uint8Array): NoticeStopRank;
}

export class ResPrepareData {
  constructor(fields?: Fields<ResPrepareData>);
  rivalInfo: PlayerInfo | null;
  /** Lives left. */
  hp: number;
  rivalHp: number;
  isLeft: boolean;
  prepare: boolean;
  rivalPrepare: boolean;
  battleLineup: string;
  /** The row is on its way into the fight. */
  handedIn: boolean;
  /** It has heard that the preparation begins; unset by servers that don't know. */
  begun: boolean | null;
  /** Unset by servers that leave it to the table of the rounds. */
  sunshine: number | null;
  /** JSON of what the row has gathered for the ghosts of the shop. */
  otherData: string;
  static encode(message: Fields<ResPrepareData>): Writer;
  static decode(bytes: Uint8Array): ResPrepareData;
}

export class SyncStatus {
  constructor(fields?: Fields<SyncStatus>);
  id: number;
  /** The knockout stage. */
  rounds: number;
  /** The fight within the match. */
  round: number;
  /** Of the phase; while waiting, of the next round. */
  startTime: number;
  stopTime: number;
  /** 0 waiting, 1 preparation, 2 fight, 3 over. */
  status: number;
  /** When over: the player's result, or 0. */
  result: number;
  /** The end of the whole match, which also identifies it. */
  allStopTime: number;
  /** The player returns to a running match. */
  isBack: boolean;
  static encode(message: Fields<SyncStatus>): Writer;
  static decode(bytes: Uint8Array): SyncStatus;
}

export class PlaybackPrepareData {
  constructor(fields?: Fields<PlaybackPrepareData>);
  id: number;
  round: number;
  /** Lives left. */
  leftHp: number;
  rightHp: number;
  stopTime: number;
  leftBattleLineup: string;
  rightBattleLineup: string;
  leftPrepare: boolean;
  rightPrepare: boolean;
  static encode(message: Fields<PlaybackPrepareData>): Writer;
  static decode(bytes: Uint8Array): PlaybackPrepareData;
}

export class ResScheduleData {
  constructor(fields?: Fields<ResScheduleData>);
  battleInfoList: BattleInfo[];
  static encode(message: Fields<ResScheduleData>): Writer;
  static decode(bytes: Uint8Array): ResScheduleData;
}

/** Of a watched match. */
export class SyncBattleLineup {
  constructor(fields?: Fields<SyncBattleLineup>);
  id: number;
  round: number;
  leftBattleLineup: string;
  rightBattleLineup: string;
  static encode(message: Fields<SyncBattleLineup>): Writer;
  static decode(bytes: Uint8Array): SyncBattleLineup;
}

export class SyncPrepare {
  constructor(fields?: Fields<SyncPrepare>);
  id: number;
  round: number;
  isLeft: boolean;
  userId: string;
  prepare: boolean;
  static encode(message: Fields<SyncPrepare>): Writer;
  static decode(bytes: Uint8Array): SyncPrepare;
}

/** The player's side of a preparation. */
export class BattleData {
  constructor(fields?: Fields<BattleData>);
  sunshine: number;
  /** JSON of the chosen battle talent; unset without one. */
  talentData: string;
  battleLineup: string;
  static encode(message: Fields<BattleData>): Writer;
  static decode(bytes: Uint8Array): BattleData;
}

export class SelectTalent {
  constructor(fields?: Fields<SelectTalent>);
  id: number;
  lv: number;
  static encode(message: Fields<SelectTalent>): Writer;
  static decode(bytes: Uint8Array): SelectTalent;
}

export class ExcitingBattleInfo {
  constructor(fields?: Fields<ExcitingBattleInfo>);
  id: number;
  /** Its last one. */
  round: number;
  likes: number;
  leftGroupId: number;
  rightGroupId: number;
  /** Divisions, here counted from 0. */
  leftSectionId: number;
  rightSectionId: number;
  leftPlayer: PlayerInfo | null;
  rightPlayer: PlayerInfo | null;
  static encode(message: Fields<ExcitingBattleInfo>): Writer;
  static decode(bytes: Uint8Array): ExcitingBattleInfo;
}

export class ReqSoloArenaMatch {
  constructor(fields?: Fields<ReqSoloArenaMatch>);
  team: number;
  static encode(message: Fields<ReqSoloArenaMatch>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaMatch;
}

export class ReqSoloArenaMatchResult {
  constructor(fields?: Fields<ReqSoloArenaMatchResult>);
  static encode(message: Fields<ReqSoloArenaMatchResult>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaMatchResult;
}

export class ReqSoloArenaStatus {
  constructor(fields?: Fields<ReqSoloArenaStatus>);
  /** 0 asks for the player's current battle. */
  id: number;
  static encode(message: Fields<ReqSoloArenaStatus>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaStatus;
}

export class ReqSoloArenaPrepareData {
  constructor(fields?: Fields<ReqSoloArenaPrepareData>);
  static encode(message: Fields<ReqSoloArenaPrepareData>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaPrepareData;
}

export class ReqSoloArenaSaveLineup {
  constructor(fields?: Fields<ReqSoloArenaSaveLineup>);
  battleLineup: string;
  round: number;
  static encode(message: Fields<ReqSoloArenaSaveLineup>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaSaveLineup;
}

export class ReqSoloArenaPrepare {
  constructor(fields?: Fields<ReqSoloArenaPrepare>);
  round: number;
  static encode(message: Fields<ReqSoloArenaPrepare>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaPrepare;
}

export class ReqSoloArenaEndPrepare {
  constructor(fields?: Fields<ReqSoloArenaEndPrepare>);
  battleData: BattleData | null;
  round: number;
  static encode(message: Fields<ReqSoloArenaEndPrepare>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaEndPrepare;
}

export class ReqSoloArenaFightData {
  constructor(fields?: Fields<ReqSoloArenaFightData>);
  static encode(message: Fields<ReqSoloArenaFightData>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaFightData;
}

/** The client has shown the fight to its end. */
export class ReqSoloArenaBattleStop {
  constructor(fields?: Fields<ReqSoloArenaBattleStop>);
  id: number;
  round: number;
  static encode(message: Fields<ReqSoloArenaBattleStop>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaBattleStop;
}

export class ReqSoloArenaSaveSunshine {
  constructor(fields?: Fields<ReqSoloArenaSaveSunshine>);
  sunshine: number;
  round: number;
  static encode(message: Fields<ReqSoloArenaSaveSunshine>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaSaveSunshine;
}

export class ReqSoloArenaSaveTalent {
  constructor(fields?: Fields<ReqSoloArenaSaveTalent>);
  talentData: string;
  round: number;
  static encode(message: Fields<ReqSoloArenaSaveTalent>): Writer;
  static decode(bytes: Uint8Array): ReqSoloArenaSaveTalent;
}

export class ReqCancelMatch {
  constructor(fields?: Fields<ReqCancelMatch>);
  static encode(message: Fields<ReqCancelMatch>): Writer;
  static decode(bytes: Uint8Array): ReqCancelMatch;
}

export class ReqExcitingBattleList {
  constructor(fields?: Fields<ReqExcitingBattleList>);
  static encode(message: Fields<ReqExcitingBattleList>): Writer;
  static decode(bytes: Uint8Array): ReqExcitingBattleList;
}

export class ReqPlaybackData {
  constructor(fields?: Fields<ReqPlaybackData>);
  id: number;
  round: number;
  static encode(message: Fields<ReqPlaybackData>): Writer;
  static decode(bytes: Uint8Array): ReqPlaybackData;
}

export class ReqLike {
  constructor(fields?: Fields<ReqLike>);
  id: number;
  static encode(message: Fields<ReqLike>): Writer;
  static decode(bytes: Uint8Array): ReqLike;
}

export class ReqMatchStatus {
  constructor(fields?: Fields<ReqMatchStatus>);
  static encode(message: Fields<ReqMatchStatus>): Writer;
  static decode(bytes: Uint8Array): ReqMatchStatus;
}

export class ReqRetireRace {
  constructor(fields?: Fields<ReqRetireRace>);
  static encode(message: Fields<ReqRetireRace>): Writer;
  static decode(bytes: Uint8Array): ReqRetireRace;
}

export class ReqRivalIsRetireRace {
  constructor(fields?: Fields<ReqRivalIsRetireRace>);
  id: number;
  static encode(message: Fields<ReqRivalIsRetireRace>): Writer;
  static decode(bytes: Uint8Array): ReqRivalIsRetireRace;
}

export class ResSoloArenaMatchResult {
  constructor(fields?: Fields<ResSoloArenaMatchResult>);
  id: number;
  rivalInfo: PlayerInfo | null;
  /** The rival's. */
  score: number;
  sectionId: number;
  rivalBattleLineup: string;
  rivalPassPayState: number;
  static encode(message: Fields<ResSoloArenaMatchResult>): Writer;
  static decode(bytes: Uint8Array): ResSoloArenaMatchResult;
}

export class ResSoloArenaStatus {
  constructor(fields?: Fields<ResSoloArenaStatus>);
  id: number;
  /** 0 waiting, 1 preparation, 2 fight, 3 over. */
  status: number;
  static encode(message: Fields<ResSoloArenaStatus>): Writer;
  static decode(bytes: Uint8Array): ResSoloArenaStatus;
}

export class ResSoloArenaPrepareData {
  constructor(fields?: Fields<ResSoloArenaPrepareData>);
  id: number;
  round: number;
  rivalInfo: PlayerInfo | null;
  /** Lives left. */
  hp: number;
  rivalHp: number;
  isLeft: boolean;
  prepare: boolean;
  rivalPrepare: boolean;
  stopTime: number;
  /** When the fight begins. */
  battleTime: number;
  battleData: BattleData | null;
  talentLv: number;
  selectTalentList: SelectTalent[];
  rivaBattleLineup: string;
  rivalPassPayState: number;
  rivalScore: number;
  rivalSectionId: number;
  rivaTalentData: string;
  /** JSON of the shop bonuses kept with the team, or empty. */
  otherData: string;
  /** The row is on its way into the fight. */
  handedIn: boolean;
  /** It has heard that the preparation begins; unset by servers that don't know. */
  begun: boolean | null;
  static encode(message: Fields<ResSoloArenaPrepareData>): Writer;
  static decode(bytes: Uint8Array): ResSoloArenaPrepareData;
}

export class SyncSoloArenaPrepare {
  constructor(fields?: Fields<SyncSoloArenaPrepare>);
  isLeft: boolean;
  userId: string;
  prepare: boolean;
  static encode(message: Fields<SyncSoloArenaPrepare>): Writer;
  static decode(bytes: Uint8Array): SyncSoloArenaPrepare;
}

/** The battle has moved on to its next phase. */
export class NoticeSoloArenaJoinBattle {
  constructor(fields?: Fields<NoticeSoloArenaJoinBattle>);
  static encode(message: Fields<NoticeSoloArenaJoinBattle>): Writer;
  static decode(bytes: Uint8Array): NoticeSoloArenaJoinBattle;
}

export class ResSoloArenaFightData {
  constructor(fields?: Fields<ResSoloArenaFightData>);
  id: number;
  round: number;
  stopTime: number;
  /** JSON of the server's fight record. */
  fightData: string;
  static encode(message: Fields<ResSoloArenaFightData>): Writer;
  static decode(bytes: Uint8Array): ResSoloArenaFightData;
}

export class ResMatchStatus {
  constructor(fields?: Fields<ResMatchStatus>);
  /** Up to 1: no rival found yet. */
  status: number;
  startTime: number;
  static encode(message: Fields<ResMatchStatus>): Writer;
  static decode(bytes: Uint8Array): ResMatchStatus;
}

export class ResExcitingBattleList {
  constructor(fields?: Fields<ResExcitingBattleList>);
  infoList: ExcitingBattleInfo[];
  static encode(message: Fields<ResExcitingBattleList>): Writer;
  static decode(bytes: Uint8Array): ResExcitingBattleList;
}

export class ResPlaybackData {
  constructor(fields?: Fields<ResPlaybackData>);
  id: number;
  round: number;
  /** JSON of the server's fight record. */
  fightData: string;
  static encode(message: Fields<ResPlaybackData>): Writer;
  static decode(bytes: Uint8Array): ResPlaybackData;
}

export class ResLike {
  constructor(fields?: Fields<ResLike>);
  id: number;
  likes: number;
  static encode(message: Fields<ResLike>): Writer;
  static decode(bytes: Uint8Array): ResLike;
}

export class ResRetireRace {
  constructor(fields?: Fields<ResRetireRace>);
  id: number;
  result: number;
  static encode(message: Fields<ResRetireRace>): Writer;
  static decode(bytes: Uint8Array): ResRetireRace;
}

/** The rival gave up. */
export class ResRivalRetireRace {
  constructor(fields?: Fields<ResRivalRetireRace>);
  id: number;
  result: number;
  static encode(message: Fields<ResRivalRetireRace>): Writer;
  static decode(bytes: Uint8Array): ResRivalRetireRace;
}

export class ResRivalIsRetireRace {
  constructor(fields?: Fields<ResRivalIsRetireRace>);
  id: number;
  retireRace: boolean;
  static encode(message: Fields<ResRivalIsRetireRace>): Writer;
  static decode(bytes: Uint8Array): ResRivalIsRetireRace;
}
