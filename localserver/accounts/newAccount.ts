import type { ServerTables } from '#src/tables/server/index';
import type { Account, PlantRecord } from './Account';
import { notYetUsed } from './notYetUsed';

const MINUTE = 60 * 1000;
/** Of plants: 1 ordinary, 2 rare, 3 super rare. */
const ORDINARY = 1;

/** What a player starts with. */
export function newAccount(tables: ServerTables, now: number): Account {
  const plants = tables.cardConfig.filter((plant) => plant.id > 0 && plant.quality === ORDINARY);
  return {
    ...structuredClone(notYetUsed),
    sessionKey: '',
    orders: {},
    nick: '',
    avatar: '',
    registerTime: now,
    lastLoginTime: now,
    dailyTime: now,

    goldCoin: 1000,
    diamonds: 100,
    skinCoin: 0,
    userGoldSeed: 0,
    arenaCoin: 0,
    diamondsOneDrawTicket: 0,
    diamondsTenDrawTicket: 0,
    luckyScroll: 0,
    runeLuckyScroll: 0,
    physicalStrengthData: {
      userPhysicalStrength: 30,
      maxPhysicalStrength: 30,
      physicalStrengthLastRecoveryTime: -1,
      physicalStrengthRecoveryNeedTime: 5 * MINUTE,
      physicalStrengthBuyDailyNum: { 1: 0, 2: 0 },
      physicalStrengthAdBuyDailyMaxNum: 5,
      physicalStrengthDiamondsBuyDailyMaxNum: 5,
      physicalStrengthAdRecoveryNum: 10,
      physicalStrengthDiamondsRecoveryNum: 10,
      physicalStrengthDiamondsBuySpendNum: 50,
    },
    userExpInfo: { userRating: 1, userExp: 0, needExp: tables.expConfig.find(({ id }) => id === 1)?.needExp ?? 0 },
    userCupNum: 0,
    userMaxCupNum: 0,

    userSunshineCard: 0,
    userSunlightStorageTank: 0,
    userFirstAidKit: 0,
    userMedicalBox: 0,
    userAdFreeCard: 0,
    userPerfectStartCard: 0,
    userPveScoutCard: 0,

    userCardMap: Object.fromEntries(plants.map(({ id }) => [id, JSON.stringify(newPlant(id))])),
    skinIds: [],
    userRuneExp: 0,
    userCardsRuneInfo: {},
    fightItemIds: [],
    userDailyVideoNum: 0,
  };
}

export const newPlant = (id: number): PlantRecord => ({ id, level: 1, excessCardsNum: 0 });
