import { EAwardType } from '#src/enums/EAwardType';
import { ERewardTypes } from '#src/enums/rewards';
import { getPlantIconPath } from '#src/ui/cells/picturePaths';
import { setText } from '#src/ui/kit/fill';
import { type Drawing, PrizeDraw } from '../PrizeDraw';
import { ofPlant } from './HeroRoad';
import { PlantAscendHelpMgr } from './PlantAscendHelpMgr';

const board = (): PlantAscendHelpMgr => PlantAscendHelpMgr.Inst;

/** A board of prizes that are drawn for crystals. */
export class HeroBoard extends PrizeDraw {
  static override readonly className: string = 'HeroBoard';

  protected override readonly tooFew = '成长结晶数量不足';
  protected override readonly goesOn = false;
  protected override readonly isWalking = false;
  protected override readonly soundsFull = false;
  protected override readonly refill = { back: 0.86, seconds: 1.28 };

  protected override get drawing(): Drawing {
    const plant = board().getActivityChoosePlant();
    return {
      prizes: board().prizes.map(({ id, quality, rewardInfoBean }) => ({
        id,
        quality,
        reward: ofPlant(rewardInfoBean, plant),
        picture: rewardInfoBean.rewardType === ERewardTypes.activityOptional ? getPlantIconPath(plant) : undefined,
      })),
      drawn: board().drawn,
      picks: board().home?.heroesRoadDrawSelectPlantMap ?? {},
      cost: board().getCurrentCost(),
      ticket: EAwardType.ancientCrystal,
      held: board().getIntegral(),
    };
  }

  override draw(): void {
    super.draw();
    this.drawCrystals();
  }

  drawCrystals(): void {
    setText(this.$('_crystals'), board().getIntegral());
  }

  protected override choose(id: number, plantId: number) {
    return board().selectHeroesRoadDrawPlant(id, plantId);
  }

  protected override take(isAll: boolean) {
    return board().heroesRoadDraw(isAll ? board().getCurrentCost().count : 1);
  }

  protected override sourceOf(isAll: boolean): string {
    return isAll ? '精灵升星祈福抽全部奖励' : '精灵升星祈福抽一次奖励';
  }
}
