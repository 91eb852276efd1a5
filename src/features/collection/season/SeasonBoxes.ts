import type { ClickEvent } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { RequestReply, Told } from '#src/network/messages/requests/index';
import { askLater } from '#src/network/requests/askServer';
import { openBoxes, PVPMallRequest, TAKEN } from '#src/network/requests/pvp';
import { plantRows } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { getPlantPicPath2 } from '#src/ui/cells/picturePaths';
import { setProgress, setText } from '#src/ui/kit/fill';

type Boxes = Told<'pvp/pvpShopHomePageV1'>;

const conditionOf = (box: number): number =>
  serverTables.allConfigData.pvpChooseGiftConfig.find(({ position }) => position === box)?.condition ?? 0;

/** The plants that both boxes offer, the best first. */
export function seasonPlants(): number[] {
  const rarityOf = (plant: number): number => plantRows().find(({ id }) => id === plant)?.quality ?? 0;
  return serverTables.allConfigData.pvpChooseGiftConfig
    .map(({ rewardCardId }) => rewardCardId)
    .toSorted((a, b) => rarityOf(b) - rarityOf(a));
}

/**
 * Two boxes with plants that neither the summoning tree nor the shops offer. They open once the player has played
 * enough ranked rooms in the season.
 */
export class SeasonBoxes extends BaseClass {
  static override readonly className: string = 'SeasonBoxes';

  private _boxes: Boxes | null = null;

  /** The page that has covered this one may have opened a box, too. */
  override onEnable(): void {
    const { pvpShopHomeData: boxes } = PVPMallRequest.getInstance();
    if (this._boxes && boxes) this.draw(boxes);
  }

  refresh(): void {
    PVPMallRequest.getInstance().reqPvpShopHomePage(
      (home) => this.isValid && this.draw(home),
      () => this.isValid && askLater(this._askAgain, this),
    );
  }

  /** Asks the server anew, but not while another tab is open: then the next visit does that. */
  private _askAgain(): void {
    if (this.node.activeInTree) this.refresh();
  }

  draw(boxes: Boxes): void {
    this._boxes = boxes;
    const { pvpChooseGiftProgress: done, pvpChooseGiftRewardCardMap: plants } = boxes;
    for (const box of [1, 2]) {
      const button = this.$(`_btBox#${box}`)!;
      const needed = conditionOf(box);
      const isOpen = this._isOpen(box);
      button.getComponent(BoxSwitch)!.index = isOpen ? 1 : 0;
      for (const part of ['red', 'shine', 'open']) button.need(part).active = isOpen;
      const plant = plants[box];
      button.need('icon').active = !plant && !isOpen;
      button.need('plant').active = !!plant;
      if (plant) void loadIconSprite(button.need('plant'), getPlantPicPath2(plant, EIconPic.plant_head) ?? '');
      setText(button, `${done}/${needed}`);
    }
    setProgress(this.$('_progressBar'), Math.min(done, conditionOf(2)), conditionOf(2));
  }

  private _isOpen(box: number): boolean {
    return !!this._boxes && openBoxes(this._boxes).includes(box);
  }

  _onBtBox(_event: ClickEvent, name: string): void {
    const boxNum = Number(name);
    if (!this._boxes) return;
    const callback = (reply: RequestReply<'pvp/getPvpChooseGiftRewardV1'>): void => {
      const home = Object.assign(PVPMallRequest.getInstance().pvpShopHomeData!, reply);
      if (this.isValid) this.draw(home);
      gg.eventManager.emit('OnUpdateRedPot', {});
    };
    const isTaken = this._boxes.pvpChooseGiftRewardStateMap[boxNum] === TAKEN;
    const data = { boxNum, isCanGet: this._isOpen(boxNum), isTaken, homeData: this._boxes, callback };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpMallChoosePopup, null, data);
  }

  _onBtSeason(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpMallCardPoolPreview, null, { cards: seasonPlants() });
  }
}
