import { type ClickEvent, tween, VirtualList, wait } from '#engine';
import type { TEAMTYPE } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { TeamType } from '#src/ui/badges/TeamType';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList } from '#src/ui/kit/fill';
import { Gba } from './Gba';
import { GbaMgr } from './GbaMgr';

const { gba, gbaGroup, GuideNew } = PanelConfigs;

/** All styles at a glance, each of which opens the guide. */
export class GbaGroup extends PopupPanel {
  static override readonly className: string = 'GbaGroup';
  protected override readonly panel = gbaGroup;

  protected override fill(): void {
    gg.eventManager.on('OnUpdateRedPot', this._draw, this);
    this._draw();
    if (!gg.panelRouter.isShow({ panel: GuideNew })) return;
    void gg.tzUtils.blockWhile(() => wait(200));
    this.scheduleOnce(() => this._teach(), 0.2);
  }

  override onDisable(): void {
    gg.eventManager.offTarget(this);
  }

  private _draw(): void {
    fillList(this.$('_genres', VirtualList), GbaMgr.Inst.styles, (cell, type) => {
      cell.node.needComponent(TeamType).init(type, false);
      cell.$('_red')!.active = GbaMgr.Inst.checkGenreRedPoint(type);
    });
  }

  /** A lesson points at the first style that has something to give. */
  private _teach(): void {
    const { Inst } = GbaMgr;
    const place = Inst.styles.findIndex((type) => Inst.checkGenreRedPoint(type));
    const content = this.$('_genres', VirtualList)!.rowAt(Math.max(0, place));
    if (content) ViewMgr.Inst.showNextGUide({ content });
    else ViewMgr.Inst.hideGuidPanel();
  }

  _onBtGenre({ target }: ClickEvent): void {
    const type = this.getJs(target, 0)?.getData<TEAMTYPE>();
    const set = type === undefined ? undefined : GbaMgr.Inst.getGenreTypeConfigList(type)[0];
    if (!set || this.isClosing) return;
    tween(target).to(0.1, { scale: 1.2 }).to(0.1, { scale: 1 }).start();
    const closed = (): void => ViewMgr.Inst.showNextGUide();
    // If the guide is open already, it only turns to the chosen style.
    const guide = gg.panelRouter.getPanel(gba)?.getComponent(Gba);
    if (guide) guide._updateView(set.id);
    else ViewMgr.Inst.showResViewWindow(gba, null, { genreId: set.id }, false, closed);
    this.closeWindow();
  }
}
