import { type ClickEvent, type Node, RichText, type Toggle, ToggleGroup, toLocal, touches, toWorld } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type FightItemConfigRow, serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { PagePanel } from '#src/ui/base/PagePanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fitText, sayWhyEmpty, setText } from '#src/ui/kit/fill';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { CardGrid, type Sections } from './CardGrid';
import { CultivateMgr } from './CultivateMgr';
import { guidedPlant, teachAfter } from './guidedPlant';
import { PlantCard } from './PlantCard';
import { itemText } from './words';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivateNew: undefined;
  }
}

export enum CultivateTab {
  plant = 0,
  props = 1,
  /** Closed for now. */
  rune = 2,
}

const schools: readonly PlantCategories[] = [
  PlantCategories.All,
  PlantCategories.Guo,
  PlantCategories.Ke,
  PlantCategories.Cai,
  PlantCategories.Flower,
  PlantCategories.Ghost,
  PlantCategories.Almighty,
  PlantCategories.Other,
];

/** The `itemType` of items that are sold in the shops of runs. */
const SOLD = 1;
const BUBBLE_TEXT = 96;

const { cultivateNew, cultivateInfo, cultivateUnlockProps } = PanelConfigs;

/** The collection: all plants and battle items, what the player has of them, and what waits to be done. */
export class CultivateNew extends PagePanel<undefined> {
  static override readonly className: string = 'CultivateNew';
  protected override readonly panel = cultivateNew;

  private _topToggleIndex = CultivateTab.plant;

  override onLoad(): void {
    this.$('_tabs')!.on('checked', this._onTab, this);
    this.$('_tabs')!.on('checkedAgain', this._tellTab, this);
    for (const event of ['checked', 'checkedAgain'] as const) this.$('_ranks')!.on(event, this._onRank, this);
    this.$('_schools')!.on('checked', this._onSchool, this);
    this.node.on('touchStartCapture', () => this._hideBubble(), this);
  }

  /** This page is switched off while a plant's page covers it; afterwards it shows what has changed. */
  override onEnable(): void {
    const { eventManager } = gg;
    for (const event of ['CultivateNewUpdate', 'CultivateSkinUpdate', 'Card_Upgrade', 'Card_GetUpudate'] as const)
      eventManager.on(event, this._refresh, this);
    eventManager.on('UpdatePlantProficiency', this._refresh, this);
    eventManager.on('Item_Data_Update', this._onItems, this);
    eventManager.on('MHTGUIDECLOSE', this.jumpToAll, this);
    this._refresh();
  }

  override onDisable(): void {
    gg.eventManager.offTarget(this);
  }

  protected override fill(): void {
    CultivateMgr.Inst.seeNewPlants();
    gg.audioMgr?.playEffect('main/main_fanye');
    const guided = guidedPlant();
    if (guided) this._goTo(guided);
    else this.updateList(true);
    this._showRedPoints();
    this._drawAhead();
    report(ReportDef.P5001);
  }

  /**
   * Draws one card per frame, hidden behind the board, so that a list that scrolls fast finds its texts and pictures
   * ready.
   */
  private _drawAhead(): void {
    const card = this.$('_ahead', PlantCard)!;
    const { hasGet, notGet } = CultivateMgr.Inst.getShowPlantData(0);
    const left = [...notGet.toReversed(), ...hasGet.toReversed()];
    const draw = (): void => {
      const plant = left.pop();
      if (plant) card.setPlant(plant);
      else {
        card.node.active = false;
        this.unschedule(draw);
      }
    };
    this.schedule(draw);
  }

  // Choosing

  private _onTab(): void {
    const tabs = this.$('_tabs', ToggleGroup)!;
    if (tabs.index === CultivateTab.rune) {
      this._onBtSound();
      tabs.index = this._topToggleIndex;
      gg.tzUtils.showToast('敬请期待');
      return;
    }
    this._topToggleIndex = tabs.index;
    this._tellTab();
    this.updateList(true);
    this._showRedPoints();
  }

  /** Also called for a tap on the tab that is open. */
  private _tellTab(): void {
    this._onBtSound();
    report(this._topToggleIndex === CultivateTab.plant ? ReportDef.P5002 : ReportDef.P5009);
  }

