import { ActionPlant } from '#src/enums/ActionPlant';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { showLiving } from '#src/ui/cells/livingPlants';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { buyHeroPack } from './HeroRoad';
import { PlantAscendHelpMgr } from './PlantAscendHelpMgr';

/** Shows a plant that the activity can bring, and leads to the activity. */
export class PlantAscendBuy extends PopupPanel {
  static override readonly className: string = 'PlantAscendBuy';

  protected override readonly panel = PanelConfigs.plantAscendBuy;

  protected override fill(): void {
    gg.storage.setItem('openPlantAscendBuy', '1');
    showLiving({ cardId: ActionPlant.bale }, this.$('_living')!);
    this._draw();
    void this._load();
  }

  private async _load(): Promise<void> {
    const isThere = await PlantAscendHelpMgr.Inst.loadAll();
    if (!this.isValid) return;
    this._draw();
    if (!isThere) askLater(this._load, this);
  }

  private _draw(): void {
    const hero = PlantAscendHelpMgr.Inst;
    const pack = hero.unlockPack;
    // The pack brings the chosen plant, once there is one.
    const isOffered =
      !!pack && !!hero.home && !hero.getActivityChoosePlant() && !gg.userMgr.getOwnPlant(ActionPlant.bale);
    this.$('_btBuy')!.active = isOffered;
    this.$('_btGo')!.x = isOffered ? -130 : 0;
    if (pack) this.$('_btBuy', PriceButton)!.show({ yuan: pack.payNum }, `${pack.payNum}元`);
  }

  _onBtLook(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: ActionPlant.bale });
  }

  _onBtGo(): void {
    const { tip, unLock } = gg.gameMgr.checkProUnlock(ProStuck.LimitActivity);
    if (!unLock) {
      gg.tzUtils.showToast(tip);
      return;
    }
    // The window has no other way out, so it also closes if the activity can't be loaded.
    const shown = (): void => {
      if (this.isValid) this.closeWindow();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.timeLimitActivity, shown, { table: ActivityLimitId.RoadGrowth }, false);
  }

  _onBtBuy(): Promise<void> | void {
    const row = PlantAscendHelpMgr.Inst.unlockRow;
    if (row) return buyHeroPack(row, this, { redraw: () => this._draw(), closed: () => this._onBtGo() });
  }
}
