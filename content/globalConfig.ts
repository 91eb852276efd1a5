import { GlobalSetting } from '#src/enums/GlobalSetting';
import { UnlockKind } from '#src/enums/run';
import type { GlobalRow } from '#src/tables/server/index';
import { challenge } from './battle/bosses/index';
import { sharedReward } from './battle/bosses/worldRewards';
import { trialSettings } from './modes/tournament';
import { heroCosts } from './rewards/activities/heroes';
import { freeEachDay, luckyCosts } from './rewards/activities/recharge';
import { clubDays, clubWelcome } from './rewards/club';

type Row = Partial<GlobalRow>;

const trophies = (unlock: number, wayPoint?: number): Row => ({ unlockType: UnlockKind.trophies, unlock, wayPoint });
/** The window that celebrates the level shows `unLockTip`. */
const level = (unlock: number, unLockTip?: string): Row => ({ unlockType: UnlockKind.level, unlock, unLockTip });
const runs = (unlock: number, wayPoint?: number): Row => ({ unlockType: UnlockKind.runs, unlock, wayPoint });
const number = (globalNum: number): Row => ({ globalNum });
const text = (globalLock: string): Row => ({ globalLock });

const ANOTHER_MISSION = '可以前往新的探险地点';

const { aim, attack, boss, health, rounds } = trialSettings;

type Name = keyof typeof GlobalSetting;

const rows: Readonly<Record<Name, Row>> = {
  // What opens a feature, and the stamina that it takes. `tools/runs/month.ts` tells when a plain player gets there: in
  // the first week something opens each day, and no run opens three things, though ten wins bring 32 trophies.
  adventure: trophies(0, 5),
  adventureBook: level(3), // not before the fifth run
  mission1: level(4, '探险已开启'),
  mission2: level(6, ANOTHER_MISSION),
  mission3: level(8, ANOTHER_MISSION),
  mission4: level(10, ANOTHER_MISSION),
  mission5: level(12, ANOTHER_MISSION),
  bossChallenge: trophies(45, 5),
  shopPlace5: trophies(300),
  shopPlace6: level(8),
  monthlyCard: runs(2),
  worldBoss: runs(17),
  levelPackage: runs(11),
  rankedRooms: trophies(85, 5),
  trainingGround: runs(19),
  summoningTree: runs(1),
  secretTreasure: runs(5, 5),
  rechargeActivity: runs(3),
  rechargeOffer: trophies(200),
  lessons: runs(1),
  limitedEvents: trophies(120),
  tower: trophies(155, 5),
  runes: trophies(190),
  rankedWeek: trophies(100, 0),
  runeActivity: trophies(800, 0),
  risingStar: trophies(55, 0),
  dungeons: trophies(0, 0),
  tournament: trophies(260, 0),
  arena: trophies(225, 0),

  // Runs
  newCardShare: text('0.5'),
  freeDraws: number(1),
  endlessMultiple: text('3,50'),
  towerStartSunshine: number(20),
  towerRoundSunshine: number(10),
  towerSeeds: number(5),
  towerSweep: { wayPoint: 15 },
  lentStars: number(5),
  quickMissions: { wayPoint: 3 },
  trial: text([aim, boss, attack, health, rounds].join(';')),
  arenaStartSunshine: number(20),
  arenaRoundSunshine: number(10),
  arenaRounds: number(10),
  bossStartSunshine: number(challenge.sunshine),
  bossLives: number(challenge.lives),
  bossPlants: number(challenge.team),
  marketLimits: text('9999;1;0;0;0;1;3'), // rentals a day, rented at once, …, own listings, reservations a day
  worldBossReward: text(sharedReward),
  worldBossChallenges: number(3),

  // Limits, prices and gifts
  roomWinVideos: number(5),
  roomLossVideos: number(5),
  arenaWinVideos: number(5),
  passLevels: number(15),
  noticeMinutes: number(5),
  videoPrice: number(20),
  heroDrawCosts: text(heroCosts.join('|')),
  luckyDrawCosts: text(luckyCosts.join('|')),
  rechargeGift: text(freeEachDay.plain),
  rechargeGiftRune: text(freeEachDay.rune),
  rechargeGiftTotal: text(freeEachDay.totalTopUp),
  clubWelcome: text(clubWelcome),
  clubDays: text(clubDays),
};

export const globalConfig: readonly GlobalRow[] = (Object.keys(rows) as Name[]).map((name) => ({
  id: GlobalSetting[name],
  ...rows[name],
}));

export const settingOf = (id: GlobalSetting): GlobalRow => globalConfig.find((row) => row.id === id)!;
