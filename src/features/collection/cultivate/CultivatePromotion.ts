import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { goMall } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';

export interface PromotionData {
  /** Whether the player owns the plant: runs bring copies of owned plants only. */
  isOwned: boolean;
  /** The summoning tree and the shops never offer the plant. */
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

/** Whether any place hands out copies of such a plant. */
export const canGetPlants = (plant: PromotionData): boolean => openWays(plant).length > 0;

/** Says where to get copies of a plant that lacks them. */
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

  /** Closes this panel and opens another page. The collection's pages below close once that one shows. */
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
