import { RechargeTask } from '#src/enums/activityTasks';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RuneMgr, RuneOperateSelectType } from '#src/player/runes/RuneMgr';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { arrive, goShop } from '#src/ui/popups/ways/jumps';
import { ShopType } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';
import { toArena } from '../../tasks/places';

const { pvpView, rechargeActivity, RuneActivity, totalTopUp } = PanelConfigs;

/** Hides the activity's panels once the new page covers them, so that they need no closing animation. */
const arrived = (error?: Error): void => {
  if (!error) gg.panelRouter.hideOpen(rechargeActivity, RuneActivity, totalTopUp);
};

const toTower = (): void => {
  if (isUnlocked(ProStuck.Tower)) upper.tower.goTowerHoemPage((isThere) => isThere && arrived());
};
const toRunes = (type: RuneOperateSelectType) => (): void => {
  if (isUnlocked(ProStuck.Rune)) RuneMgr.INST.jumpToRuneOperate(type, undefined, arrived);
};

const ways: { readonly [Kind in RechargeTask]?: () => void } = {
  [RechargeTask.pvpChampion]() {
    if (isUnlocked(ProStuck.PVP)) void arrive(pvpView, upper.pvp.enterPVP(false), arrived);
  },
  [RechargeTask.soloBattleWin]: () => toArena(arrived),
  [RechargeTask.mota_EnterCeng]: toTower,
  [RechargeTask.mota_KillPlant]: toTower,
  [RechargeTask.mota_CostSunshine]: toTower,
  [RechargeTask.mota_Attribute]: toTower,
  [RechargeTask.rune_Decompose]: toRunes(RuneOperateSelectType.consume),
  [RechargeTask.rune_Upgrade]: toRunes(RuneOperateSelectType.levelup),
  [RechargeTask.rune_getNums]() {
    if (isUnlocked(ProStuck.Rune)) goShop({ entranceType: ShopType.ShopRune }, arrived);
  },
};

/** Leads to where the task is done: most are done in adventures. */
export function goToTask(kind: RechargeTask): void {
  const way = ways[kind];
  if (way) way();
  else ViewMgr.Inst.goAdventure(arrived);
}
