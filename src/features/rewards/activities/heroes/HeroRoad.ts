import { type ClickEvent, Sprite, VirtualList } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { ERewardState } from '#src/enums/states';
import { buy, type Sale } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { type ServerReward, toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { HeroRewardRow } from '#src/network/messages/requests/activityOfUpStar';
import { vq_common } from '#src/platform/vq_common';
import { leavesChoice } from '#src/tables/rows/plantChoice';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { getPlantIconPath } from '#src/ui/cells/picturePaths';
import { fillList, setText } from '#src/ui/kit/fill';
import { openRewardChoice } from '#src/ui/popups/CommonChosePlantPopup/openChoice';
import { CustomList } from '#src/ui/widgets/CustomList';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { type Choosing, ChosenPlants } from '../../choices/chosenPlants';
import { PlantAscendHelpMgr } from './PlantAscendHelpMgr';

const { alreadyGet, canGet, unmet } = ERewardState;
const road = (): PlantAscendHelpMgr => PlantAscendHelpMgr.Inst;

/** Width for a pack's rewards, up to its price; and that of one cell with the gap after it. */
const ROOM = 204;
const STEP = 134;

/** Turns a reward for the activity's plant into one for the plant that the player has chosen. */
export const ofPlant = (reward: ServerReward, plant: number): ServerReward =>
  reward.rewardType === ERewardTypes.activityOptional
    ? { ...reward, rewardType: ERewardTypes.card, detailRewardType: plant }
    : reward;

const forPlayer = (reward: ServerReward): ServerReward => ofPlant(reward, road().getActivityChoosePlant());

const packRewards = ({ packageId }: HeroRewardRow): ServerReward[] =>
  road()
    .getGiftPack(packageId)
    ?.reward1.map((reward) => forPlayer(toServerReward(reward))) ?? [];

/** Buys the pack of a star, or the one that brings the plant, as long as the road is open. */
export function buyHeroPack(
  row: HeroRewardRow,
  section: BaseClass,
  then: Pick<Sale, 'redraw' | 'closed'>,
  choosing: Choosing = { configId: row.rewardId },
): Promise<void> {
  const sale = goodsSale({ goodsId: row.packageId, channel: EShopChannel.plantAscend, ...choosing });
  if (!sale.choose && road().getActivityEndTime('path') <= vq_common.servertime.now) {
    gg.tzUtils.showToast('活动时间已结束');
    return Promise.resolve();
  }
  return buy(
    {
      ...sale,
      bought: () => road().addHeroesRoadPayReward(row),
      ...then,
    },
    section,
  );
}

/** What each star of the chosen plant brings. */
export class HeroRoad extends BaseClass {
  static override readonly className: string = 'HeroRoad';

  /** Plants that the player has chosen as free rewards, by the reward's id. */
  private readonly _freePlants = new ChosenPlants();
  private readonly _packPlants = new ChosenPlants();

  draw(): void {
    fillList(this.$('_list', VirtualList), road().getHeroPathConfig(), (cell, row) => {
      const { discountRate, needStar, num, packageId, rewardId, rewardInfoBean } = row;
      const isReached = road().isReached(row);
      const card = cell.$('_card', Sprite)!;
      card.grey = !isReached;
      void loadIconSprite(card, getPlantIconPath(road().getActivityChoosePlant()));
      setText(cell.$('_star'), needStar === 0 ? '解锁' : `${needStar}星`);
      fillRewards(cell.$('_free', CustomList), [forPlayer(rewardInfoBean)], this._freePlants.choiceOf(rewardId));
      cell.$('_btGet', PriceButton)!.show(this._freeOffer(row), road().isOldStar(row) ? '不可领取' : undefined);
      const rewards = packRewards(row);
      fillRewards(cell.$('_rewards', CustomList), rewards, this._packPlants.choiceOf(rewardId));
      cell.$('_locks', CustomList)!.setList(isReached ? [] : rewards, () => {});
      for (const list of ['_rewards', '_locks']) cell.$(list)!.scale = Math.min(0.6, ROOM / (rewards.length * STEP));
      setText(cell.$('_limit'), `${road().home?.heroesRoadPayRewardMap[rewardId] ?? 0}/${num}  ${discountRate}折`);
      const isSold = road().getHeroPathRewardState('paid', row) === alreadyGet;
      const yuan = road().getGiftPack(packageId)?.payNum ?? 0;
      cell.$('_btBuy', PriceButton)!.show(isSold ? 'soldOut' : { yuan }, `${yuan}元`);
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
    const plant = this._freePlants.of(row.rewardId);
    if (road().isOldStar(row)) gg.tzUtils.showToast(old);
    else if (state !== canGet) gg.tzUtils.showToast(state === unmet ? '星级未达到' : '奖励已领取');
    else if (leavesChoice(row.rewardInfoBean) && !plant) this._chooseAndClaim(row);
    else return this._claim(row, plant);
  }

  private _chooseAndClaim(row: HeroRewardRow): void {
    const func = (plant: number): void => {
      this._freePlants.keep(row.rewardId, plant);
      if (this.isValid) void this._claim(row, plant);
    };
    openRewardChoice(row.rewardInfoBean, { receiveObject: { state: canGet, func } });
  }

  private _claim(row: HeroRewardRow, plant?: number): Promise<void> {
    return buy(
      {
        price: 'free',
        take: () => road().getHeroesRoadFreeReward(row, plant),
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
    this._onBtSound();
    if (state === unmet) {
      gg.tzUtils.showToast('精灵星级未达到');
      return;
    }
    const redraw = (): void => this.draw();
    const { rewardId } = row;
    const choosing = this._packPlants.order(rewardId, packRewards(row), redraw, rewardId);
    // The plant is chosen on the reward itself.
    const choose = choosing.choose && (() => gg.tzUtils.showToast('请选择自选精灵'));
    return buyHeroPack(row, this, { redraw }, { ...choosing, choose });
  }
}
