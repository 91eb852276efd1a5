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
import { dispatchNew } from './dispatchNew';
import { endlessMode } from './endlessMode';
import { giftCode } from './giftCode';
import { gm } from './gm';
import { headBox } from './headBox';
import { idCard } from './idCard';
import { item } from './item';
import { itemSpend } from './itemSpend';
import { levelPackage } from './levelPackage';
import { levelRank } from './levelRank';
import { mail } from './mail';
import { match } from './match';
import { meleeBook } from './meleeBook';
import { monthlyCard } from './monthlyCard';
import { newYear } from './newYear';
import { noviceLevel } from './noviceLevel';
import { peakBattlefield } from './peakBattlefield';
import { physicalStrength } from './physicalStrength';
import { prepare } from './prepare';
import { pve } from './pve';
import { pvp } from './pvp';
import { pvpGamePass } from './pvpGamePass';
import { pvpScore } from './pvpScore';
import type { Requests } from './Requests';
import { room } from './room';
import { rune } from './rune';
import { sevenDayActivity } from './sevenDayActivity';
import { shop } from './shop';
import { signIn } from './signIn';
import { soloArena } from './soloArena';
import { soloArenaGamePass } from './soloArenaGamePass';
import { soloArenaScore } from './soloArenaScore';
import { soloArenaTalent } from './soloArenaTalent';
import { syncData } from './syncData';
import { task } from './task';
import { userInfo } from './userInfo';
import { video } from './video';
import { worldBoss } from './worldBoss';

/** One file for each first word of a path. */
export const requests: Requests = {
  ...activity,
  ...activityOfUpStar,
  ...areaRank,
  ...bossChallengePass,
  ...bossChallengeLease,
  ...card,
  ...championships,
  ...commercialActivity,
  ...config,
  ...cup,
  ...demonTower,
  ...dispatchNew,
  ...endlessMode,
  ...giftCode,
  ...gm,
  ...headBox,
  ...idCard,
  ...item,
  ...itemSpend,
  ...levelRank,
  ...levelPackage,
  ...mail,
  ...match,
  ...meleeBook,
  ...monthlyCard,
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
  ...sevenDayActivity,
  ...shop,
  ...signIn,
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
