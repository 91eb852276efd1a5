import { Component, type Label, type Node } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { CLICK_SOUND } from '../base/BaseClass';

/** The stamina, and the time to its next point while some is missing. */
export class TLComm extends Component {
  static override readonly className: string = 'TLComm';
  static override readonly settings: readonly string[] = ['tlVal', 'tlTime', 'btnBuyTl'];

  tlVal!: Label;
  tlTime!: Label;
  btnBuyTl!: Node;

  override onEnable(): void {
    gg.eventManager.on('OnUserTLChange', this.refresh, this);
    gg.eventManager.on('updateTlTime', this._onTime, this);
    this.btnBuyTl.on('touchStart', this._onBuy, this);
    this.refresh();
  }

  override onDisable(): void {
    gg.eventManager.offTarget(this);
    this.btnBuyTl.offTarget(this);
  }

  refresh(): void {
    const { TL } = gg.userMgr;
    this.tlVal.text = String(TL);
    this.tlTime.node.active = TL < gg.userMgr.getTLServerData().maxPhysicalStrength;
  }

  private _onTime(text: string): void {
    this.tlTime.text = text;
  }

  private _onBuy(): void {
    gg.audioMgr?.playEffect(CLICK_SOUND);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.getTL);
  }
}
