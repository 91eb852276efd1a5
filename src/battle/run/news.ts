import { guarded } from '#engine';
import type { BattleNews } from '#src/battle/core/World';
import type { Plant } from '#src/battle/units/Plant';
import { WorldBossPlant } from '#src/battle/units/WorldBossPlant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import type { Report } from '#src/player/runs/runReports';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import type { GameMgr } from './GameMgr';

type Listeners = { readonly [K in keyof BattleNews]: (hub: GameMgr, ...facts: BattleNews[K]) => void };

const isIn = (hub: GameMgr, ...modes: GAMEMODE[]): boolean => modes.includes(hub.getGameMode());

/** The boss keeps the attack that it has gained until the run is over. */
function keepWorldBoss(hub: GameMgr, boss: WorldBossPlant): void {
  const { att } = boss.getPlatData().buffData;
  if (!isIn(hub, GAMEMODE.worldBoss) || att === hub.worldBossBuffData.att) return;
  hub.worldBossBuffData = { ...hub.worldBossBuffData, att };
  gg.eventManager.emit('UpdateWorldBossHp');
}

/** Passes on what happens in battles: to reports, to screens, and to all who count deeds. */
const listeners: Listeners = {
  event(_hub, { eventTime, plant }, isLeft) {
    if (eventTime === SkillTime.KilledEnemy && isLeft && plant) countDefeat(plant);
  },

  eventOver(hub, time, data) {
    if (hub.battle.isFightFromServer()) gg.eventManager.emit('PVP_SKILLTIMEOVER', { time, data });
  },

  diedInPlayback(hub, unit, moment, killer) {
    const isMatch = isIn(hub, GAMEMODE.pvp, GAMEMODE.battle1v1, GAMEMODE.peak_finals);
    if (isMatch && killer?.isLeft && !unit.isLeft) countDefeat(killer);
    upper.emoji.triggerEmoji(0, unit);
    if (!unit.isLeft && moment === SkillTime.SelfDie) gg.eventManager.emit('PVP_KilledEnemy');
  },

  harm(_hub, hp, unit) {
    upper.worldBoss.checkSendHarmToServer(hp, unit);
    upper.peakBattle.updateQualifierHarm(hp, unit.isLeft);
  },

  clash(hub) {
    const stats = hub.getTDData('battle_stats_info') as Report | null;
    hub.setTDData({ ...stats, num_clashes: Number(stats?.num_clashes ?? 0) + 1 }, 'battle_stats_info');
  },

  shellBroken(_hub, unit) {
    if (unit.isLeft) did('shellBroken');
  },

  withered(_hub, unit) {
    if (unit.isLeft) did('withered');
  },

  skillHarm(_hub, source, amount) {
    if (source.isLeft) did('harmDone', amount, source.plantCategories);
  },

  categoriesAdd(hub, amount, giver, isSwallowed) {
    if (!giver.isCategories(PlantCategories.Guo)) return;
    did('fruitsStrengthened', amount, giver.getActionPlant(), isSwallowed);
    teach(hub, giver, amount);
  },

  strengthChanged(hub, unit) {
    if (unit instanceof WorldBossPlant) keepWorldBoss(hub, unit);
    if (!unit.isLeft) return;
    did('strengthChanged', Math.max(unit.getHp(), unit.getAtt()));
    if (isIn(hub, GAMEMODE.battle1v1) && !hub.battle.getIsOnFight()) upper.arena.reqSoloArenaSaveLineupC2S();
  },

  canEaten: () => did('canEaten'),

  merged(_hub, unit, hasBecomeSuper) {
    reportMerge(unit.getActionPlant(), hasBecomeSuper);
    if (hasBecomeSuper) did('mergedToSuper');
  },

  levelUp(hub, unit) {
    gg.eventManager.emit('OnPlantLevelUp');
    if (unit.isLeft && hub.battle.getIsOnBeiZhan()) did('plantBecameSuper');
  },

  joined(hub, _unit, place) {
    if (isIn(hub, GAMEMODE.pvp)) upper.pvp.sellPlantByIndex(place);
  },

  luck: (_hub, sunshine) => gg.tzUtils.showToast(`幸运女神给你带来${sunshine}点阳光`),
  given: (_hub, sunshine) => gg.tzUtils.showToast(`获得${sunshine}阳光`),

  shopIsEmpty: () => gg.tzUtils.showToast('没有植物请更换账号 或 重置-------导致原因:服务器地址更换'),
};

const countDefeat = (killer: Plant): void =>
  did('enemyDefeated', killer.getActionPlant(), killer.getCfgInfo().cardType);

function reportMerge(unitId: ActionPlant, isSuper: boolean): void {
  const { version } = platform;
  if (isSuper) {
    const row = ReportDef.getChallengePlantStuckDes(1);
    gg.userMgr.newUserReport(ReportDef.newUserReport401, version, `${unitId}_${row}`);
    vq_common.mpsdk.reportEventOnce(ReportDef.ver2_9_90Port2, version, String(unitId));
  } else if (unitId === ActionPlant.hg) gg.userMgr.newUserReport(ReportDef.newUserReport20, version);
}

/** Reports progress in the lessons, which are about three fruits. */
function teach(hub: GameMgr, giver: Plant, amount: number): void {
  const told = (lv: number, num = 1) => gg.eventManager.emit('TeachGamePlayTask', { lv, num });
  switch (giver.getActionPlant()) {
    case ActionPlant.ganzhe: {
      const mates = hub.battle
        .getAlivePlants(giver.isLeft)
        .filter((unit) => unit !== giver && unit.isCategories(PlantCategories.Guo));
      const others = mates.filter((unit) => unit.getActionPlant() !== ActionPlant.ganzhe);
      told(0, Math.floor((amount / (mates.length || 1)) * others.length));
      break;
    }
    case ActionPlant.taozi:
      told(1);
      break;
    case ActionPlant.bale:
      told(2);
      break;
  }
}

/** Passes a battle's news on to its listener. An error there changes nothing in the battle. */
export function tellNews<K extends keyof BattleNews>(hub: GameMgr, what: K, ...facts: BattleNews[K]): void {
  guarded(`battle news: ${what}`, () => listeners[what](hub, ...facts));
}
