import { guarded } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import {
  EActivityTaskType as Activity,
  AscendTask as Ascend,
  NewPlayerTaskType as Newcomer,
  RechargeTask as Recharge,
  MoTa_TaskGameType as Tower,
} from '#src/enums/activityTasks';
import { ADVENTURES, GAMEMODE } from '#src/enums/run';
import { TaskType } from '#src/enums/TaskType';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import type { Counters } from '#src/upper/Counters';
import type { Deed, Deeds } from '#src/upper/deeds';
import { upper } from '#src/upper/index';

type Count<Kind> = (kind: Kind, amount?: number) => void;

interface Counter<Kind> {
  /** Modes in which the deeds count; all modes when absent. */
  modes?: readonly GAMEMODE[];
  count: Count<Kind>;
  /** What each deed counts for: a kind alone counts 1, a function works the amount out from the facts. */
  deeds: { readonly [D in Deed]?: Kind | ((count: Count<Kind>, ...facts: Deeds[D]) => void) };
}

type Hear = (deed: Deed, facts: Deeds[Deed]) => void;

const counter =
  <Kind extends string | number>({ modes, count, deeds }: Counter<Kind>): Hear =>
  (deed, facts) => {
    const own = deeds[deed] as Kind | ((count: Count<Kind>, ...facts: Deeds[Deed]) => void) | undefined;
    if (own === undefined || (modes && !modes.includes(gg.gameMgr.getGameMode()))) return;
    if (typeof own === 'function') own(count, ...facts);
    else count(own);
  };

const { Guo, Flower, Ke, Cai, Ghost } = PlantCategories;

const milestones: Readonly<Record<number, Activity>> = { 4: Activity.melee1, 7: Activity.melee2, 10: Activity.melee3 };
const deployed: Readonly<Partial<Record<PlantCategories, Tower>>> = {
  [Guo]: Tower.Mota_GoIntoBattle_Fruit,
  [Flower]: Tower.Mota_GoIntoBattle_Flower,
  [Ke]: Tower.Mota_GoIntoBattle_Ke,
  [Cai]: Tower.Mota_GoIntoBattle_Vegetable,
  [Ghost]: Tower.Mota_GoIntoBattle_Ghost,
};

const countTask: Count<TaskType> = (kind, amount) => upper.tasks.completeTask(kind, null, amount);
const countRecharge: Count<Recharge> = (kind, amount) => upper.recharge.completeTask(kind, amount);
const chosen = (): number => upper.plantAscend.getActivityChoosePlant();
const isTraining = (): boolean => gg.gameMgr.getGameMode() === GAMEMODE.test;