  private _onRank(): void {
    this._onBtSound();
    const id = this._topToggleIndex === CultivateTab.plant ? ReportDef.P5003 : ReportDef.P5010;
    vq_common.mpsdk.reportEvent(id, String(this._rank));
    this.updateList();
  }

  private _onSchool(): void {
    this._onBtSound();
    this.updateList();
  }

  /** The chosen tier; 0 for all. */
  private get _rank(): number {
    return this.$('_ranks', ToggleGroup)!.index;
  }

  private _chooseRank(rank: number): void {
    const toggle: Toggle | undefined = this.$('_ranks', ToggleGroup)!.toggles[rank];
    if (toggle) toggle.checked = true;
  }

  /** Shows the plants of all tiers again. */
  jumpToAll(): void {
    this._chooseRank(0);
    this.updateList(true);
  }

  // The lists

  /** Returns how many seconds the cards take to come in. */
  updateList(isOpening = false): number {
    const isPlants = this._topToggleIndex === CultivateTab.plant;
    this.$('_schools')!.active = this.$('_plants')!.active = isPlants;
    this.$('_props')!.active = !isPlants;
    const grid = this._grid;
    const sections = CultivateMgr.Inst.getShowPlantData(this._rank, schools[this.$('_schools', ToggleGroup)!.index]);
    // Some schools have no plants of a tier; items exist for each.
    const isEmpty = isPlants && sections.hasGet.length + sections.notGet.length === 0;
    sayWhyEmpty(this.$('_note'), isEmpty ? '没有符合条件的精灵' : '');
    if (isPlants) grid.fill(sections, (card, plant) => card.needComponent(PlantCard).setPlant(plant));
    else this._listProps();
    return grid.enter(isOpening);
  }

  private _listProps(): void {
    this._grid.fill(propsOf(this._rank), showProp);
  }

  private get _grid(): CardGrid {
    return this.$(this._topToggleIndex === CultivateTab.plant ? '_plants' : '_props', CardGrid)!;
  }

  private _refresh(): void {
    for (const card of this.$('_plants', CardGrid)!.cards) card.getComponent(PlantCard)?.refresh();
    if (this._topToggleIndex === CultivateTab.props) this._listProps();
    this._showRedPoints();
  }

  /** Diamonds have come or gone, or an item was unlocked. */
  private _onItems(): void {
    if (this._topToggleIndex === CultivateTab.props) this.updateList(true);
    this._showRedPoints();
  }

  private _showRedPoints(): void {
    const cultivate = CultivateMgr.Inst;
    const isPlants = this._topToggleIndex === CultivateTab.plant;
    const redOf = (toggle: Toggle): Node => toggle.node.need('red');
    const ranks = this.$('_ranks', ToggleGroup)!.toggles.map(redOf);
    for (const [rank, red] of ranks.entries())
      red.active = isPlants ? cultivate.cultivatePhaseRedPointShow(rank) : cultivate.isPhasePropsUnlock(rank);
    ranks[0]!.active = ranks.some(({ active }) => active);
    const [plants, props] = this.$('_tabs', ToggleGroup)!.toggles.map(redOf);
    plants!.active = cultivate.allCultivateRedPointShow();
    props!.active = cultivate.allPropsHaveUnlock();
  }

  // Plants

  _onBtCard({ target }: ClickEvent): void {
    const cardConfig = target.needComponent(PlantCard).plant;
    if (!cardConfig) return;
    ViewMgr.Inst.hideGuideNode();
    const cultivate = CultivateMgr.Inst;
    const closed = (): void => {
      const { cardInfoSelRank } = cultivate;
      if (this.isValid && cardInfoSelRank >= 0 && cardInfoSelRank !== this._rank) this._chooseRank(cardInfoSelRank);
    };
    const userCard = gg.userMgr.getOwnPlant(cardConfig.id) ?? undefined;
    ViewMgr.Inst.showResViewWindow(cultivateInfo, null, { cardConfig, userCard, selRank: this._rank }, true, closed);
  }

