import { Label, ProgressBar } from '#engine';
import { gg } from '#src/framework/gg';
import { getPlantUpStarConfig } from '#src/player/plants/starPrices';
import { MaxStar } from '#src/tables/rows/levels';
import { BaseClass } from '../base/BaseClass';

/** How many spare cards of an owned plant there are for its next star. Hidden when there is no next one. */
export class CommonLevelBar extends BaseClass {
  static override readonly className: string = 'CommonLevelBar';

  initData(cardId: number): void {
    const plant = gg.userMgr.getMyPlant(cardId);
    const needed = plant && plant.level < MaxStar ? getPlantUpStarConfig(cardId, plant.level).card : 0;
    this.node.active = needed > 0;
    if (!plant || needed <= 0) return;
    const spare = plant.excessCardsNum;
    const stars = this.$('_levelText', Label);
    if (stars) stars.text = String(plant.level - 1);
    this.$('_nodeBar', ProgressBar)!.progress = spare / needed;
    this.$('_labText', Label)!.text = `${spare}/${needed}`;
  }
}
