import { type ClickEvent, Layout, type Node, ScrollView } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import type { Told } from '#src/network/messages/requests/index';
import { ask } from '#src/network/requests/ask';
import { askLater } from '#src/network/requests/askServer';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { vq_common } from '#src/platform/vq_common';
import { showTab } from '#src/ui/base/showTab';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';
import { CustomList } from '#src/ui/widgets/CustomList';
import { upper } from '#src/upper/index';
import { MallMgr } from './MallMgr';
import { StripPage } from './StripPage';
import { MallSection } from './sections/MallSection';

const tabs: readonly [section: EShopMenuIndex, caption: string][] = [
  [EShopMenuIndex.discount, '特惠'],
  [EShopMenuIndex.day, '每日礼包'],
  [EShopMenuIndex.card, '精灵圣殿'],
  [EShopMenuIndex.custom, '自选礼包'],
  [EShopMenuIndex.shop, '随机商店'],
  [EShopMenuIndex.pay, '充值'],
  [EShopMenuIndex.jewel, '钻石商店'],
];

/** This near to its left end, the strip counts as showing the first section. */
const BEGINNING = 150;

export type DailyGoods = Told<'shop/dailyGoodsHomePageV1'>;

/** All that is sold, side by side on one strip. */
export class Mall extends StripPage<EShopMenuIndex> {
  static override readonly className: string = 'Mall';

  /** The goods that change every day; null until the server has sent them. */
  dailyGoodsHomePage: DailyGoods | null = null;
  private _questions = 0;
  /** The number of the request that has brought the goods. */
  private _answered = 0;
  private _section = EShopMenuIndex.discount;
  /** Sections that aren't drawn yet. The strip can't be touched meanwhile. */
  private readonly _waiting = new Set<MallSection>();
  /** The server hasn't sent today's goods, which several sections show. */
  private _lacksGoods = false;
  /** Sections that have asked for more, and got no answer. */
  private readonly _missed = new Set<MallSection>();

  override onLoad(): void {
    MallMgr.Inst.instance = this;
  }

  override onEnable(): void {
    super.onEnable();
    gg.eventManager.on('OnUpdateRedPot', this._drawTabs, this);
  }

  override onDisable(): void {
    super.onDisable();
    gg.eventManager.off('OnUpdateRedPot', this._drawTabs, this);
  }

  override onDestroy(): void {
    if (MallMgr.Inst.instance === this) MallMgr.Inst.instance = null;
    super.onDestroy();
  }

  override show({ data, onShowed }: ShowRequest<EShopMenuIndex>): void {
    onShowed();
    gg.eventManager.on('TransskyUpdate', this._fillAgain, this);
    const isForPlants = upper.guide.getGuideType() === GUIDETYPE.RANDOMSHOP || !vq_common.config.getUms_PayOpen();
    this._section = isForPlants ? EShopMenuIndex.card : (data ?? EShopMenuIndex.discount);
    void this._fill();
  }

  protected override get strip(): ScrollView {
    return this.$('_strip', ScrollView)!;
  }

  private get _sections(): MallSection[] {
    return this.strip.content.children.map((child) => child.needComponent(MallSection));
  }

  private async _fill(isUnasked = false): Promise<void> {
    const requests = CommonRequest.getInstance();
    const sections = this._sections;
    for (const section of sections) this._waiting.add(section);
    this.$('_busy')!.active = true;
    this._drawTabs();
    await requests.unasked(() => this.refreshGoods(), isUnasked);
    for (const section of sections) {
      if (!this.isValid) return;
      section.mall = this;
      // An error in one section doesn't affect the others.
      void Promise.resolve()
        .then(() => requests.unasked(() => section.onShowView(), isUnasked))
        .catch((error) => gg.logger.error('mall', String(error)))
        .then(() => this._filled(section));
    }
  }

  private _filled(section: MallSection): void {
    if (!this.isValid) return;
    this._waiting.delete(section);
    // Until then it would offer nothing, and call the adventure's pass bought.
    section.node.opacity = 255;
    // Sections before it may have grown.
    this.scrollToIndex(this._section, 0);
    if (this._waiting.size > 0) return;
    this.$('_busy')!.active = false;
    this._askLater();
    this._at(this._section)?.greet();
  }

