import { fightItemConfig } from '#content/battle/foods';
import { cardConfig } from '#content/battle/plantSheets';
import { expConfig } from '#content/rewards/exp';
import { welcomeMail } from '#content/rewards/mails';
import { VIDEOS_FOR_DIAMONDS } from '#content/rewards/videoGifts';
import { MINUTE } from '#src/framework/data/TimeUtils';
import { makeServerRecord, newPlant } from '#src/player/record/ServerRecord';
import { PlantRareType } from '#src/tables/rows/rarities';
import { seasonAt, weekAt } from '../calendar';
import { newRenting } from '../market/Renting';
import { newMissions } from '../missions/Mission';
import type { Account } from './Account';
import { newArenaRecord } from './arena';
import { newArenaShop } from './arenaShop';
import { newCardStates } from './cards';
import { newContest } from './contest';
import { sendLetter } from './mailbox';
import { newMarket } from './market';
import { newRandomShop } from './randomShop';
import { freeTalents } from './talents';
import { newTower } from './tower';
import { newBossFights } from './worldBoss';

/** What the stamina window sells. For diamonds it gives as much stamina as the mall, at the same price. */
export const staminaOffers = {
  physicalStrengthAdBuyDailyMaxNum: 5,
  physicalStrengthDiamondsBuyDailyMaxNum: 5,
  physicalStrengthAdRecoveryNum: 10,
  physicalStrengthDiamondsRecoveryNum: 30,
  physicalStrengthDiamondsBuySpendNum: 50,
};

/** The frame around the picture of a new player. It is their own, so that they can come back to it from any other. */
const FIRST_FRAME = 101;

/** What a player starts with. */
export function newAccount(now: number): Account {
  const plants = cardConfig.filter(({ id, quality }) => id > 0 && quality === PlantRareType.ordinary);
  const account: Account = {
    ...makeServerRecord(),
    secrets: {
      sessionKey: '',
      activities: {},
      orders: {},
      bought: {},
      boughtToday: {},
      boughtThisWeek: {},
      cardTimes: {},
      market: newMarket(),
      recommended: [],
      randomShop: newRandomShop(),
      levelRewards: { free: {}, paid: {} },
      videoGiftTime: 0,
      dailyTime: now,
      runes: [],
      lastRune: 0,
      run: null,
      rung: 0,
      paidAhead: 0,
      wonToday: 0,
      endlessRuns: 0,
      tower: newTower(),
      sunshine: {},
      boxes: {},
      firstPlants: [],
      tasks: {
        daily: {},
        weekly: {},
        achievements: {},
        weekTime: now,
        liveness: 0,
        isBoxTaken: false,
        sevenDays: {},
        sevenDayBoxes: {},
      },
      ladders: {},
      contest: newContest(),
      bossFights: newBossFights(),
      seasonEnd: seasonAt(now).end,
      weekEnd: weekAt(now).end,
      hasDayPack: false,
      signIn: { days: 1, signed: [] },
      road: {},
      standings: {},
      passes: {},
      missions: newMissions(),
      renting: newRenting(),
      arenaShop: newArenaShop(seasonAt(now).number),
      arena: newArenaRecord(),
      rankedTalents: { formation: [...freeTalents], offer: [], rerolls: 0, chosen: 0 },
      mails: [],
      lastMail: 0,
      raffle: null,
      firstRuns: { count: 0, end: 0 },
      giftCodes: [],
    },
    nick: '',
    avatar: '',
    cardCollectionRewardMap: {},
    noviceLevelRewardStateMap: {},
    cardCollectionStarRewardMap: {},
    selfSelectExistedNormalItemNum: 0,
    selfSelectAllNormalItemNum: 0,
    selfSelectExistedRareItemNum: 0,
    selfSelectAllRareItemNum: 0,
    selfSelectExistedSuperRareItemNum: 0,
    selfSelectAllSuperRareItemNum: 0,
    newPlayerTaskBaseRewardMap: {},
    newPlayerTaskVideoRewardMap: {},
    newPlayerTaskFinallyRewardMap: {},
    headBoxes: [String(FIRST_FRAME)],
    userWearHeadBoxId: FIRST_FRAME,
    headBoxEnds: {},
    fightItemIds: fightItemConfig
      .filter(({ unlock, unlockNum }) => unlock > 0 && !unlockNum)
      .map(({ itemId }) => itemId),
    endlessModeWinNum: 0,
    registerTime: now,
    lastLoginTime: now,
    seasonId: 1,
    sevenDayActivityNewPlayerState: 1,
    goldCoin: 1000,
    diamonds: 100,
    monthlyCardState: newCardStates(),
    adBuyDiamondsRemainderNum: VIDEOS_FOR_DIAMONDS,
    userExpInfo: { userRating: 1, userExp: 0, needExp: expConfig.find(({ id }) => id === 1)?.needExp ?? 0 },
    userCardMap: Object.fromEntries(plants.map(({ id }) => [id, JSON.stringify(newPlant(id))])),
    physicalStrengthData: {
      userPhysicalStrength: 30,
      maxPhysicalStrength: 30,
      physicalStrengthLastRecoveryTime: -1,
      physicalStrengthRecoveryNeedTime: 5 * MINUTE,
      physicalStrengthBuyDailyNum: {},
      ...staminaOffers,
    },
  };
  sendLetter({ account, now }, welcomeMail(now));
  return account;
}
