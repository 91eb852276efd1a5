import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { openMall } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivatePromotion: undefined;
  }
}

const { drawCard, ShopEntrance, trophyReward, cultivateInfo, cultivateNew } = PanelConfigs;
const ways = { _btDrawCard: drawCard, _btShopClick: ShopEntrance, _btTrophyClick: trophyReward } as const;
const WAY_HEIGHT = 92;
const REST = 170;

const openWays = (): string[] =>
  Object.entries(ways).flatMap(([name, panel]) => (gg.panelRouter.has(panel) ? [name] : []));

/** Is there any place that hands out plants? */
export const canGetPlants = (): boolean => openWays().length > 0;

/** Copies are missing: where they are to be had. */
export class CultivatePromotion extends PopupPanel<undefined> {
  static override readonly className: string = 'CultivatePromotion';

  protected override readonly panel = PanelConfigs.cultivatePromotion;

  protected override fill(): void {
    const open = openWays();
    for (const name of Object.keys(ways)) this.$(name)!.active = open.includes(name);
    this.content.setSize(this.content.width, REST + open.length * WAY_HEIGHT);
  }

  _onBtDrawCard(): void {
    this._leaveFor(() => ViewMgr.Inst.showResViewWindow(drawCard));
  }

  _onBtShopClick(): void {
    this._leaveFor(() => openMall(EShopMenuIndex.shop));
  }

  _onBtTrophyClick(): void {
    this._leaveFor(() => ViewMgr.Inst.showResViewWindow(trophyReward));
  }

  private _leaveFor(open: () => void): void {
    if (this.isClosing) return;
    open();
    this.closeWindow();
    for (const panel of [cultivateInfo, cultivateNew])
      if (gg.panelRouter.isShow({ panel })) gg.panelRouter.hide({ panel });
  }
}
