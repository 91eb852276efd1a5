import { type ClickEvent, Label, RichText } from '#engine';
import { PackKind } from '#src/enums/PackKind';
import { ERewardTypes } from '#src/enums/rewards';
import { buy } from '#src/features/shop/buying/buy';
import { EShopChannel } from '#src/features/shop/buying/EShopChannel';
import { goodsSale } from '#src/features/shop/buying/goodsSale';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { getPlantSkill } from '#src/framework/text/plantSkills';
import { bookedAt } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { packsOf } from '#src/player/purchases/GiftPacks';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { Card_Level_Config } from '#src/tables/configs';
import type { GiftPackRow, GoodsReward } from '#src/tables/server/index';
import { fadeAway } from '#src/ui/base/fadeAway';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { showTab } from '#src/ui/base/showTab';
import { showLiving } from '#src/ui/cells/livingPlants';
import { fitText, setText } from '#src/ui/kit/fill';
import { textOutline, textSize } from '#src/ui/kit/look';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { cellsOf, choosePlant } from '../mall/cells';
import type { GoodsCard } from '../mall/GoodsCard';
import { offerNewLook } from './newLook';

export interface FirstChargeData {
  /** The plant of the pack to begin with. */
  id: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    firstCharge: FirstChargeData | undefined;
  }
}

/** A pack that pays on three days, or packs that are bought one after the other. */
interface Offer {
  name: string;
  packs: readonly GiftPackRow[];
  isDaily: boolean;
}

/** What the names on the tabs look like: pale, and black on the chosen one. */
const tabTexts = [
  ['_plain', { color: 0xe1e1e1, outline: textOutline(textSize.normal) }],
  ['_chosen', { color: 0x000000, shadow: null }],
] as const;
const names = ['桃太郎礼包', '火龙果礼包', '鸭梨将军礼包', '模仿果礼包'];
/** On how many days the first pack pays. */
const DAYS = 3;
/** Runs in which the shops show a bought plant more often. */
const BOOST = 7;
const SKILL_HEIGHT = 76;
/** Where the parts stand: the text about the plant lies below the plant, or below a single pack. */
const places = {
  days: { hero: 92, size: 0.8, rows: -2, about: { x: -200, y: -92 } },
  pack: { hero: 26, size: 1, rows: 112, about: { x: 200, y: -24 } },
};

const firstRewards = ({ dailyReward1, dailyReward2, dailyReward3, reward1 }: GiftPackRow): GoodsReward[] =>
  [dailyReward1, dailyReward2, dailyReward3, reward1].flatMap((list) => list[0] ?? []);

const plantOf = ({ packs: [pack] }: Offer): number =>
  (pack && firstRewards(pack).find(({ itemType }) => itemType === ERewardTypes.card)?.itemId) ?? 0;

/** Offers newcomers packs for their first payments. */
export class FirstCharge extends PopupPanel<FirstChargeData | undefined> {
  static override readonly className: string = 'FirstCharge';
  protected override readonly panel = PanelConfigs.firstCharge;

  private _offers: readonly Offer[] = [];
  /** The offers that have a tab. */
  private _tabs: readonly Offer[] = [];
  private _offer: Offer | null = null;
  /** The plant that the player has chosen for a reward that leaves it open; 0 for none. */
  private _plant = 0;

  protected override fill(data: FirstChargeData | undefined): void {
    const [daily] = packsOf(PackKind.firstCharge);
    const chains = packsOf(PackKind.firstPurchase);
    const missing = !daily ? '首充配置错误' : chains.length === 0 ? '首充其他礼包配置错误' : null;
    if (missing || !daily) {
      gg.tzUtils.showToast(missing!);
      gg.panelRouter.hide({ panel: this.panel });
      return;
    }
    this._offers = names.map((name, i) => {
      const packs = i === 0 ? [daily] : chains.filter(({ groupId }) => groupId === i);
      return { name, packs, isDaily: i === 0 };
    });
    gg.eventManager.on('TransskyUpdate', this._draw, this);
    this._setTabs();
    const [first] = this._tabs;
    // Once a row of packs is bought up, the window always begins with the first one.
    const isFresh = this._tabs.length === this._offers.length;
    this._open((isFresh && this._tabs.find((offer) => plantOf(offer) === data?.id)) || first!);
  }

