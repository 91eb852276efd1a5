import type { FightRecord } from '#src/battle/core/record/FightRecord';
import type { TalentSave } from '#src/battle/talents/roomSaves';
import type { GivenServerUnit, ServerUnit } from '#src/battle/units/serverRecords';
import type { ServerReward } from '#src/framework/data/rewards';
import type { PassState } from './passes';

/** Refusals of the ranked rooms; the first one may be given by every request that names a room. */
export enum RoomCode {
  /** The room is gone, or was never the player's. */
  closed = 9,
  /** The player has fallen, or left. At the end of a preparation: it has ended already. */
  out = 11,
  /** Fights are still being computed. */
  notYet = 12,
  /** The round that was asked for is over. For requests about talents: the formation holds fewer than twelve. */
  missed = 13,
  /** The fight couldn't be computed and counts as a draw. */
  failed = 500,
}

/** What the room is doing, as `roomBattleResult` tells it. */
export enum RoomPhase {
  /** Also once the room has ended. */
  fights = 1,
  preparation = 2,
}

export enum RoomState {
  open = 1,
  ended = 2,
}

/** What a seat is doing. */
export enum SeatState {
  out = 0,
  preparing = 1,
  fighting = 2,
}

export enum SeatResult {
  lost = 0,
  won = 1,
  drawn = 2,
}

export interface RoomHandle {
  roomid: string;
  /** The machine that holds the room: a server may have several for rooms. */
  sreverid: string;
  /** Stamina that the player still has to pay for the room. */
  unpaid?: number;
}

/** The row of a seat, place by place. */
export type SentRow = readonly (ServerUnit | null)[];
export type GivenRow = readonly (GivenServerUnit | null)[];

/**
 * Somebody in a room. Seats are named by keys: the viewer's is made of server, game and open id; everybody else's is
 * the player's id on the socket.
 */
export interface RoomSeat {
  /** Lives. */
  remainHp: number;
  currentState: SeatState;
  /** From 1. */
  currentRoundId: number;
  /** Keys of the seat's opponents in this round and in the one before; empty for none. */
  nextRoundUserId: string;
  lastRoundUserId: string;
  lastBattleRoundList: GivenRow;
  /** The seat's roll of the dice, 1 to 6. Two opponents never roll the same. */
  firstPriority: number;
  /** The talent that the player has brought. */
  arenaTalentIds: readonly number[];
  /** Sunshine for this preparation. */
  sunshine: number;
  robotState: boolean;
  sectionId: number;
  pvpScore: number;
  gamePassPayState: PassState;
  userAvatar: string;
  userNickName: string;
  lastRoundBattleResult: SeatResult;
  headBox: number;
}

export type { TalentSave };

/** What the room remembers for the player besides the row. */
export interface SeatMemory {
  /**
   * The row's skills for the beginning of this preparation are done, maybe on another device. Older servers don't say.
   */
  hasBegun?: boolean;
  /** State of the player's talent, as the client last sent it. */
  clientOtherData?: TalentSave;
  /** Enemies that the player's units have defeated in the last fight. */
  killNum: number;
  /** 1 while the high priest may sacrifice a unit. */
  plantHighPriestSwitch: number;
  /** Places of the player's units that died in the last fight. */
  lastDeadPlantId: readonly number[];
  /** Attack or health that three units have given to all ghosts in the shop. */
  lucidumAddAttNum: number;
  bwcAddHPNum: number;
  mandelaAddAttNum: number;
}

/** A round's fight, as the room has computed it. */
export interface RoomFight extends FightRecord {
  /** The open id of a viewer who sits on the left, else the key of the opponent. */
  leftPlayer: string;
}

/** How a room has ended for a seat, as JSON text in the reply. */
export interface RoomRank {
  /** 1 to 6. */
  rankId: number;
  /** Points won; negative for points lost. */
  addScore: number;
  rewardInfoBeans: readonly ServerReward[];
  /** The player's season as it was before; older servers don't say. */
  before?: SeasonBefore;
}

/**
 * The season as it stood before a match. A player who hears of the result later knows only how it stands afterwards.
 */
export interface SeasonBefore {
  score: number;
  series: SeriesState;
  /** Results of the running series: 1 for a victory, else 0. */
  results: readonly number[];
}

/** A room that has ended, in the player's history. */
export interface RoomRecord {
  time: number;
  rankId: number;
  addScore: number;
  battleRoundList: GivenRow;
}

/**
 * Whether the player is in a series of matches that decides on promotion to a higher division, or relegation to a lower
 * one.
 */
export enum SeriesState {
  none = 0,
  promotion = 1,
  relegation = 2,
}

/** Points that the end of a series brings or costs. */
export const SERIES_POINTS = 200;
/** The number of victories, or defeats, that decides a series. */
export const SERIES_DECIDED = 2;

export enum PVP_Division {
  Bronze = 1,
  Silver,
  Gold,
  Diamond,
  Mater,
}

/** From this division on, no defeat can be undone. */
export const UNPROTECTED = PVP_Division.Diamond;
