import { eventPlants } from '#src/enums/recharge';
import { ProStuck } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isTrophyRoadOpen, isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import { clearWay, goMall, goPassBook, goRankedRooms, goShop, isShown, mayLeave, openOrFront, refuse } from './jumps';
import { EShopMenuIndex, EWelfareCenterActivity, type From, ShopType } from './menus';

/** Where players get a plant, by the number of the way. */
export const plantSouce: Readonly<Record<number, string>> = {
  1: '神树召唤',
  2: '首冲奖励',
  3: '七日签到',
  4: '新手福利',
  5: '竞技场通行证',
  6: '自选精灵',
  7: '精灵圣殿',
  8: '竞技场',
  9: '竞技场商店',
  10: '运营活动',
  11: '奖杯指南',
};

const SIGN_IN = 3;
const EVENTS = 10;

/**
 * Opens the place of a way. True closes the information popup, false leaves it open; null if the jump calls `close`
 * itself.
 */
type Jump = (cardId: number, close: () => void) => boolean | null;

const { welfareCenter, rechargeActivity, totalTopUp, trophyReward, firstCharge } = PanelConfigs;

/** Whether a way is offered for a plant: the one through events is only for plants that events bring. */
export const isPlantWayOpen = (way: number, cardId: number): boolean =>
  way in jumps && (way !== EVENTS || eventPlants.includes(cardId));

/** Opens a page, and closes the popup only when that page is there. */
function openFirst<D>(panel: PanelRecord<D>, data: NoInfer<D>, close: () => void): null {
  const clear = clearWay(panel);
  const shown = (): void => {
    if (!isShown(panel)) return;
    clear();
    close();
  };
  ViewMgr.Inst.showResViewWindow(panel, shown, data);
  return null;
}

const jumps: Readonly<Record<number, Jump>> = {
  1: () => isUnlocked(ProStuck.MainLottery) && openOrFront(PanelConfigs.drawCard),
  2: (id, close) => openFirst(firstCharge, { id }, close),
  3: (_, close) => openFirst(welfareCenter, { type: EWelfareCenterActivity.sign }, close),
  4: () => refuse('已结束'),
  5: () => isUnlocked(ProStuck.LuanDouBook) && goPassBook(),
  6: () => goMall(EShopMenuIndex.shop),
  7: () => goMall(EShopMenuIndex.card),
  8: goRankedRooms,
  9: () => isUnlocked(ProStuck.PVP) && goShop({ entranceType: ShopType.ShopPvp }),
  10: goRecharge,
  11: () => (isTrophyRoadOpen() ? openOrFront(trophyReward) : refuse('功能暂未开启')),
};

export function followPlantWay(way: number, cardId: number, close: () => void): void {
  const answer = jumps[way]?.(cardId, close) ?? null;
  if (answer === false) return;
  if (answer) close();
  // The sign-in is a page of the welfare centre itself.
  if (way !== SIGN_IN) gg.panelRouter.hideOpen(welfareCenter);
}

/** The panel of the recharge activity, which brings event plants in every round; null while it is closed. */
export function eventPanel() {
  const { recharge } = upper;
  if (recharge.isOpenHylsActivity()) return rechargeActivity;
  return recharge.isOpenTotalTopUp() ? totalTopUp : null;
}

/** Opens the activity's prizes: the first page of one panel, and the second of the other. */
function goRecharge(): boolean {
  const panel = eventPanel();
  if (!panel) return refuse('活动暂未开启');
  const toggleIndex = panel === totalTopUp ? 0 : 1;
  if (isShown(panel)) gg.eventManager.emit('RechargeActivityToToggleIndex', toggleIndex);
  return openOrFront(panel, { toggleIndex });
}

/** Calls `go`, or tells the player why the present screen can't be left now. */
export function clickItemFrom(from: From | undefined, go: () => void): void {
  if (mayLeave(from)) go();
}
