import type { FightRecord } from '#src/battle/core/record/FightRecord';
import type { Lineup } from '#src/battle/units/records';
import type { ServerUnit } from '#src/battle/units/serverRecords';
import type { ServerReward } from '#src/framework/data/rewards';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { boolean, list, number, object, oneOf, optional, orEmpty } from '../fields';
import type { Area } from './Area';

/** An opponent of the endless mode: a lineup that another player has left. */
export interface EndlessRobot {
  /** From 1. */
  roundsIndex: number;
  userId: string;
  avatar: string;
  nick: string;
  cupNum?: number;
  userSectionData: Lineup;
  otherData?: RoundBonuses;
}

/** The last fight of an endless run that the server has worked out, and who stands on the right. */
export interface SkippedFight extends FightRecord {
  /** Account of the player who sits on the left. */
  leftPlayer: string;
  /** Floor of the fight, from 1. */
  roundsIndex: number;
  avatar: string;
  nick: string;
}

export enum SkipState {
  none = 0,
  underWay = 1,
  done = 2,
}

/** Adventure and endless runs. */
export const pve = {
  'pve/homePageV1': {
    reply: {
      // The endless run. Servers may leave out its fields where there is none.
      pveEndlessState: orEmpty(number),
      /** 0 until the reward of the endless run is taken. */
      pveRewardState: orEmpty(number),
      skipResult: optional(object<SkippedFight>()),
      pveEndLessRoundNum: orEmpty(number),
      pveEndlessRobotList: orEmpty(list<EndlessRobot>()),

      /** Endless runs of today and the most allowed. */
      pveEndlessDailyNum: optional(number),
      challengeNum: optional(number),
      /** The last adventure brings nothing more: it was given up, or settled in an earlier session. */
      isRunSettled: optional(boolean),
      /** Trophies that the adventure has brought since the login, for a device that missed the answer. */
      settledCups: optional(number),
      seasonResetTime: optional(number),
    },
  },
  'pve/startBattleV1': {},
  /** Refused with 11 when no try is left, with 12 when the item is missing. */
  'pve/entryEndlessV1': {
    body: { multipleReward: boolean },
    reply: {
      pveEndLessRoundNum: orEmpty(number),
      pveEndlessRobotList: list<EndlessRobot>(),
      multipleRewardTimes: orEmpty(number),
    },
  },
  'pve/syncEndlessRoundV2': { body: { roundNum: number } },
  /** Asks the server to fight out all floors after this one. */
  'pve/endlessSkipV1': { body: { lineup: list<ServerUnit | null>(), otherData: object<RoundBonuses>() } },
  'pve/getEndlessSkipResultV1': {
    reply: { skipState: oneOf<SkipState>(), skipResult: optional(object<SkippedFight>()) },
  },
  'pve/getPveRewardV1': {
    once: true,
    body: { isVideo: boolean },
    reply: {
      endlessRewardInfoBeans: orEmpty(list<ServerReward>()),
      multipleEndlessRewardInfoBeans: orEmpty(list<ServerReward>()),
      rewardInfoBeans: optional(list<ServerReward>()),
      endlessLayers: optional(number),
      multipleRewardTimes: optional(number),
    },
  },
  // For each plant of the player's row, the JSON text of its id, skin and level
  'pve/addTenWinsNumV1': { body: { plantIds: list<string>() } },
  'pve/addHundredWinsNumV1': { body: { plantIds: list<string>() } },
  'pve/getTenWinsRankInfoV1': {},
  'pve/getHundredWinsRankInfoV1': {},
  'pve/syncVictoryV1': { body: { id: number } },
} satisfies Area<'pve'>;

/** Why `pve/entryEndlessV1` refuses. */
export enum EndlessCode {
  noTryLeft = 11,
  cantPay = 12,
}