  /** Brings the plant's card into view, so that the tutorial can point at it. */
  private _goTo(plantId: number): void {
    this._chooseRank(CultivateMgr.Inst.getPlantConfig1(plantId)?.rank ?? 0);
    const seconds = this.updateList(true);
    const reveal = (): Node | null => this._grid.reveal((item) => (item as { id: number }).id === plantId);
    this.scheduleOnce(reveal, seconds);
    teachAfter(seconds + 0.1, this, () => {
      // The player may have scrolled the list. A finger that is still down would scroll it on, or open another plant.
      touches.interrupt();
      ViewMgr.Inst.showNextGUide({ content: reveal() });
    });
  }

  // Items

  _onBtProp({ target }: ClickEvent): void {
    const prop = this.getJs(target, 0)?.getData<FightItemConfigRow>();
    if (!prop) return;
    if (CultivateMgr.Inst.fightItemIsUnlock(prop.itemId)) this._showBubble(target, prop);
    else ViewMgr.Inst.showResViewWindow(cultivateUnlockProps, null, prop);
  }

  /** Describes an item in a bubble beside its card, on the side where there is room. */
  private _showBubble(card: Node, item: FightItemConfigRow): void {
    const bubble = this.$('_bubble')!;
    setText(bubble.need('title'), item.itemName);
    const info = bubble.need('info').needComponent(RichText);
    info.text = itemText(item);
    fitText(info, BUBBLE_TEXT);
    const { x, y } = toLocal(bubble.parent!, toWorld(card));
    const away = (card.width + bubble.width) / 2 + 12;
    const isRight = x + away + bubble.width / 2 + 20 <= this.node.width / 2;
    bubble.setPosition(x + (isRight ? away : -away), y);
    bubble.need('left').active = isRight;
    bubble.need('right').active = !isRight;
    bubble.active = true;
    vq_common.mpsdk.reportEvent(ReportDef.P5011, String(item.itemId));
  }

  private _hideBubble(): void {
    this.$('_bubble')!.active = false;
  }

  protected override leave(): void {
    if (gg.userMgr.getAllRoundNum() === 2) gg.userMgr.newUserReport(ReportDef.newUserReport82, platform.version);
    void fadeAway(this.panel, () => ViewMgr.Inst.showNextGUide());
  }
}

/** Returns the items of a tier (0 for all), the best first. */
function propsOf(rank: number): Sections<FightItemConfigRow> {
  const rows = (serverTables.allConfigData?.fightItemConfig ?? [])
    .filter((row) => row.itemType === SOLD && row.rank > 0 && (!rank || row.rank === rank))
    .toSorted((a, b) => b.rank - a.rank);
  const isUnlocked = ({ itemId }: FightItemConfigRow): boolean => CultivateMgr.Inst.fightItemIsUnlock(itemId);
  return { hasGet: rows.filter(isUnlocked), notGet: rows.filter((row) => !isUnlocked(row)) };
}

function showProp(node: Node, prop: FightItemConfigRow, isOwned: boolean): void {
  const card = node.needComponent(BaseClass);
  card.saveData(prop);
  node.needComponent(BoxSwitch).index = isOwned ? 1 : 0;
  setText(card.$('_name'), prop.itemName);
  loadIconSprite(card.$('_icon'), gg.gameMgr.getFoodPicPath(prop.itemId));
  card.$('_icon')!.opacity = isOwned ? 255 : 150;
  card.$('_tier', CustomSprite)!.index = prop.rank - 1;
  card.$('_locked')!.active = !isOwned;
  const price = card.$('_price')!;
  price.active = !isOwned && prop.unlock > 0;
  if (price.active) {
    setText(price, prop.unlockNum);
    loadIconSprite(price.need('icon'), gg.gameMgr.getPlantPicPath2(prop.unlock, EIconPic.award_item) ?? '');
  }
  card.$('_red')!.active = CultivateMgr.Inst.isPropsUnlock(prop.itemId);
}

function report(id: number): void {
  vq_common.mpsdk.reportEvent(id, ReportDef.getUserLevelPlantDes(), ReportDef.getPayPropListDes());
}
