import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { goShop } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex, ShopType } from '#src/ui/popups/ways/menus';

export interface PromotionData {
  /** The summoning tree and the shops never offer the plant: only runs bring copies of it. */
  isLimited?: boolean;
  /** Whether the plant's rarity is ordinary: the trophy road has only such plants, the sanctuary only rarer ones. */
  isOrdinary?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivatePromotion: PromotionData;
  }
}

const { cultivateInfo, cultivateNew, drawCard, trophyReward } = PanelConfigs;
const isLasting = ({ isLimited = false }: PromotionData): boolean => !isLimited;

/** For each button: whether the plant can be got that way. */
const ways: Readonly<Record<string, (plant: PromotionData) => boolean>> = {
  _btAdventure: (plant) => !isLasting(plant),
  _btDrawCard: isLasting,
  _btShopClick: isLasting,
  _btSanctuary: (plant) => isLasting(plant) && !plant.isOrdinary,
  _btTrophyClick: (plant) => isLasting(plant) && !!plant.isOrdinary,
};
const WAY_HEIGHT = 92;
const REST = 170;

/** Opens another page. The collection's pages below close once that one shows. */
export function leaveCollection(open: (shown: (error?: Error) => void) => void): void {
  open((error) => {
    if (!error) gg.panelRouter.hideOpen(cultivateInfo, cultivateNew);
  });
}

/** Says where to get copies of a plant that lacks them. */
export class CultivatePromotion extends PopupPanel<PromotionData> {
  static override readonly className: string = 'CultivatePromotion';

  protected override readonly panel = PanelConfigs.cultivatePromotion;

  protected override fill(plant: PromotionData = {}): void {
    const open = Object.keys(ways).filter((name) => ways[name]!(plant));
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
    this._leaveFor((shown) => goShop({ entranceType: ShopType.ShopNormal, mallType: section }, shown));
  }

  _onBtTrophyClick(): void {
    this._leaveFor((shown) => ViewMgr.Inst.showResViewWindow(trophyReward, shown));
  }

  private _leaveFor(open: Parameters<typeof leaveCollection>[0]): void {
    if (this.isClosing) return;
    this.closeWindow();
    leaveCollection(open);
  }
}
