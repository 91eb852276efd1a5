import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { UsePropCard } from './UsePropCard';

/** Offers to use an ad-free card in place of watching a video. */
export class UseAdCard extends UsePropCard {
  static override readonly className: string = 'UseAdCard';

  protected override readonly panel = PanelConfigs.useAdCard;
  protected override readonly maySave = true;

  /** The player prefers to watch the video. */
  override _onBtVideo(): void {
    this.answer(this._data.fnNo);
  }
}