/** All counters. */
const all: readonly Hear[] = [
  // The player's tasks
  counter<TaskType>({
    count: countTask,
    deeds: {
      arenaOver: TaskType.arenaGame,
      cardGameOver: TaskType.arenaGame,
      divisionReached: TaskType.arenaDan,
      endlessEntered: TaskType.participationTreasureTrove,
      boughtInRandomShop: TaskType.randomShopBuy,
      floorWon: (count, floors) => count(TaskType.treasureTrove, floors),
      missionsClaimed: (count, missions) => count(TaskType.completeDispatch, missions),
      plantUpgraded: TaskType.plantUpgrade,
      plantsDrawn: (count, plants, isForSeeds) => {
        const { diamondDrawCardOne, diamondDrawCardTen, drawCard, seedDrawCardOne, seedDrawCardTen } = TaskType;
        const [one, ten] = isForSeeds ? [seedDrawCardOne, seedDrawCardTen] : [diamondDrawCardOne, diamondDrawCardTen];
        count(plants === 1 ? one : ten, plants);
        count(drawCard, plants);
      },
      roundOver: (count, isWon) => {
        if (isWon) count(TaskType.meleeWin);
        count(TaskType.meleeInsistRound);
      },
      roomOver: (count, rank) => {
        count(TaskType.arenaGame);
        count(`${TaskType.arenaGame}|${rank}` as TaskType);
      },
      runOver: (count, wins) => {
        if (wins >= 10) count(TaskType.meleeWinTenTimes);
        if (wins >= 7) count(TaskType.meleeGetSilverMedal);
      },
    },
  }),
  counter<TaskType>({
    modes: ADVENTURES,
    count: countTask,
    deeds: {
      foodGiven: TaskType.meleeUseProps,
      plantSold: TaskType.meleeSellPlant,
    },
  }),
  counter<TaskType>({
    modes: [...ADVENTURES, GAMEMODE.worldBoss],
    count: countTask,
    deeds: { plantBecameSuper: TaskType.meleeSyntheticSuperPlant },
  }),
  // The first week's adventure
  counter<Activity>({
    count: (kind, amount) => upper.activityTasks.completeTask(kind, amount),
    deeds: {
      diamondsSpent: (count, amount) => count(Activity.totalConsumeDiamond, amount),
      goldGained: (count, amount) => count(Activity.totalGetGold, amount),
      lessonPassed: Activity.newPlayerTeach,
      mergedToSuper: Activity.meleeSyntheticSuperPlant,
      missionsClaimed: (count, missions) => count(Activity.completeDispatch, missions),
      plantUpgraded: Activity.upgradePlant,
      plantsDrawn: (count, plants) => count(Activity.drawCard, plants),
      roomOver: (count, rank) => rank <= 3 && count(Activity.arenaTopThree),
      roundOver: (count, isWon, wins) => {
        if (!isWon) return;
        count(Activity.meleeWinNum);
        if (milestones[wins]) count(milestones[wins]);
      },
      staminaSpent: (count, amount) => count(Activity.consumptionTl, amount),
      videoWatched: Activity.totalVideo,
    },
  }),
  counter<Activity>({
    count: (kind, amount) => upper.sevenDayGift.completeTask(kind, amount),
    deeds: {
      floorWon: (count, floors) => count(Activity.melee4, floors),
      lessonPassed: Activity.newPlayerTeach,
      mergedToSuper: Activity.meleeSyntheticSuperPlant,
      missionsClaimed: (count, missions) => count(Activity.completeDispatch, missions),
    },
  }),
  // The chain that leads new players
  counter<Newcomer>({
    modes: ADVENTURES,
    count: (kind, value) => upper.newPlayerTasks.completeTask(kind, value),
    deeds: {
      enemyDefeated: (count, _by, school) => {
        if (school === Guo) count(Newcomer.fruitKill);
        count(Newcomer.kill);
      },
      foodGiven: Newcomer.useProps,
      mergedToSuper: Newcomer.changeSuperPlant,
      plantBought: (count, _unitId, school) => count(Newcomer.goBattle, school),
      plantSold: (count, unitId) => count(Newcomer.sellPlant, unitId),
      runOver: Newcomer.reachTrophyNum,
      shopRefreshed: Newcomer.refresh,
      fruitsStrengthened: (count, _amount, by) => {
        if (by === ActionPlant.ganzhe) count(Newcomer.sugarcaneAttribute, 1);
        if (by === ActionPlant.bale) count(Newcomer.BalletAbsorption);
      },
      sunshineSpent: (count, amount) => count(Newcomer.consumeSunshine, amount),
      victoryBooked: Newcomer.victory,
    },
  }),
  // The welfare centre's raffle
  counter({ count: () => upper.welfareCenter.addTenWinProgress(), deeds: { victoryBooked: 1 } }),
  // The activities around purchases
  counter<Recharge>({
    count: countRecharge,
    deeds: {
      canEaten: Recharge.useCan,
      harmDone: (count, amount, school) => school === Flower && count(Recharge.floralSystemHarm, amount),
      runeUpgraded: Recharge.rune_Upgrade,
      runesDecomposed: (count, runes) => count(Recharge.rune_Decompose, runes),
      runesGained: (count, runes) => count(Recharge.rune_getNums, runes),
      arenaOver: (count, isWon) => isWon && count(Recharge.soloBattleWin),
      roomOver: (count, rank) => rank === 1 && count(Recharge.pvpChampion),
      runOver: (count, wins) => wins >= 10 && count(Recharge.pveTenWin),
      shellBroken: Recharge.shellCrushing,
      towerFloorWon: Recharge.mota_EnterCeng,
      fruitsStrengthened: (count, _amount, _by, isFromShop) => isFromShop && count(Recharge.fruitLineSwallow),
      withered: Recharge.triggerWither,
    },
  }),
  counter<Recharge>({
    modes: [GAMEMODE.tower],
    count: countRecharge,
    deeds: {
      enemyDefeated: Recharge.mota_KillPlant,
      strengthChanged: (count, strength) => count(Recharge.mota_Attribute, strength),
      sunshineSpent: (count, amount) => count(Recharge.mota_CostSunshine, amount),
    },
  }),
  // The tower's pass
  counter<Tower>({
    modes: [GAMEMODE.tower],
    count: (kind, amount = 1) => upper.tower.completeTask(kind, amount),
    deeds: {
      canEaten: Tower.Mota_Use_Can,
      enemyDefeated: Tower.MoTa_KillTask,
      harmDone: (count, amount, school) => school === Flower && count(Tower.Mota_Flower_CauseDamage, amount),
      plantBought: (count, _unitId, school, hasJoined) => {
        const kind = deployed[school];
        if (kind && !hasJoined) count(kind);
      },
      shellBroken: Tower.Mota_Destroy_Shell,
      sunshineSpent: (count, amount) => count(Tower.MoTa_CostSunShine, amount),
      fruitsStrengthened: (count, amount) => count(Tower.MoTa_Attribute_Fruit, amount),
      withered: Tower.Mota_diaoling,
    },
  }),
  // The activity around one chosen plant
  counter<Ascend>({
    count: (kind) => upper.plantAscend.completeTask(kind),
    deeds: {
      enemyDefeated: (count, by) => {
        const isInRow = by === chosen() && gg.gameMgr.battle.getTeamActionIndex(by) >= 0;
        if (isInRow && !isTraining()) count(Ascend.defeatEnemy);
      },
      plantBought: (count, unitId, _school, hasJoined) => {
        if (unitId === chosen() && !hasJoined && !isTraining()) count(Ascend.deployPlant);
      },
      plantUpgraded: (count, unitId) => unitId === chosen() && count(Ascend.upgradeStar),
      roomOver: (count, rank, row) => rank <= 3 && row.includes(chosen()) && count(Ascend.pvpWin),
      runOver: (count, wins, row) => {
        if (!row.includes(chosen())) return;
        if (wins >= 10) count(Ascend.tenWin);
        if (wins >= 50) count(Ascend.fiftyWin);
      },
    },
  }),
  // The road of growth is counted by the server
  counter({ count: () => upper.growUp.checkRedPoint(), deeds: { plantUpgraded: 1 } }),
];

/** An error in one counter affects neither the others nor the action that is counted. */
export const counters: Counters = {
  hear(deed, facts) {
    for (const hear of all) guarded(`counting ${deed}`, () => hear(deed, facts));
  },
};