  async refreshGoods(): Promise<void> {
    const question = ++this._questions;
    const goods = await ask('shop/dailyGoodsHomePageV1', {});
    // An answer from before midnight may come last: its plants aren't sold any more, and others would be bought in
    // their places.
    if (goods && question > this._answered) {
      this._answered = question;
      this.dailyGoodsHomePage = goods;
    }
    this._lacksGoods = !goods;
    this._askLater();
  }

  /** Takes over the plants that a video has brought. An answer that is still on its way tells of those before. */
  takeGoods(goods: DailyGoods): void {
    this._answered = ++this._questions;
    const { customizedGoodsInfoBeans: packs } = goods;
    // A video closes no chosen pack: an empty list says that it has brought none.
    const open = packs?.length ? packs : this.dailyGoodsHomePage?.customizedGoodsInfoBeans;
    this.dailyGoodsHomePage = { ...this.dailyGoodsHomePage, ...goods, customizedGoodsInfoBeans: open };
  }

  /** `section` has got no answer, and asks anew once the server is back. */
  fillLater(section: MallSection): void {
    this._missed.add(section);
    this._askLater();
  }

  private _askLater(): void {
    // Waits for all sections first: others may get no answer either.
    if (!this.isValid || this._waiting.size > 0) return;
    if (this._lacksGoods) askLater(this._fillAgain, this);
    else for (const section of this._missed) askLater(section.onShowView, section);
    this._missed.clear();
  }

  /** Fills the page again, without the player having asked for it. */
  private _fillAgain(): void {
    void this._fill(true);
  }

  private _at(section: EShopMenuIndex): MallSection | undefined {
    return this._sections[section];
  }

  /** Draws the packs of which the player chooses a reward. Their tab is there only while there are any. */
  drawChosenPacks(): void {
    void this._at(EShopMenuIndex.custom)?.onShowView();
    this._drawTabs();
  }

  /** Takes a pack away that was just bought: the server may tell late, or not at all, which ones are left. */
  closeChosenPack(id: number): void {
    const packs = this.dailyGoodsHomePage?.customizedGoodsInfoBeans?.filter(({ groupId }) => groupId !== id);
    this.dailyGoodsHomePage = { ...this.dailyGoodsHomePage, customizedGoodsInfoBeans: packs };
    this.drawChosenPacks();
  }

  scrollToIndex(section: EShopMenuIndex, seconds = 0.5): void {
    const { content } = this.strip;
    content.getComponent(Layout)?.updateNow();
    const target = this._at(section)?.node;
    const isAtStart = section === EShopMenuIndex.discount || !target;
    const x = isAtStart ? 0 : this._leftOf(target) * content.scale;
    this.leadTo(x, seconds);
    this._choose(section);
  }

  /** Returns how far a node's left edge is from the strip's beginning. */
  private _leftOf(node: Node): number {
    const first = this._sections.find((section) => section.node.active)!.node;
    return node.x - node.width / 2 - (first.x - first.width / 2);
  }

  protected override scrolled(): void {
    const { content, offset, view } = this.strip;
    const middle = (view.width / 2 - offset.x) / content.scale;
    const distance = ({ node }: MallSection): number => {
      const left = this._leftOf(node);
      return Math.max(left - middle, middle - left - node.width, 0);
    };
    const shown = this._sections.filter(({ node }) => node.active && node.width > 0);
    const nearest = shown.reduce((best, each) => (distance(each) < distance(best) ? each : best));
    const section = offset.x >= -BEGINNING ? EShopMenuIndex.discount : this._sections.indexOf(nearest);
    // Chosen packs come with the plants of the day, and share their tab.
    if (section === EShopMenuIndex.custom) this._choose(EShopMenuIndex.card);
    // Sections without a tab of their own lie at the end.
    else this._choose(Math.min(section, EShopMenuIndex.jewel));
  }

  private _choose(section: EShopMenuIndex): void {
    const isNew = section !== this._section;
    this._section = section;
    this._drawTabs();
    if (isNew && this._waiting.size === 0) this._at(section)?.greet();
  }

  private _drawTabs(): void {
    const shown = tabs.filter(([section]) => this._at(section)?.node.active);
    this.$('_tabs', CustomList)!.setList(shown, (cell, [section, caption]) => {
      showTab(cell!, { caption, isChosen: section === this._section, isRed: this._at(section)!.isRed });
    });
  }

  _onBtTab({ target }: ClickEvent): void {
    const tab = this.getJs(target)?.getData<(typeof tabs)[number]>();
    if (tab) this.scrollToIndex(tab[0]);
  }
}
