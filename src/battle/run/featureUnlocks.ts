import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ProStuck, UnlockKind } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { serverTables } from '#src/tables/server/index';
import { topic } from './topic';

export interface UnlockAnswer {
  unLock: boolean;
  /** Tells the player what is missing; "" when nothing is. */
  tip: string;
  /** The same, short enough for a badge. */
  show: string;
  /** Stamina that a start costs. */
  costTl: number;
  unLockType: UnlockKind;
  /** How much of `unLockType` the player needs; -1 if nobody can use the feature yet. */
  unLockNum: number;
}

/** What unlocks a feature, as it is written after the number that a player needs. */
export const unlockWords: Record<UnlockKind, string> = {
  [UnlockKind.trophies]: '奖杯',
  [UnlockKind.level]: '级',
  [UnlockKind.runs]: '大局',
};

interface Feature {
  row: GlobalSetting;
  /** What the tip begins with. */
  name: string;
  /** The badge's word; the row's own when absent, no badge when null. */
  badge?: string | null;
  hasCost?: boolean;
}

const trophies = unlockWords[UnlockKind.trophies];

/** What players need for each feature; null for one that opens by a rule of its own. */
const features: { readonly [F in ProStuck]: Feature | null } = {
  [ProStuck.LuanDouGame]: { row: GlobalSetting.adventure, name: '乱斗模式', hasCost: true },
  [ProStuck.Dispatch]: { row: GlobalSetting.mission1, name: '探险需要', badge: null },
  [ProStuck.LuanDouBook]: { row: GlobalSetting.adventureBook, name: '乱斗通行证', badge: null, hasCost: true },
  [ProStuck.MONTCH_CARD]: { row: GlobalSetting.monthlyCard, name: '月卡功能' },
  [ProStuck.World_Boss]: { row: GlobalSetting.worldBoss, name: '世界Boss' },
  [ProStuck.Level_Pack]: { row: GlobalSetting.levelPackage, name: '等级礼包' },
  [ProStuck.PVP]: { row: GlobalSetting.rankedRooms, name: '竞技场', hasCost: true },
  [ProStuck.TestGame]: { row: GlobalSetting.trainingGround, name: '训练场' },
  [ProStuck.MainLottery]: { row: GlobalSetting.summoningTree, name: '神树召唤' },
  [ProStuck.RechargeActivity]: { row: GlobalSetting.rechargeActivity, name: '运营活动' },
  [ProStuck.TeachLv]: { row: GlobalSetting.lessons, name: '教学关卡' },
  [ProStuck.LimitActivity]: { row: GlobalSetting.limitedEvents, name: '限时活动需要', badge: trophies },
  [ProStuck.Rune]: { row: GlobalSetting.runes, name: '符文需要', badge: trophies },
  [ProStuck.Tower]: { row: GlobalSetting.tower, name: '魔塔需要', badge: trophies, hasCost: true },
  [ProStuck.MeleeRank]: { row: GlobalSetting.rankedWeek, name: '冲榜活动需要', badge: trophies, hasCost: true },
  [ProStuck.RisingStar]: { row: GlobalSetting.risingStar, name: '挑战赛需要', badge: trophies, hasCost: true },
  [ProStuck.RuneActivity]: { row: GlobalSetting.runeActivity, name: '符文活动需要', badge: trophies, hasCost: true },
  [ProStuck.DungeonChallenge]: { row: GlobalSetting.dungeons, name: '副本挑战需要', badge: trophies, hasCost: true },
  [ProStuck.SecretTreasure]: {
    row: GlobalSetting.secretTreasure,
    name: '秘境宝藏需要通关',
    badge: '大局',
    hasCost: true,
  },
  [ProStuck.PeakGame]: { row: GlobalSetting.tournament, name: '巅峰战场需要', badge: trophies, hasCost: true },
  [ProStuck.BattleSolo]: { row: GlobalSetting.arena, name: '暴风竞技场需要', badge: trophies, hasCost: true },
  [ProStuck.ChallengeBoss]: { row: GlobalSetting.bossChallenge, name: '猎星之战需要', badge: trophies, hasCost: true },
  [ProStuck.TeamEditor]: null,
};

/** Features that the server may open for a single player, with their keys in its lock map. */
const serverKeys: { readonly [F in ProStuck]?: string } = {
  [ProStuck.LuanDouGame]: '1',
  [ProStuck.Dispatch]: '2',
  [ProStuck.ChallengeBoss]: '3',
  [ProStuck.TeamEditor]: '4',
  [ProStuck.PVP]: '5',
  [ProStuck.MainLottery]: '6',
  [ProStuck.Tower]: '7',
  [ProStuck.PeakGame]: '8',
  [ProStuck.BattleSolo]: '9',
};

/** Finished adventures that open the adventure's pass, together with its level. A bought pass is always open. */
const BOOK_RUNS = 5;
/** Players of the first versions were promised the ranked rooms at this many trophies. */
const OLD_PVP_THRESHOLD = 1000;

/** May the player use the feature, and if not, why? */
export function checkProUnlock(feature: ProStuck): UnlockAnswer {
  const answer: UnlockAnswer = { unLock: false, tip: '', show: '', costTl: 0, unLockType: 1, unLockNum: 0 };
  const about = features[feature];
  const row = about && serverTables.getGlobalConfg(about.row);
  if (!row) return answer;

  const kind = row.unlockType ?? UnlockKind.trophies;
  const needed = threshold(feature, row.unlock ?? 0);
  const word = unlockWords[kind] ?? '';
  answer.unLockType = kind;
  answer.unLockNum = needed;
  if (about.hasCost) answer.costTl = row.wayPoint ?? 0;
  if (about.badge !== null) answer.show = `${needed}${about.badge ?? word}解锁`;
  answer.tip = feature === ProStuck.LuanDouBook ? `${about.name}未解锁` : `${about.name}${needed}${word}解锁`;

  if (needed === -1) {
    answer.tip = '敬请期待';
  } else if (feature === ProStuck.LuanDouBook) {
    answer.unLock = hasBook(needed);
  } else if (progress(kind) >= needed) {
    answer.unLock = true;
  } else if (getServerUnlock(feature)) {
    answer.unLock = true;
    answer.tip = '';
  }
  return answer;
}

/** Has the server opened the feature for this player? */
export function getServerUnlock(feature: ProStuck): boolean {
  const key = serverKeys[feature];
  return key !== undefined && gg.userMgr.getServerData().userFunctionLockStateMap?.[key] === 'true';
}

function threshold(feature: ProStuck, unlock: number): number {
  if (feature === ProStuck.DungeonChallenge) return 0;
  return feature === ProStuck.PVP && gg.userMgr.checkIsOn1_2_52Low() ? OLD_PVP_THRESHOLD : unlock;
}

function progress(kind: UnlockKind): number {
  const player = gg.userMgr;
  switch (kind) {
    case UnlockKind.trophies:
      return player.getMaxCup();
    case UnlockKind.level:
      return player.getPlayerData().userRating;
    case UnlockKind.runs:
      return player.getAllRoundNum();
    default:
      return 0;
  }
}

function hasBook(level: number): boolean {
  const isPaid = gg.userMgr.getServerData().monthlyCardState?.meleeBookPayState === 1;
  return isPaid || (progress(UnlockKind.level) >= level && progress(UnlockKind.runs) >= BOOK_RUNS);
}

export const featureUnlocks = topic({ checkProUnlock, getServerUnlock });
