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

const ANOTHER_EXPEDITION = '可以前往新的探险地点';

const { aim, attack, boss, health, rounds } = trialSettings;

const rows: Record<number, Row> = {
  // What opens a feature, and the stamina that it takes. `tools/runs/month.ts` tells when a plain player gets there: in
  // the first week something opens each day, and no run opens three things, though ten wins bring 32 trophies.
  1: trophies(0, 5), // adventure
  2: level(3), // its pass, not before the fifth run
  3: level(4, '探险已开启'), // expeditions: the first, and the others
  5: level(6, ANOTHER_EXPEDITION),
  7: level(8, ANOTHER_EXPEDITION),
  9: level(10, ANOTHER_EXPEDITION),
  93: level(12, ANOTHER_EXPEDITION),
  4: trophies(45, 5), // boss challenge
  6: trophies(300), // fifth place of the random shop
  8: level(8), // sixth place of the random shop
  11: runs(2), // monthly card
  16: runs(17), // world boss
  17: runs(11), // level package
  25: trophies(85, 5), // ranked rooms
  29: text(clubWelcome), // first likes in the game club
  30: text(clubDays), // days in the game club
  35: runs(19), // training ground
  42: runs(1), // summoning tree
  60: runs(5, 5), // treasure realm
  65: runs(3), // events
  66: runs(1), // lessons
  70: trophies(120), // limited events
  74: trophies(155, 5), // tower
  75: trophies(190), // runes
  83: trophies(100, 0), // climbing event
  86: trophies(800, 0), // rune event
  105: trophies(55, 0), // rising star
  106: trophies(0, 0), // dungeons
  113: trophies(260, 0), // peak battle
  126: trophies(225, 0), // 1v1 arena
  127: trophies(200), // the recharge event opens by itself

  // Runs
  71: text('0.5'), // extra weight of a plant that the shop hasn't shown yet
  72: number(20), // sunshine of the tower: at the start of a floor, and after a round
  73: number(10),
  96: number(5), // stars of the plants that the ranked rooms lend
  136: { wayPoint: 15 }, // stamina for a sweep through the tower
  107: { wayPoint: 3 }, // stamina for some hours of an expedition at once
  110: number(5), // extra seeds of a new lianpeng in the tower
  111: number(1), // draws that cost no life
  112: text([aim, boss, attack, health, rounds].join(';')),
  114: text('3,50'), // endless mode: the highest factor on the rewards of a run, and its price in diamonds
  116: number(20), // building a lineup for the arena: sunshine at the start, each round, and rounds
  117: number(10),
  118: number(10),
  131: number(challenge.sunshine),
  132: number(challenge.lives),
  133: number(challenge.team),
  134: text('9999;1;0;0;0;1;3'), // rental market: rentals a day, rented at once, …, own listings, reservations a day

  // World boss
  14: text(sharedReward), // for all who took part, when the boss falls
  15: number(3), // challenges each time that a boss comes

  // Limits and prices
  22: number(5), // videos a day for more points after a victory, and for keeping them after a defeat
  24: number(5),
  119: number(5),
  23: number(15), // levels of the ranked pass that play brings in a day
  32: number(5), // minutes that notices scroll
  41: number(20), // diamonds in place of a video
  67: text(heroCosts.join('|')), // crystals for each draw of the limited event
  62: text(luckyCosts.join('|')), // tickets for each draw on the lucky board
  // The daily free gifts of the recharge activity, one row for each kind of its rounds
  61: text(freeEachDay.plain),
  87: text(freeEachDay.rune),
  128: text(freeEachDay.totalTopUp),
};

export const globalConfig: readonly GlobalRow[] = Object.entries(rows).map(([id, row]) => ({ id: Number(id), ...row }));
