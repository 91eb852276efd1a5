import type { Component } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import type { GameEvents } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { goMall, isShown } from '../popups/ways/jumps';
import { EShopMenuIndex } from '../popups/ways/menus';

interface Currency {
  amount(): number;
  /** The event that is raised when the amount changes. */
  event: keyof GameEvents;
  /** Opens the page where players get more of it. */
  getMore?: () => void;
}

const toMall = (section: EShopMenuIndex) => (): void => {
  if (!vq_common.config.getUms_PayOpen()) {
    gg.tzUtils.showToast('IOS暂未开放');
    return;
  }
  if (!isShown(PanelConfigs.ShopEntrance)) gg.eventManager.emit('CurrencyToMall');
  goMall(section, 0);
};

/** The panel of the rune activity. */
interface RuneActivity extends Component {
  goToDisCount(): void;
}

function toRuneActivity(): void {
  const panel = PanelConfigs.RuneActivity;
  if (isShown(panel)) gg.panelRouter.getPanel(panel)?.getComponent<RuneActivity>('RuneActivity')?.goToDisCount();
  else ViewMgr.Inst.showResViewWindow(panel);
}

function toRecharge(): void {
  if (!isShown(PanelConfigs.rechargeBuyGift)) ViewMgr.Inst.showResViewWindow(PanelConfigs.rechargeBuyGift);
}

export const currencies: Readonly<Record<CurrencyBadge, Currency>> = {
  [CurrencyBadge.Gold]: {
    amount: () => gg.userMgr.JB,
    event: 'OnUserCoinChange',
    getMore: toMall(EShopMenuIndex.jewel),
  },
  [CurrencyBadge.Diamond]: {
    amount: () => gg.userMgr.getServerData().diamonds,
    event: 'diamonds',
    getMore: toMall(EShopMenuIndex.pay),
  },
  [CurrencyBadge.TL]: {
    amount: () => gg.userMgr.TL,
    event: 'OnUserTLChange',
    getMore: () => ViewMgr.Inst.showResViewWindow(PanelConfigs.getTL),
  },
  [CurrencyBadge.SkinCoin]: {
    amount: () => gg.userMgr.getServerData().skinCoin,
    event: 'skinChip',
    getMore: toMall(EShopMenuIndex.jewel),
  },
  [CurrencyBadge.Lottery]: {
    amount: () => gg.userMgr.getLotteryNum(),
    event: 'LotteryChange',
    getMore: toRecharge,
  },
  [CurrencyBadge.RuneLottery]: {
    amount: () => gg.userMgr.getRuneLotteryNum(),
    event: 'LotteryChange',
    getMore: toRuneActivity,
  },
  [CurrencyBadge.UserRuneExp]: { amount: () => gg.userMgr.getUserRuneExp(), event: 'UserRunExpChange' },
  [CurrencyBadge.pvpGold]: { amount: () => gg.userMgr.getArenaCoin(), event: 'OnPvpGold' },
};
