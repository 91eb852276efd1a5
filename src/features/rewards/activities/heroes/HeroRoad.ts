import { type ClickEvent, VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { HeroRewardRow } from '#src/network/messages/requests/activityOfUpStar';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { fillList, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { PlantAscendHelpMgr } from './PlantAscendHelpMgr';

const { alreadyGet, canGet, unmet } = ERewardState;
const road = (): PlantAscendHelpMgr => PlantAscendHelpMgr.Inst;

/** Rewards are for the player's own plant. */
export const ofPlant = (reward: ServerReward, plant: number): ServerReward =>
  reward.rewardType === ERewardTypes.activityOptional
    ? { ...reward, rewardType: ERewardTypes.card, detailRewardType: plant }
    : reward;

/** Buys the pack of a star, or the one that brings the plant. */
export function buyHeroPack(row: HeroRewardRow, section: BaseClass, redraw: () => void): Promise<void> {
  return buy(
    {
      ...goodsSale({ goodsId: row.packageId, channel: EShopChannel.plantAscend, configId: row.rewardId }),
      source: '精灵升星成长之路',
      bought: () => road().addHeroesRoadPayReward(row),
      redraw,
    },
    section,
  );
}

/** What each star of the chosen plant brings. */
export class HeroRoad extends BaseClass {
  static override readonly className: string = 'HeroRoad';

  draw(): void {
    const plant = road().getActivityChoosePlant();
    fillList(this.$('_list', VirtualList), road().getHeroPathConfig(), (cell, row) => {
      const { discountRate, needStar, num, packageId, rewardId, rewardInfoBean } = row;
      setText(cell.$('_star'), needStar === 0 ? '解锁' : `${needStar}星`);
      fillRewards(cell.$('_free', CustomList), [ofPlant(rewardInfoBean, plant)]);
      cell.$('_btGet', PriceButton)!.offer = this._freeOffer(row);
      const pack = road().getGiftPack(packageId);
      const rewards = pack?.reward1.map((reward) => ofPlant(toServerReward(reward), plant)) ?? [];
      fillRewards(cell.$('_rewards', CustomList), rewards);
      setText(cell.$('_limit'), `${road().home?.heroesRoadPayRewardMap[rewardId] ?? 0}/${num}  ${discountRate}折`);
      const isSold = road().getHeroPathRewardState('paid', row) === alreadyGet;
      cell.$('_btBuy', PriceButton)!.offer = isSold ? 'soldOut' : { yuan: pack?.payNum ?? 0 };
    });
  }

  private _freeOffer(row: HeroRewardRow): Offer {
    const state = road().getHeroPathRewardState('free', row);
    if (state === unmet) return { locked: '未达成' };
    return state === canGet && !road().isOldStar(row) ? 'claim' : 'taken';
  }

  _onBtGet({ target }: ClickEvent): Promise<void> | void {
    const row = this.getJs(target)?.getData<HeroRewardRow>();
    if (!row) return;
    const state = road().getHeroPathRewardState('free', row);
    const old = row.needStar === 0 ? '活动期间解锁精灵才能领取奖励' : '活动期间提升星级才能领取奖励';
    if (road().isOldStar(row)) gg.tzUtils.showToast(old);
    else if (state !== canGet) gg.tzUtils.showToast(state === unmet ? '星级未达到' : '奖励已领取');
    else
      return buy(
        {
          price: 'free',
          take: () => road().getHeroesRoadFreeReward(row),
          source: '精灵升星成长之路',
          redraw: () => this.draw(),
        },
        this,
      );
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const row = this.getJs(target)?.getData<HeroRewardRow>();
    const state = row && road().getHeroPathRewardState('paid', row);
    if (!row || state === alreadyGet) return;
    if (state === unmet) gg.tzUtils.showToast('精灵星级未达到');
    else return buyHeroPack(row, this, () => this.draw());
  }
}
