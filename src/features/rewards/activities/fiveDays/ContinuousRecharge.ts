import type { ClickEvent } from '#engine';
import { ActivityLimitId } from '#src/enums/limitActivities';
import { EIconPic } from '#src/enums/pictures';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { toServerReward } from '#src/framework/data/rewards';
import { setGrey } from '#src/framework/effects/looks';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { GiftPackRow } from '#src/tables/server/index';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setProgress, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { ChosenPlants } from '../../choices/chosenPlants';
import { ActivityPage } from '../ActivityPage';
import { TimeLimitActivityMgr } from '../TimeLimitActivityMgr';
import {
  ContinuousRechargeTier,
  ContinuousRechargRequest,
  openReward,
  type PackDays,
} from './ContinuousRechargRequest';

const ID = ActivityLimitId.ContinuousRecharge;
const { AdvanceRecharge, BaseRecharge } = ContinuousRechargeTier;
const { rare, superRare } = PlantRareType;

/** Sells a pack a day, in two rows. The last pack of a row brings a plant. */
export class ContinuousRecharge extends ActivityPage {
  static override readonly className: string = 'ContinuousRecharge';

  protected override readonly staysKnown = true;
  private _tier = AdvanceRecharge;
  /** Plants that the player has chosen, by pack; those of the prizes are kept by the server. */
  private readonly _plants = new ChosenPlants();

  protected override get mgr(): ContinuousRechargRequest {
    return ContinuousRechargRequest.getInstance();
  }

  /** Each visit begins with the greater packs. */
  override show(request: ShowRequest): void {
    this._tier = AdvanceRecharge;
    super.show(request);
  }

  protected override draw(): void {
    const row = this.mgr.daysOf(this._tier);
    if (!row) return;
    if (TimeLimitActivityMgr.Inst.getActivityRedData(ID)) TimeLimitActivityMgr.Inst.setActivityRedData(ID, false);
    for (const tier of [BaseRecharge, AdvanceRecharge])
      this.$(`_btTier#${tier}`)!.needComponent(BoxSwitch).index = tier === this._tier ? 1 : 0;
    setText(this.$('_day'), `第${row.day}日`);
    const { id, reward1 } = row.shown;
    const choice = this._plants.choiceOf(id);
    fillRewards(this.$('_rewards', CustomList), reward1.map(toServerReward), choice, { countsAll: true });
    setText(this.$('_count'), '累计进度');
    setProgress(this.$('_progress'), row.bought, row.days);
    const yuan = row.next?.payNum;
    const button = this.$('_btPay', PriceButton)!;
    if (row.isBoughtToday || yuan === undefined) button.show('taken');
    else button.show({ yuan }, `￥${yuan}元`);
    this._drawPrize(row);
  }

  private _drawPrize({ bought, days, isInReach, last, prize }: PackDays): void {
    const isOwn = prize.itemType === ERewardTypes.optionalHaveCard;
    const isFixed = prize.itemType === ERewardTypes.card;
    const plant = isFixed ? prize.itemId : this.mgr.chosenIn(last);
    const word = isOwn ? '<color=#c98a00>超稀有精灵</color>' : '<color=#b02fd0>稀有精灵</color>';
    setText(this.$('_message'), `连续购买 ${days}日领取<br/>${word}`);
    setText(this.$('_name'), plant ? (plantRow(plant)?.name ?? '') : isOwn ? '自选已有超稀有精灵' : '自选稀有精灵');
    const picture = plant
      ? (gg.gameMgr.getPlantPicPath2(plant, EIconPic.plant_head) ?? '')
      : `resComm/textures/loadSp/optional${prize.itemId}`;
    void loadIconSprite(this.$('_plant'), picture);
    setText(this.$('_num'), `x${prize.itemNum}`);
    const isOver = bought >= days;
    const box = this.$('_prize')!;
    const rarity = isFixed ? plantRow(plant)?.quality : isOwn ? superRare : rare;
    box.needComponent(BoxSwitch).index = rarity === rare ? 0 : 1;
    setGrey(box, isOver);
    this.$('_btChoose')!.active = !isFixed && !isOver && isInReach;
    this.$('_late')!.active = !isOver && !isInReach;
    if (!isFixed) setText(this.$('_btChoose'), plant ? '更换' : '选择');
  }

  _onBtTier(_event: ClickEvent, tier: string): void {
    this._tier = Number(tier);
    this.draw();
  }

  _onBtChoose(): void {
    const row = this.mgr.daysOf(this._tier);
    if (row) this._choose(row.last, row.last);
  }

  /**
   * Asks for the plant that a pack brings. That of a prize is kept by the server, so that it can be chosen long before
   * it comes.
   */
  private _choose(pack: GiftPackRow, last: GiftPackRow): void {
    const itemData = openReward(pack);
    if (!itemData) return;
    const callback = async (plant: number): Promise<void> => {
      if (pack !== last) this._plants.keep(pack.id, plant);
      else await this.mgr.setContinuousRechargCard(pack, plant);
      if (this.isValid) this.draw();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.CommonChosePlantPopup, null, { itemData, callback });
  }

  _onBtPay(): Promise<void> | void {
    const tier = this._tier;
    const row = this.mgr.daysOf(tier);
    if (!row?.next || row.isBoughtToday) return;
    const { last, next } = row;
    const configId = (next === last ? this.mgr.chosenIn(next) : this._plants.of(next.id)) || undefined;
    const order = { goodsId: next.id, channel: EShopChannel.firstPay, configId };
    return buy(
      {
        ...goodsSale({ ...order, choose: () => this._choose(next, last) }),
        source: '连续充值',
        bought: () => {
          this.mgr.addPack(tier);
          if (this.isValid) gg.tzUtils.showToast('购买成功');
        },
        redraw: () => this.draw(),
      },
      this,
    );
  }
}
