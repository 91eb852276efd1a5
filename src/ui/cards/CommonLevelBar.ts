import { Label, ProgressBar, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { getPlantUpStarConfig } from '#src/player/plants/starPrices';
import { MaxStar } from '#src/tables/rows/levels';
import { BaseClass } from '../base/BaseClass';

/** How many spare cards of an owned plant there are for its next star. Hidden when there is no next one. */
export class CommonLevelBar extends BaseClass {
  static override readonly className: string = 'CommonLevelBar';

  private _spare = 0;
  private _needed = 0;

  /** Shows the spare cards of a plant, or `spare` of them while the others are still to be revealed. */
  initData(cardId: number, spare?: number): void {
    const plant = gg.userMgr.getOwnPlant(cardId);
    this._needed = plant && plant.level < MaxStar ? getPlantUpStarConfig(cardId, plant.level).card : 0;
    this.node.active = this._needed > 0;
    stopTweens(this);
    if (!plant || this._needed <= 0) return;
    const stars = this.$('_levelText', Label);
    if (stars) stars.text = String(plant.level - 1);
    this._show(spare ?? plant.excessCardsNum);
  }

  /** Lets the bar grow to a new number of spare cards. */
  fillTo(spare: number): void {
    tween(this)
      .value(0.5, this._spare, spare, (count) => this._show(count), 'quadOut')
      .start();
  }

  private _show(spare: number): void {
    this._spare = spare;
    this.$('_nodeBar', ProgressBar)!.progress = spare / this._needed;
    this.$('_labText', Label)!.text = `${Math.round(spare)}/${this._needed}`;
  }
}
