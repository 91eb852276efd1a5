import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { goMall } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';

export interface PromotionData {
  /** Runs bring copies of the plants that fight in them, but no new ones. */
  isOwned: boolean;
  /** The tree and the shops never have it. */
  isLimited?: boolean;
  /** The trophy road has only these, the sanctuary only rarer ones. */
  isOrdinary?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivatePromotion: PromotionData;
  }
}

const { cultivateInfo, cultivateNew, drawCard, trophyReward } = PanelConfigs;
const isLasting = ({ isLimited = false }: PromotionData): boolean => !isLimited;

/** Which plants each way has. */
const ways: Readonly<Record<string, (plant: PromotionData) => boolean>> = {
  _btAdventure: ({ isOwned }) => isOwned,
  _btDrawCard: isLasting,
  _btShopClick: isLasting,
  _btSanctuary: (plant) => isLasting(plant) && !plant.isOrdinary,
  _btTrophyClick: (plant) => isLasting(plant) && !!plant.isOrdinary,
};
const WAY_HEIGHT = 92;
const REST = 170;

const openWays = (plant: PromotionData): string[] =>
  Object.entries(ways).flatMap(([name, has]) => (has(plant) ? [name] : []));

/** Is there any place that hands them out? */
export const canGetPlants = (plant: PromotionData): boolean => openWays(plant).length > 0;

/** Copies are missing: where they are to be had. */
export class CultivatePromotion extends PopupPanel<PromotionData> {
  static override readonly className: string = 'CultivatePromotion';

  protected override readonly panel = PanelConfigs.cultivatePromotion;

  protected override fill(data?: PromotionData): void {
    const open = openWays(data ?? { isOwned: true });
    for (const name of Object.keys(ways)) this.$(name)!.active = open.includes(name);
    this.content.setSize(this.content.width, REST + open.length * WAY_HEIGHT);
  }

  _onBtAdventure(): void {
    this._leaveFor((shown) => ViewMgr.Inst.goAdventure(shown));
  }

  _onBtDrawCard(): void {
    if (!isUnlocked(ProStuck.MainLottery)) return;
    this._leaveFor((shown) => ViewMgr.Inst.showResViewWindow(drawCard, shown));
  }

  _onBtShopClick(): void {
    this._leaveForMall(EShopMenuIndex.shop);
  }

  _onBtSanctuary(): void {
    this._leaveForMall(EShopMenuIndex.card);
  }

  private _leaveForMall(section: EShopMenuIndex): void {
    this._leaveFor((shown) => {
      goMall(section);
      shown();
    });
  }

  _onBtTrophyClick(): void {
    this._leaveFor((shown) => ViewMgr.Inst.showResViewWindow(trophyReward, shown));
  }

  /** The pages below go when the new one has come. */
  private _leaveFor(open: (shown: (error?: Error) => void) => void): void {
    if (this.isClosing) return;
    this.closeWindow();
    open((error) => {
      if (error) return;
      for (const panel of [cultivateInfo, cultivateNew])
        if (gg.panelRouter.isShow({ panel })) gg.panelRouter.hide({ panel });
    });
  }
}
