import { bossBook } from '#content/shop/bossBook';
import { meleeBookConfig } from '#content/shop/meleeBook';
import { DAY } from '#src/framework/data/TimeUtils';
import type { opened } from './opened';

/** Replies about the passes, for a player who has begun each of them. */
export const bookReplies: Parameters<typeof opened>[2] = {
  'meleeBook/getConfigV1': { ...meleeBookConfig, buyLevelConfig: [] },
  'meleeBook/homepageV1': {
    level: 7,
    magicCrystalNum: 120,
    payState: 0,
    resetTime: Date.now() + 12.3 * DAY,
    loopPhase: 1,
    dailyMagicCrystalNum: 240,
    dailyMagicCrystalMaxNum: 600,
    receivedFreeLevelMap: { 1: '1', 2: '1', 3: '1' },
  },
  'bossChallengePass/getConfigV1': { bossPassConfig: bossBook },
  'bossChallengePass/homePageV1': {
    bossChallengeStarNum: 17,
    bossChallengePayState: 1,
    bossPassFreeChooseMap: {},
    bossPassPayChooseMap: { 5: '4' },
    bossPassFreeLevelMap: { 1: 1, 2: 1, 3: 1 },
    bossPassPayLevelMap: { 1: 1 },
  },
  'pvpGamePass/homepageV1': {
    pvpGamePassLevel: 12,
    pvpGamePassPayState: 0,
    pvpGamePassLevelDailyReward: 4,
    levelDailyBuyNumMap: {},
    pvpGamePassFreeLevelMap: { 1: '1' },
    pvpGamePassPayLevelMap: {},
    pvpGamePassFreeChooseMap: {},
    pvpGamePassPayChooseMap: {},
  },
};
