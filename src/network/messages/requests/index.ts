import type { Shape, Shaped } from '../fields';
import type { ServerReply } from '../http';
import type { Exchange } from './Area';
import { activity } from './activity';
import { activityOfUpStar } from './activityOfUpStar';
import { areaRank } from './areaRank';
import { bossChallengeLease } from './bossChallengeLease';
import { bossChallengePass } from './bossChallengePass';
import { card } from './card';
import { championships } from './championships';
import { commercialActivity } from './commercialActivity';
import { config } from './config';
import { cup } from './cup';
import { demonTower } from './demonTower';
import { dispatch } from './dispatch';
import { dispatchNew } from './dispatchNew';
import { endlessMode } from './endlessMode';
import { friends } from './friends';
import { gameCircle } from './gameCircle';
import { giftCode } from './giftCode';
import { gm } from './gm';
import { headBox } from './headBox';
import { idCard } from './idCard';
import { item } from './item';
import { itemSpend } from './itemSpend';
import { levelPackage } from './levelPackage';
import { levelRank } from './levelRank';
import { liveBroadcast } from './liveBroadcast';
import { mail } from './mail';
import { match } from './match';
import { meleeBook } from './meleeBook';
import { monthlyCard } from './monthlyCard';
import { multiplayerCompetition } from './multiplayerCompetition';
import { newYear } from './newYear';
import { noviceLevel } from './noviceLevel';
import { peakBattlefield } from './peakBattlefield';
import { physicalStrength } from './physicalStrength';
import { prepare } from './prepare';
import { pve } from './pve';
import { pvp } from './pvp';
import { pvpGamePass } from './pvpGamePass';
import { pvpScore } from './pvpScore';
import { room } from './room';
import { rune } from './rune';
import { scoreRank } from './scoreRank';
import { sevenDayActivity } from './sevenDayActivity';
import { shop } from './shop';
import { signIn } from './signIn';
import { skin } from './skin';
import { soloArena } from './soloArena';
import { soloArenaGamePass } from './soloArenaGamePass';
import { soloArenaScore } from './soloArenaScore';
import { soloArenaTalent } from './soloArenaTalent';
import { syncData } from './syncData';
import { task } from './task';
import { userInfo } from './userInfo';
import { video } from './video';
import { worldBoss } from './worldBoss';

/** All that the client asks of the game server, by path; the first word of a path names its file. */
export const catalogue = {
  ...activity,
  ...activityOfUpStar,
  ...areaRank,
  ...bossChallengeLease,
  ...bossChallengePass,
  ...card,
  ...championships,
  ...commercialActivity,
  ...config,
  ...cup,
  ...demonTower,
  ...dispatch,
  ...dispatchNew,
  ...endlessMode,
  ...friends,
  ...gameCircle,
  ...giftCode,
  ...gm,
  ...headBox,
  ...idCard,
  ...item,
  ...itemSpend,
  ...levelPackage,
  ...levelRank,
  ...liveBroadcast,
  ...match,
  ...mail,
  ...meleeBook,
  ...monthlyCard,
  ...multiplayerCompetition,
  ...newYear,
  ...noviceLevel,
  ...peakBattlefield,
  ...physicalStrength,
  ...prepare,
  ...pve,
  ...pvp,
  ...pvpGamePass,
  ...pvpScore,
  ...room,
  ...rune,
  ...scoreRank,
  ...sevenDayActivity,
  ...shop,
  ...signIn,
  ...skin,
  ...soloArena,
  ...soloArenaGamePass,
  ...soloArenaScore,
  ...soloArenaTalent,
  ...syncData,
  ...task,
  ...userInfo,
  ...video,
  ...worldBoss,
};

type Catalogue = typeof catalogue;
type BodyOf<E> = E extends { body: infer S extends Shape } ? Shaped<S> : Record<string, never>;
type ReplyOf<E> = E extends { reply: infer S extends Shape } ? Shaped<S> : object;

export type RequestPath = keyof Catalogue;
/** Requests that may be carried out only once. */
export type OncePath = { [P in RequestPath]: Catalogue[P] extends { once: true } ? P : never }[RequestPath];
/** Requests that may be given up or repeated. */
export type FreePath = Exclude<RequestPath, OncePath>;
/** What a request's body holds besides the player's identity. */
export type Fields<P extends RequestPath> = BodyOf<Catalogue[P]>;
/** What a good reply holds besides its `error`. */
export type Told<P extends RequestPath> = ReplyOf<Catalogue[P]>;
export type RequestReply<P extends RequestPath> = ServerReply & Told<P>;

/** The `error` of a good reply. */
export const successOf = (path: string): number => (catalogue as Record<string, Exchange>)[path]?.success ?? 0;

export type { Exchange };
