import { guarded } from '#engine';
import type { BattleEvent } from '#src/battle/core/events';
import type { BattleNews } from '#src/battle/core/World';
import type { Plant } from '#src/battle/units/Plant';
import { WorldBossPlant } from '#src/battle/units/WorldBossPlant';
import { ActionPlant } from '#src/enums/ActionPlant';
import {
  AscendTask,
  EActivityTaskType,
  NewPlayerTaskType as Newcomer,
  RechargeTask as Recharge,
  MoTa_TaskGameType as Tower,
} from '#src/enums/activityTasks';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { TaskType } from '#src/enums/TaskType';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { upper } from '#src/upper/index';
import type { Report } from '#src/upper/Run';
import type { GameMgr } from './GameMgr';

type Listeners = { readonly [K in keyof BattleNews]: (hub: GameMgr, ...facts: BattleNews[K]) => void };

const isIn = (hub: GameMgr, ...modes: GAMEMODE[]): boolean => modes.includes(hub.getGameMode());
const isAdventure = (hub: GameMgr): boolean => isIn(hub, GAMEMODE.nomal, GAMEMODE.forever);

/** Counts for the recharge activity, and in the tower for its pass as well. */
function count(hub: GameMgr, recharge: Recharge, tower: Tower, amount = 1): void {
  upper.recharge.completeTask(recharge, amount);
  if (isIn(hub, GAMEMODE.tower)) upper.tower.completeTask(tower, amount);
}

const deployTasks: { readonly [C in PlantCategories]?: Tower } = {
  [PlantCategories.Guo]: Tower.Mota_GoIntoBattle_Fruit,
  [PlantCategories.Flower]: Tower.Mota_GoIntoBattle_Flower,
  [PlantCategories.Ke]: Tower.Mota_GoIntoBattle_Ke,
  [PlantCategories.Cai]: Tower.Mota_GoIntoBattle_Vegetable,
  [PlantCategories.Ghost]: Tower.Mota_GoIntoBattle_Ghost,
};

/** What it has grown by stays with it for the run. */
function keepWorldBoss(hub: GameMgr, boss: WorldBossPlant): void {
  const { att } = boss.getPlatData().buffData;
  if (!isIn(hub, GAMEMODE.worldBoss) || att === hub.worldBossBuffData.att) return;
  hub.worldBossBuffData = { ...hub.worldBossBuffData, att };
  gg.eventManager.emit('UpdateWorldBossHp');
}

