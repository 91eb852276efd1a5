import { Component, type Label, type Node } from '#engine';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import { getUnit } from '#src/framework/text/numbers';
import { currencies } from './currencies';
import { listenToPlus } from './plusButton';

/** How much of a currency the player has, and the way to more of it. */
export class CurrencyComm extends Component {
  static override readonly className: string = 'CurrencyComm';
  static override readonly settings: readonly string[] = ['selShowType', 'valLabel', 'tlTime', 'btnBuy'];

  selShowType = CurrencyBadge.Gold;
  valLabel!: Label;
  /** Stamina only: shows the time until the next point, while stamina isn't full. */
  tlTime: Label | null = null;
  btnBuy: Node | null = null;
  private _stopListening: (() => void) | null = null;

  override onEnable(): void {
    const { event, getMore } = currencies[this.selShowType];
    gg.eventManager.on(event, this.refresh, this);
    if (this.selShowType === CurrencyBadge.TL) {
      gg.eventManager.on('updateTlTime', this._onTime, this);
      gg.userMgr.updateTlTime();
    }
    if (this.btnBuy) this.btnBuy.active = !!getMore;
    if (this.btnBuy?.active) this._stopListening = listenToPlus(this.node, this.btnBuy, () => getMore?.());
    this.refresh();
  }

  override onDisable(): void {
    gg.eventManager.offTarget(this);
    this._stopListening?.();
  }

  refresh(): void {
    const amount = currencies[this.selShowType].amount();
    const isStamina = this.selShowType === CurrencyBadge.TL;
    this.valLabel.text = isStamina ? String(amount) : getUnit(amount);
    if (isStamina) this._showTime();
  }

  private _onTime(text: string): void {
    if (this.tlTime) this.tlTime.text = text;
    this._showTime();
  }

  private _showTime(): void {
    const { maxPhysicalStrength } = gg.userMgr.getTLServerData();
    if (this.tlTime) this.tlTime.node.active = gg.userMgr.TL < maxPhysicalStrength;
  }
}