  /** Leaves out the tabs of packs that are all bought. One that is bought up later stays until then. */
  private _setTabs(): void {
    this._tabs = this._offers.filter((offer) => offer.isDaily || this._next(offer));
  }

  private _open(offer: Offer): void {
    this._offer = offer;
    this._draw();
    showLiving({ cardId: plantOf(offer) }, this.$('_plant')!);
  }

  /** The next pack of a row; undefined when all are bought. */
  private _next({ packs }: Offer): GiftPackRow | undefined {
    return packs.find(({ id }) => !gg.userMgr.isPayedFirstCharge(id));
  }

  private _daysTaken(id: number): number {
    return Number(gg.userMgr.getServerData().monthlyCardState.firstChargeGiftPackRewardNumMap?.[id] ?? 0);
  }

  private _isTakenToday(id: number): boolean {
    const last = gg.userMgr.getServerData().monthlyCardState.firstChargeGiftPackDailyRewardTimeMap?.[id];
    return !!last && TimeUtils.IsSameDay(Number(last), vq_common.servertime.now);
  }

  private _draw(): void {
    const offer = this._offer!;
    this._plant = 0;
    this._drawTabs();
    this._drawPlant(offer);
    if (offer.isDaily) this._drawDays(offer.packs[0]!);
    else this._drawChain(offer);
  }

  private _drawPlant(offer: Offer): void {
    const { about, hero, rows, size } = places[offer.isDaily ? 'days' : 'pack'];
    this.$('_hero')!.y = hero;
    this.$('_hero')!.scale = size;
    this.$('_rows')!.y = rows;
    this.$('_about')!.setPosition(about.x, about.y);
    const plant = plantOf(offer);
    this.$('_levelUp')!.active = offer.isDaily && !gg.userMgr.getOwnPlant(plant);
    setText(this.$('_name'), Card_Level_Config.getDataByCardId(plant)?.cardName ?? '');
    const skill = this.$('_skill', RichText)!;
    skill.text = getPlantSkill(plant, null, { nomalColor: '#5a3b1a', tagColor: '#bd2800' });
    fitText(skill, SKILL_HEIGHT);
  }

  private _drawTabs(): void {
    this.$('_tabs', CustomList)!.setList(this._tabs, (cell, offer) => {
      const isRed = offer.isDaily && gg.userMgr.isCanFirstCharge();
      showTab(cell!, { caption: offer.name, isChosen: offer === this._offer, isRed });
      for (const [face, look] of tabTexts) Object.assign(cell!.$(face)!.need('label').needComponent(Label), look);
    });
  }

  private _drawDays(pack: GiftPackRow): void {
    const { dailyReward1, dailyReward2, dailyReward3, discount, id, payNum } = pack;
    const taken = this._daysTaken(id);
    const isBought = gg.userMgr.isPayedFirstCharge(id);
    const days = [dailyReward1, dailyReward2, dailyReward3];
    this._drawRows(days.map((rewards, i) => ({ title: `第${i + 1}天`, rewards, isTaken: i < taken })));
    setText(this.$('_note'), '购买后连续领取三天，错过不作废');
    this._drawWorth(isBought ? 0 : discount);
    const isDone = taken >= days.length || this._isTakenToday(id);
    this.$('_btBuy', PriceButton)!.show(
      isDone ? 'taken' : isBought ? 'claim' : { yuan: payNum },
      isBought ? '领 取' : `￥${payNum}元`,
    );
  }

  private _drawChain(offer: Offer): void {
    const next = this._next(offer);
    const pack = next ?? offer.packs.at(-1)!;
    const place = offer.packs.indexOf(pack);
    this._drawRows([{ title: `第${place + 1}份`, rewards: pack.reward1, isTaken: false }]);
    setText(this.$('_note'), next ? `${pack.name}（${place + 1}/${offer.packs.length}）` : '已全部购买');
    this._drawWorth(pack.discount);
    this.$('_btBuy', PriceButton)!.show(next ? { yuan: pack.payNum } : 'taken', `￥${pack.payNum}元`);
  }

