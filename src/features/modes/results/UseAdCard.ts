import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { UsePropCard } from './UsePropCard';

/** A card in place of a video, wherever one is asked for. */
export class UseAdCard extends UsePropCard {
  static override readonly className: string = 'UseAdCard';

  protected override readonly panel = PanelConfigs.useAdCard;

  /** The real video. */
  override _onBtVideo(): void {
    this.answer(this._data.fnNo);
  }
}
