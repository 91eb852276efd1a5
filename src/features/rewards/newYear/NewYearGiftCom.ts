import type { ClickEvent } from '#engine';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { toServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShopConfigRow } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { ChosenPlants } from '../choices/chosenPlants';
import { NewYearActivityMgr } from './NewYearActivityMgr';

const { alreadyGet } = ERewardState;
const event = (): NewYearActivityMgr => NewYearActivityMgr.Inst;

/** Packs that are only sold in these days. */
export class NewYearGiftCom extends BaseClass {
  static override readonly className: string = 'NewYearGiftCom';

  private readonly _plants = new ChosenPlants();
  /** Packs of which the player looks at the contents, in place of the picture. */
  private readonly _opened = new Set<number>();

  draw(): void {
    this.$('_packs', CustomList)!.setList(event().packs, (cell, pack, i) => {
      void loadIconSprite(cell!.$('_picture'), `bundleNewYearActivity/textures/pack${i + 1}`);
      const { discount, goodsId, limit0 = 0, name, payNum } = pack;
      setText(cell!.$('_name'), name);
      setText(cell!.$('_discount'), `${discount}折`);
      setText(cell!.$('_limit'), `限购（${event().getGiftBuyCount(goodsId)}/${limit0}）`);
      const isOpened = this._opened.has(goodsId);
      cell!.$('_picture')!.active = !isOpened;
      cell!.$('_contents')!.active = isOpened;
      const rewards = pack.reward.map(toServerReward);
      // Of three rewards, the first one stands above the others.
      const above = rewards.length === 3 ? 1 : 2;
      for (const [line, part] of [rewards.slice(0, above), rewards.slice(above)].entries())
        fillRewards(cell!.$(`_rewards${line}`, CustomList), part, this._plants.choiceOf(goodsId));
      cell!.$('_btBuy', PriceButton)!.offer = { yuan: payNum };
      cell!.$('_got')!.active = event().getGiftState(pack) === alreadyGet;
    });
  }

  _onBtInfo({ target }: ClickEvent): void {
    const pack = this.getJs(target)?.getData<ShopConfigRow>();
    if (!pack) return;
    if (!this._opened.delete(pack.goodsId)) this._opened.add(pack.goodsId);
    this.draw();
  }

  _onBtBuy({ target }: ClickEvent): Promise<void> | void {
    const pack = this.getJs(target)?.getData<ShopConfigRow>();
    if (!pack) return;
    if (event().getGiftState(pack) === alreadyGet) {
      gg.tzUtils.showToast('礼包已达购买上限');
      return;
    }
    const { goodsId } = pack;
    const redraw = (): void => this.draw();
    const chosen = (): void => {
      // The picture would hide the plant that the next press pays for.
      this._opened.add(goodsId);
      if (this.isValid) redraw();
    };
    const choosing = this._plants.order(goodsId, pack.reward.map(toServerReward), chosen);
    const order = { goodsId, channel: EShopChannel.rechargeGift, ...choosing };
    const bought = (): void => event().addGiftBuyNum(goodsId);
    return buy({ ...goodsSale(order), source: '新年活动折扣礼包', bought, redraw }, this);
  }
}