  private _drawRows(rows: readonly { title: string; rewards: readonly GoodsReward[]; isTaken: boolean }[]): void {
    this.$('_rows', CustomList)!.setList(rows, (cell, { isTaken, rewards, title }) => {
      const row = cell as GoodsCard;
      setText(row.$('_title'), title);
      row.$('_done')!.active = isTaken;
      row.drawCells(cellsOf(rewards, this._plant), (num) => (num > 1 ? `x${num}` : ''));
    });
  }

  private _drawWorth(times: number): void {
    this.$('_worth')!.active = times > 0;
    setText(this.$('_worth'), `${times}倍超值`);
  }

  _onBtTab({ target }: ClickEvent): void {
    const offer = this.getJs(target)?.getData<Offer>();
    if (offer && offer !== this._offer) this._open(offer);
  }

  _onBtChoose(): void {
    const { _offer: offer } = this;
    if (!offer) return;
    const [pack] = offer.packs;
    const rewards = offer.isDaily ? this._today(pack!) : (this._next(offer)?.reward1 ?? []);
    choosePlant(rewards, (plant) => {
      if (!this.isValid) return;
      this._plant = plant;
      this._drawRows([{ title: '已选择', rewards, isTaken: false }]);
    });
  }

  private _today({ dailyReward1, dailyReward2, dailyReward3, id }: GiftPackRow): readonly GoodsReward[] {
    return [dailyReward1, dailyReward2, dailyReward3][this._daysTaken(id)] ?? [];
  }

  _onBtBuy(): Promise<void> | void {
    const offer = this._offer;
    if (!offer) return;
    const [daily] = offer.packs;
    const next = this._next(offer);
    if (next) return this._buy(next, offer);
    if (!offer.isDaily || this._daysTaken(daily!.id) >= DAYS) gg.tzUtils.showToast('奖励已全部领取');
    else if (this._isTakenToday(daily!.id)) gg.tzUtils.showToast('今日奖励已领取，请明日再来');
    else return this._claim(daily!);
  }

  private _buy({ id: goodsId }: GiftPackRow, offer: Offer): Promise<void> {
    const order = { goodsId, channel: EShopChannel.firstPay, configId: this._plant || undefined };
    const bought = (): void => {
      gg.tzUtils.showToast('购买成功');
      gg.userMgr.putBuyGuoOffRefres(plantOf(offer), BOOST);
      ReportMgr.inst.reportEvent(ReportDef.ver2_9_2Port02);
      gg.eventManager.emit('OnUpdateRedPot', { firstCharge: true });
    };
    const sale = goodsSale({ ...order, choose: () => this._onBtChoose() });
    // A pack that pays day by day brings nothing at once.
    return buy({ ...sale, source: '首充奖励', isSilent: offer.isDaily, bought, redraw: () => this._draw() }, this);
  }

  private _claim({ id: goodsId, ...pack }: GiftPackRow): Promise<void> {
    const rewards = this._today({ id: goodsId, ...pack });
    const isOpen = cellsOf(rewards).some((cell) => cell.isOpen);
    const choose = isOpen && !this._plant ? () => this._onBtChoose() : null;
    const take = () => claim('shop/getFirstChargeDailyRewardV2', { configId: this._plant, goodsId });
    const bought = (reply: { rewards: readonly GoodsReward[] }): void => {
      const states = gg.userMgr.getServerData().monthlyCardState;
      (states.firstChargeGiftPackRewardNumMap ??= {})[goodsId] = String(this._daysTaken(goodsId) + 1);
      (states.firstChargeGiftPackDailyRewardTimeMap ??= {})[goodsId] = String(bookedAt(reply));
      gg.eventManager.emit('OnUpdateRedPot', { firstCharge: false });
      void offerNewLook(reply.rewards);
    };
    const redraw = (): void => {
      if (this._daysTaken(goodsId) >= DAYS) this._setTabs();
      this._draw();
    };
    return buy({ price: 'free', choose, take, source: '首充', bought, redraw }, this);
  }

  protected override leave(): void {
    void fadeAway(this.panel).then(() => ReportMgr.inst.reportEvent(ReportDef.ver2_9_2Port03));
  }
}
