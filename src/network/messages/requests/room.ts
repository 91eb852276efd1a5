import type { ServerReward } from '#src/framework/data/rewards';
import type { RoundBonuses } from '#src/player/record/RunSave';
import { boolean, list, map, number, object, oneOf, optional, orEmpty, string } from '../fields';
import { ResCode } from '../NSErrorCode';
import type {
  GivenRow,
  RoomFight,
  RoomHandle,
  RoomPhase,
  RoomRecord,
  RoomSeat,
  RoomState,
  SeatMemory,
  SentRow,
  TalentSave,
} from '../rooms';
import type { Area } from './Area';

const inRoom = { roomId: string };
/** The round that a request is meant for; once that round is over, the request changes nothing. */
const inRound = { ...inRoom, roundId: optional(number) };
const handle = { success: ResCode.SUCCESS, reply: { data: optional(object<RoomHandle>()) } } as const;

/**
 * Sent after each action in the shop: the row and the sunshine as they stand when all skills that the action set off
 * are done.
 */
const standing = {
  ...inRound,
  sunshine: number,
  battleRoundList: list<SentRow[number]>(),
  otherData: optional(object<RoundBonuses>()),
};
/** Places in the row, from 0. */
const between = { toPlantIndex: number, fromPlantIndex: number };

/** Talents to choose from for the next room. */
export const talentOffer = {
  /** How often the player has got a new offer for that room. */
  arenaTalentRefreshCount: orEmpty(number),
  arenaTalentList: list<number>(),
};

/**
 * The ranked rooms, which have a server of their own. `RoomCode` has their refusals. Reports to them may be repeated:
 * the last one counts.
 */
export const room = {
  /** Asked until there is a room; refused with `MATCH_UNFINISHED` while the search goes on. */
  'room/match': handle,
  /** Refused when the room is there already: the next `room/match` tells it. */
  'room/cancelMatch': { success: ResCode.SUCCESS },
  /** The room that the player has to come back to; refused with `NO_ROOM_INFO` without one. */
  'room/info': handle,

  'room/getRoomUserInfoV1': {
    /** True for the first request after entering the room. */
    body: { ...inRoom, enterRequest: boolean },
    reply: {
      /** When the phase began, and how long its preparation and its fights may take. */
      startTime: number,
      waitTime: number,
      combatTime: number,
      roomBattleResult: oneOf<RoomPhase>(),
      roomState: oneOf<RoomState>(),
      /** The player's own row, as the room has it; none before the page has sent one. */
      userRoundInfo: orEmpty(list<GivenRow[number]>()),
      /** The room's seats by their keys. */
      roomUserInfo: orEmpty(map<RoomSeat>()),
      userOtherData: orEmpty(object<SeatMemory>()),
    },
  },
  /** The fight of a round; to ask for it ends the player's preparation. */
  'room/getMatchUserInfoV1': {
    body: { ...inRoom, roundId: number },
    reply: {
      startTime: number,
      waitTime: number,
      combatTime: number,
      currentRoundId: number,
      /** The opponent, with the lives left before this fight. */
      matchUserInfo: orEmpty(object<{ userId: string; remainHp: number }>()),
      data: object<RoomFight>(),
    },
  },
  'room/updateHeartbeatTimeV1': { body: inRoom },

  'room/buyPlant': { body: { ...standing, plantIndex: number, shopIndex: number, buyPlantId: number } },
  'room/sellOutPlant': { body: { ...standing, plantIndex: number } },
  'room/compound': { body: { ...standing, ...between } },
  'room/changePosition': { body: { ...standing, ...between } },
  /** The item is a `FoodType`. */
  'room/useItem': { body: { ...standing, plantIndex: number, itemId: number } },
  /** `isReady`: the row as it stands before the last skills of the preparation, which are still to come. */
  'room/refreshShop': { body: { ...standing, isReady: optional(boolean) } },
  'room/endPrepare': {
    body: {
      ...inRound,
      battleRoundList: list<SentRow[number]>(),
      otherData: optional(object<RoundBonuses>()),
      clientOtherData: optional(object<TalentSave>()),
    },
  },
  /** The player has seen the fight of the round. */
  'room/syncBattleResultV1': { body: inRound },

  'room/getRoomRankV1': {
    body: inRoom,
    reply: {
      /** The JSON text of a `RoomRank` by key; missing until the player has a rank. */
      rankData: optional(map<string>()),
      /** When the rank was given, with all that it has brought. */
      bookedAt: optional(number),
      /** Arena coins still to be earned today. */
      pvpDailyRemainderArenaCoinNum: orEmpty(number),
      /** What the video after a victory brings. */
      rewardInfoBeans: orEmpty(list<ServerReward>()),
      /** How many videos the player has watched today after victories, and after defeats. */
      pvpWinDailyAdNum: orEmpty(number),
      pvpFailDailyAdNum: orEmpty(number),
      /** For each rank, the chances that the day's first and further videos bring no plant, or one of the qualities. */
      firstAdCardProbabilityList: orEmpty(list<readonly number[]>()),
      adCardProbabilityList: orEmpty(list<readonly number[]>()),
    },
  },
  /** For watching a video: more rewards after a victory; a defeat is undone. */
  'room/getAdRewardV1': {
    once: true,
    body: inRoom,
    reply: { rewardInfoBeans: orEmpty(list<ServerReward>()), pvpDailyRemainderArenaCoinNum: number },
  },
  'room/retireRaceV1': { body: inRoom },
  'room/getUserRoomBattleRecordV1': { reply: { records: orEmpty(list<RoomRecord>()) } },

  /** The talent that is chosen for the next room; an empty list without one. */
  'room/getArenaTalentV1': { reply: { arenaTalentIds: orEmpty(list<number>()) } },
  /**
   * Asks for a new offer. `videoState`: a video was watched for it; `unfit`: talents for which the player's team has
   * too few plants.
   */
  'room/refreshArenaTalentV1': {
    once: true,
    body: { videoState: boolean, unfit: optional(list<number>()) },
    reply: talentOffer,
  },
  'room/chooseArenaTalentV1': { body: { talentIds: list<number>() } },
  'room/useArenaTalentV1': { body: { ...inRound, talentIds: list<number>(), clientOtherData: object<TalentSave>() } },
  /** The sniper's target, 1 to 4, or the high priest's switch, 0 or 1. */
  'room/setTalentOtherDataV1': { body: { ...inRoom, talentId: number, id: number } },
} satisfies Area<'room'>;
