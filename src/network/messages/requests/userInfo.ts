import type { Counts, I_UserServerData, MonthlyCardState } from '#src/player/record/ServerRecord';
import { boolean, list, longString, number, object, optional, orEmpty, string } from '../fields';
import type { Area } from './Area';

/** The part of the server's player record that the login itself reads. */
export interface LoginData {
  /** The session key: distinct characters, no lower-case letters. */
  sk: string;
  /** Server time in milliseconds. */
  nowTime: number;
  /** Minutes from the server's time zone to UTC, as `Date` counts them; older servers don't tell. */
  timezoneOffset?: number;
  nick?: string;
  avatar?: string;
}

export interface PrimaryAccount {
  serverId: number;
  primaryGameId: string;
  primaryOpenId: string;
}

/** A server that players can be on. */
export interface ServerEntry {
  serverName: string;
  /** The server's id. */
  realName: number;
  /** 1: it may be picked. */
  show: number;
  /** 1: it is new. */
  markers: number;
}

/** Red points of the lobby: true where something waits for the player. */
export interface RedPointData {
  bossBookRewardsNotReceived?: boolean;
  cupFreeRewardsNotReceived?: boolean;
  fiveDayContinuousRechargeRedPointState?: boolean;
  flRaffleTicketActivityRedPointState?: boolean;
  growthRoadRewardsNotReceived?: boolean;
  levelPackageRewardsNotReceived?: boolean;
  meleeBookRewardsNotReceived?: boolean;
  pvpGamePassRewardsNotReceived?: boolean;
  randomShopFreeGoodsState?: boolean;
  sevenDayActivityRedPointState?: boolean;
  signInRedPointState?: boolean;
  soloGamePassRewardsNotReceived?: boolean;
  towerDayFreeNotReceived?: boolean;
  towerPassRewardsNotReceived?: boolean;
  towerPassTaskRewardsNotReceived?: boolean;
  userHaveRemainingDrawNum?: boolean;
  xsHeroesRoadRedPointState?: boolean;
}

/** Fields of the player's record that a new day, week or season resets. */
export interface DayFacts extends Partial<I_UserServerData> {
  seasonId: number;
  /** The states of cards and passes that can run out. */
  cards: MonthlyCardState;
  /** Purchases of stamina. */
  staminaBought: Counts;
  /** End of the running season, in milliseconds. */
  seasonEndTime: number;
  /**
   * The server's `marketRefunds`; missing from older servers. It has another name here, since older pages would copy
   * `marketRefunds` into the record without adding the diamonds.
   */
  refunded?: number;
}

const profile = { nickName: string, avatar: string };

/** Which account does the runtime's account play as? */
const primary = {
  body: { channelGameId: string, channelOpenId: string, unionId: optional(string) },
  reply: { primaryAccount: optional(object<PrimaryAccount>()) },
};

export const userInfo = {
  /** Never scrambled: its reply brings the session key. */
  'userInfo/login': {
    body: profile,
    reply: {
      /** Only the value false forbids play. */
      canPlayGame: optional(boolean),
      isFirstLogin: optional(boolean),
      data: optional(object<LoginData>()),
    },
  },
  /** Is the player still logged in on this device? `day` is when the server's day began, in milliseconds. */
  'userInfo/getSessionKey': {
    /** The key of the login that asks; older pages don't tell. */
    body: { session_key: orEmpty(string) },
    reply: {
      session_key: optional(string),
      canPlayGame: optional(boolean),
      day: optional(number),
      /** As at the login: the clocks may have changed since then. */
      timezoneOffset: optional(number),
      /** The diamonds that lost reservations have brought back, ever; older servers don't tell. */
      refunded: optional(number),
    },
  },
  'userInfo/getDayFactsV1': { reply: { data: object<DayFacts>() } },
  'userInfo/modifyV1': { body: profile },
  'userInfo/getOpenIdV1': primary,
  'userInfo/getUserAccountV1': primary,
  'userInfo/getServerConfig': { reply: { serverNameConfig: list<ServerEntry>() } },
  'userInfo/getRedPointDataV1': { reply: { data: object<RedPointData>() } },
  'userInfo/checkAndDeductWxCoin': { body: { sessionKey: string } },
  'userInfo/marVerifyUser': { body: { token: optional(longString) }, reply: { nickName: optional(string) } },
  'userInfo/checkSignature': { body: { signature: string } },
} satisfies Area<'userInfo'>;
