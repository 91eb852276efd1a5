import { EActivityTaskType } from '#src/enums/activityTasks';
import { ProStuck } from '#src/enums/run';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BookType } from '#src/ui/popups/ways/menus';
import {
  toAdventure,
  toArena,
  toBosses,
  toCultivation,
  toDraws,
  toMissions,
  toRooms,
  toShop,
  toShopAnyway,
  type Way,
} from '../tasks/places';

const { sevenGo, TeachMain, ValuableBookEntrance } = PanelConfigs;

const toLessons: Way = (shown) => {
  if (isUnlocked(ProStuck.TeachLv)) ViewMgr.Inst.showResViewWindow(TeachMain, shown);
};
const toPasses: Way = (shown) => {
  if (isUnlocked(ProStuck.LuanDouBook)) ViewMgr.Inst.showResViewWindow(ValuableBookEntrance, shown, BookType.GatePass);
};
/** Several modes count for the task, so a window asks which one to open. */
const ask: Way = (shown) => ViewMgr.Inst.showResViewWindow(sevenGo, null, { goCb: shown });

const ways: { readonly [Kind in EActivityTaskType]?: Way } = {
  [EActivityTaskType.melee1]: toAdventure,
  [EActivityTaskType.melee2]: toAdventure,
  [EActivityTaskType.melee3]: toAdventure,
  [EActivityTaskType.melee4]: toAdventure,
  [EActivityTaskType.meleeSyntheticSuperPlant]: toAdventure,
  [EActivityTaskType.meleeWinNum]: toAdventure,
  [EActivityTaskType.totalGetGold]: toAdventure,
  [EActivityTaskType.completeDispatch]: toMissions,
  [EActivityTaskType.userUpgrade]: ask,
  [EActivityTaskType.totalVideo]: ask,
  [EActivityTaskType.consumptionTl]: ask,
  [EActivityTaskType.totalConsumeDiamond]: toDraws,
  [EActivityTaskType.drawCard]: toDraws,
  [EActivityTaskType.upgradePlant]: toCultivation,
  [EActivityTaskType.game1v1Win]: toArena,
  [EActivityTaskType.arenaTopThree]: toRooms,
  [EActivityTaskType.bossSimple]: toBosses,
  [EActivityTaskType.bossDifficulty]: toBosses,
  [EActivityTaskType.bossHell]: toBosses,
  [EActivityTaskType.newPlayerTeach]: toLessons,
  [EActivityTaskType.meleeLookUpgrade]: toPasses,
  [EActivityTaskType.havePlant]: toShop,
  [EActivityTaskType.haveRarePlant]: toShop,
  [EActivityTaskType.collectSummonPlant]: toShop,
  [EActivityTaskType.collectFruitPlant]: toShop,
  [EActivityTaskType.collectCannedPlant]: toShop,
  [EActivityTaskType.getCannedPlant]: toShop,
  [EActivityTaskType.collectGenre]: toShopAnyway,
};

/** Returns what leads to where a task is done; null if no page does. */
export const activityWay = (kind: EActivityTaskType): Way | null => ways[kind] ?? null;