/** Who counts what happens in battles: tasks, reports and screens. */
const listeners: Listeners = {
  event(hub, event, isLeft) {
    countForAscend(hub, event, isLeft);
    const { eventTime, plant } = event;
    if (eventTime !== SkillTime.KilledEnemy) return;
    const isOurs = !!plant?.isLeft;
    if (isOurs && isAdventure(hub) && plant.getCfgInfo().cardType === PlantCategories.Guo)
      upper.newPlayerTasks.completeTask(Newcomer.fruitKill);
    if (isOurs && isLeft && isIn(hub, GAMEMODE.tower)) count(hub, Recharge.mota_KillPlant, Tower.MoTa_KillTask);
    if (isLeft || event.isAllMgr) upper.newPlayerTasks.completeTask(Newcomer.kill);
  },

  eventOver(hub, time, data) {
    if (hub.battle.isFightFromServer()) gg.eventManager.emit('PVP_SKILLTIMEOVER', { time, data });
  },

  diedInPlayback(_hub, unit, moment) {
    upper.emoji.triggerEmoji(0, unit.getActionPlant());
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

  shellBroken(hub, unit) {
    if (unit.isLeft) count(hub, Recharge.shellCrushing, Tower.Mota_Destroy_Shell);
  },

  withered: (hub) => count(hub, Recharge.triggerWither, Tower.Mota_diaoling),

  skillHarm(hub, source, amount) {
    const isOurFlower = source.isLeft && source.plantCategories === PlantCategories.Flower;
    if (isOurFlower) count(hub, Recharge.floralSystemHarm, Tower.Mota_Flower_CauseDamage, amount);
  },

  categoriesAdd(hub, amount, giver, isSwallowed) {
    if (!giver.isCategories(PlantCategories.Guo)) return;
    if (isSwallowed) upper.recharge.completeTask(Recharge.fruitLineSwallow, 1);
    countLesson(hub, giver, amount);
    if (isIn(hub, GAMEMODE.tower)) upper.tower.completeTask(Tower.MoTa_Attribute_Fruit, amount);
  },

  strengthChanged(hub, unit) {
    if (unit instanceof WorldBossPlant) keepWorldBoss(hub, unit);
    if (!unit.isLeft) return;
    if (isIn(hub, GAMEMODE.tower))
      upper.recharge.completeTask(Recharge.mota_Attribute, Math.max(unit.getHp(), unit.getAtt()));
    else if (isIn(hub, GAMEMODE.battle1v1) && !hub.battle.getIsOnFight()) upper.arena.reqSoloArenaSaveLineupC2S();
  },

  canEaten: (hub) => count(hub, Recharge.useCan, Tower.Mota_Use_Can),

  merged(_hub, _unit, hasBecomeSuper) {
    if (!hasBecomeSuper) return;
    upper.activityTasks.completeTask(EActivityTaskType.meleeSyntheticSuperPlant);
    upper.sevenDayGift.completeTask(EActivityTaskType.meleeSyntheticSuperPlant);
    upper.newPlayerTasks.completeTask(Newcomer.changeSuperPlant);
  },

  levelUp(hub, unit) {
    gg.eventManager.emit('OnPlantLevelUp');
    if (unit.isLeft && isAdventure(hub) && hub.battle.getIsOnBeiZhan())
      upper.tasks.completeTask(TaskType.meleeSyntheticSuperPlant);
  },

  deployed(hub, unit) {
    if (isIn(hub, GAMEMODE.test)) return;
    if (unit.plantType === upper.plantAscend.getActivityChoosePlant())
      upper.plantAscend.completeTask(AscendTask.deployPlant);
    const task = deployTasks[unit.plantCategories];
    if (task && isIn(hub, GAMEMODE.tower)) upper.tower.completeTask(task, 1);
  },

  joined(hub, _unit, place) {
    if (isIn(hub, GAMEMODE.pvp)) upper.pvp.sellPlantByIndex(place, hub.getJBNum());
  },

  shopIsEmpty: () => gg.tzUtils.showToast('没有植物请更换账号 或 重置-------导致原因:服务器地址更换'),
};

/** The activity around one chosen kind of plant counts the enemies that it defeats. */
function countForAscend(hub: GameMgr, event: BattleEvent, isLeft: boolean): void {
  if (isIn(hub, GAMEMODE.test)) return;
  const chosen = upper.plantAscend.getActivityChoosePlant();
  let killer: Plant | null | undefined = null;
  if (isIn(hub, GAMEMODE.pvp)) {
    const isDeath = event.eventTime === SkillTime.SelfDie || event.eventTime === SkillTime.TeamOneDie;
    if (isDeath && !isLeft && event.param && 'plantType' in event.param) killer = event.param;
  } else if (event.eventTime === SkillTime.KilledEnemy && (isLeft || event.isAllMgr)) {
    if (hub.battle.getTeamActionIndex(chosen) >= 0) killer = event.plant;
  }
  if (killer?.getActionPlant() === chosen) upper.plantAscend.completeTask(AscendTask.defeatEnemy);
}

/** Lessons and newcomers' tasks are about three fruits. */
function countLesson(hub: GameMgr, giver: Plant, amount: number): void {
  const teach = (lv: number, num = 1) => gg.eventManager.emit('TeachGamePlayTask', { lv, num });
  switch (giver.getActionPlant()) {
    case ActionPlant.ganzhe: {
      const mates = hub.battle
        .getAlivePlants(giver.isLeft)
        .filter((unit) => unit !== giver && unit.isCategories(PlantCategories.Guo));
      const others = mates.filter((unit) => unit.getActionPlant() !== ActionPlant.ganzhe);
      upper.newPlayerTasks.completeTask(Newcomer.sugarcaneAttribute, 1);
      teach(0, Math.floor((amount / (mates.length || 1)) * others.length));
      break;
    }
    case ActionPlant.taozi:
      teach(1);
      break;
    case ActionPlant.bale:
      upper.newPlayerTasks.completeTask(Newcomer.BalletAbsorption);
      teach(2);
      break;
  }
}

/** A fault of whoever counts changes nothing in the battle. */
export function tellNews<K extends keyof BattleNews>(hub: GameMgr, what: K, ...facts: BattleNews[K]): void {
  guarded(`battle news: ${what}`, () => listeners[what](hub, ...facts));
}
