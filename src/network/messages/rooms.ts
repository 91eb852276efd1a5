import type { FightRecord } from '#src/battle/core/record/FightRecord';
import type { TalentSave } from '#src/battle/talents/roomSaves';
import type { GivenServerUnit, ServerUnit } from '#src/battle/units/serverRecords';
import type { ServerReward } from '#src/framework/data/rewards';

/** Refusals of the ranked rooms; the first one may be given by every request that names a room. */
export enum RoomCode {
  /** The room is gone, or was never the player's. */
  closed = 9,
  /** The player has fallen, or left. At the end of a preparation: it has ended already. */
  out = 11,
  /** Fights are still being computed. */
  notYet = 12,
  /** The round that was asked for is over. Of talents: fewer than twelve stand in the formation. */
  missed = 13,
  /** The fight couldn't be computed and counts as a draw. */
  failed = 500,
}

/** A seat's part in its room. */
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
  /** Servers may have several machines for rooms. */
  sreverid: string;
  /** Stamina that nobody has paid for it yet. */
  unpaid?: number;
}

/** The row of a seat, place by place. */
export type SentRow = readonly (ServerUnit | null)[];
export type GivenRow = readonly (GivenServerUnit | null)[];

/**
 * Somebody in a room. Seats are named by keys: the viewer's is made of server, game and open id, everybody else's is the
 * one that the socket knows him by.
 */
export interface RoomSeat {
  /** Lives. */
  remainHp: number;
  currentState: SeatState;
  /** From 1. */
  currentRoundId: number;
  /** Keys of whom he meets, and met in the round before; empty for nobody. */
  nextRoundUserId: string;
  lastRoundUserId: string;
  lastBattleRoundList: GivenRow;
  /** Of the dice, 1 to 6. Two who meet never have the same. */
  firstPriority: number;
  /** The talent that he has brought. */
  arenaTalentIds: readonly number[];
  /** For this preparation. */
  sunshine: number;
  robotState: boolean;
  sectionId: number;
  pvpScore: number;
  /** 0 none, 1 gold pass, 2 luxury pass. */
  gamePassPayState: number;
  userAvatar: string;
  userNickName: string;
  lastRoundBattleResult: SeatResult;
  headBox: number;
}

export type { TalentSave };

/** What the room remembers for the player beside his row. */
export interface SeatMemory {
  /** His row has heard that this preparation begins, maybe on another device. Older servers don't say. */
  hasBegun?: boolean;
  /** As it was sent last. */
  clientOtherData?: TalentSave;
  /** Enemies that his units have defeated in the last fight. */
  killNum: number;
  /** 1 while the high priest may sacrifice a unit. */
  plantHighPriestSwitch: number;
  /** Places of his units that died in the last fight. */
  lastDeadPlantId: readonly number[];
  /** What three units have given to the ghosts of the shop. */
  lucidumAddAttNum: number;
  bwcAddHPNum: number;
  mandelaAddAttNum: number;
}

/** A round's fight, as the room has computed it. */
export interface RoomFight extends FightRecord {
  /** The viewer's open id, or the key of the other one. */
  leftPlayer: string;
}

/** How a room has ended for a seat, as JSON text in the reply. */
export interface RoomRank {
  /** 1 to 6. */
  rankId: number;
  /** Points won, or lost below 0. */
  addScore: number;
  rewardInfoBeans: readonly ServerReward[];
  /** The player's season as it was before; older servers don't say. */
  before?: SeasonBefore;
}

/** With which a match has begun: who hears later how it has ended knows only the season after it. */
export interface SeasonBefore {
  score: number;
  series: SeriesState;
  /** Of the running series: 1 for a victory, else 0. */
  results: readonly number[];
}

/** A room that has ended, in the player's history. */
export interface RoomRecord {
  time: number;
  rankId: number;
  addScore: number;
  battleRoundList: GivenRow;
}

/** Rooms in a row that decide about a division. */
export enum SeriesState {
  none = 0,
  promotion = 1,
  relegation = 2,
}
