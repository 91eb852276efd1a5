import { ClipPlayer, Skeleton, ToggleGroup, type Touch } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { eventPlants } from '#src/enums/recharge';
import { ProStuck } from '#src/enums/run';
import { changeOpacity } from '#src/framework/effects/moves';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from '#src/tables/rows/rarities';
import { RuneQuality, runeLight } from '#src/tables/rows/runes';
import type { CardConfigRow } from '#src/tables/server/index';
import { fadeAway } from '#src/ui/base/fadeAway';
import { PagePanel } from '#src/ui/base/PagePanel';
import { restFirst } from '#src/ui/base/restFirst';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { eventPanel } from '#src/ui/popups/ways/plantWays';
import { upper } from '#src/upper/index';
import { RunePage } from '../runes/RunePage';
import { CultivateMgr } from './CultivateMgr';
import { leaveCollection } from './CultivatePromotion';
import { teachAfter } from './guidedPlant';
import { PlantFacts } from './PlantFacts';
import { PlantLooks } from './PlantLooks';
import { skinsOfStar } from './upgrades';

export interface CultivateInfoData {
  cardConfig: CardConfigRow;
  userCard?: PlantRecord;
  /** The tier whose plants the arrows lead through; 0 for all. */
  selRank?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cultivateInfo: CultivateInfoData;
  }
}

const OUT_OF_EVENT = '限定精灵只能运营活动获得，活动暂未开启';
const IN_BOXES = '赛季精灵只能在赛季宝箱中获得';
const TIERS = 7;
const SWIPE = 100;
/** Seconds after the page, so that the player sees how the plant comes in. */
const PLANT_COMES = 0.5;
/** Seconds after the page until a lesson goes on there. */
const TAUGHT_AFTER = 1.3;
/** Seconds for which a raised plant is cheered. */
const CHEER_SECONDS = 3;
/** Seconds until the cheering reaches its peak. */
const PEAK_AFTER = 2;
/** Two taps within so many seconds skip the cheering. */
const DOUBLE_TAP = 0.5;

const plantsOf = (rank: number): CardConfigRow[] => {
  const { hasGet, notGet } = CultivateMgr.Inst.getShowPlantData(rank);
  return [...hasGet, ...notGet];
};

/** Lets a plant stand there. Every now and then it is cheerful, if it has an animation for that. */
function rest(living: Skeleton): void {
  if (!living.hasAnimation('event')) {
    living.play('idle', 0);
    return;
  }
  const again = (): void => rest(living);
  const calmDown = (): void => (living.hasAnimation('idle0') ? living.play('idle0', 1, 1, again) : again());
  living.play('idle', 3, 1, () => living.play('event', 1, 1, calmDown));
}

/** One plant of the collection: how it looks, what it can do, and what its next star brings. */
export class CultivateInfo extends PagePanel<CultivateInfoData> {
  static override readonly className: string = 'CultivateInfo';
  protected override readonly panel = PanelConfigs.cultivateInfo;

  private _plant!: CardConfigRow;
  private _selRank = 0;
  /** The plants that the arrows lead through. Their order stays while plants are raised. */
  private _neighbours: readonly CardConfigRow[] = [];
  /** True from the request to raise the plant until its result has been shown. */
  private _isRaising = false;
  /** The tutorial of the collection has led to this page, and the player hasn't turned to another plant since. */
  private _isMHTGuide = false;
  /** False until the plant itself may come in. */
  private _isStageSet = false;

  override onLoad(): void {
    const area = this.$('_touchNode')!;
    const end = ({ position, start }: Touch): void => {
      const way = position.x - start.x;
      if (Math.abs(way) >= SWIPE) this._step(way > 0 ? -1 : 1);
      else this._greet();
    };
    area.on('touchEnd', end);
    area.on('touchCancel', end);
    this.$('_pages')!.on('checked', ({ node }) => this.switchUpAndRune(node.name === 'runes'));
    restFirst(this.node.descendant('btnUpgrade')!);
  }

  /** Also draws the page anew: copies of the plant may have come while the shop covered it. */
  override onEnable(): void {
    gg.eventManager.on('GetPlantSkin', this._refresh, this);
    gg.eventManager.on('UpdatePlantProficiency', this._refresh, this);
    gg.eventManager.on('Card_GetUpudate', this._refresh, this);
    gg.eventManager.on('OnUserCoinChange', this._refresh, this);
    gg.eventManager.on('runeRedPoint', this._refresh, this);
    this._refresh();
  }

  override onDisable(): void {
    gg.eventManager.offTarget(this);
  }

  override async show(request: ShowRequest<CultivateInfoData>): Promise<void> {
    const { data } = request;
    this._selRank = data.selRank ?? 0;
    this._neighbours = plantsOf(this._selRank);
    this._putIn(data.cardConfig);
    CultivateMgr.Inst.cardInfoSelRank = -1;
    await super.show(request);
  }

  protected override fill(): void {
    gg.audioMgr?.playEffect('other/show01');
    this.node.need('content').needComponent(ClipPlayer).play();
    this.scheduleOnce(() => {
      this._isStageSet = true;
      this._showPicture(this.$('_looks', PlantLooks)!.selected);
    }, PLANT_COMES);
    const { id } = this._plant;
    vq_common.mpsdk.reportEvent(ReportDef.P5004, String(id), String(!!gg.userMgr.getOwnPlant(id)));
    teachAfter(TAUGHT_AFTER, this, () => this._teach());
  }

  private _teach(): void {
    const { guide } = upper;
    const isBook = guide.getGuideType() === GUIDETYPE.CARDBOOK;
    if (isBook && guide.getGuideStep() !== 1) return;
    this._isMHTGuide = isBook;
    ViewMgr.Inst.showNextGUide();
  }

  /** Shows another plant, from the first page on. */
  private _putIn(plant: CardConfigRow): void {
    this._plant = plant;
    this._isMHTGuide = false;
    this._showPage(false);
    this.$('_looks', PlantLooks)!.setPlant(plant.id, (skinId) => this._showPicture(skinId));
    this._refresh();
    CultivateMgr.Inst.hideNewLable(plant.id);
  }

  private _refresh(): void {
    if (!this._plant) return;
    this.node.need('content').needComponent(PlantFacts).setPlant(this._plant);
    this.$('_looks', PlantLooks)!.refresh();
    this._showRunes();
  }

  private _showRunes(): void {
    if (!this._plant) return;
    const { id } = this._plant;
    const runes = RuneMgr.INST;
    const lights = runes
      .wornBy(id)
      .map(({ id: rune, level, quality }) => runeLight(quality, runes.getRuneSkill(rune, level)?.showLv));
    const best = Math.max(0, ...lights);
    const aura = this.$('_aura')!;
    aura.active = best > 0;
    if (best > 0) aura.needComponent(BoxSwitch).index = best - 1;
    for (const sparks of this.$('_sparks')!.children)
      sparks.active = Number(sparks.name) === Math.min(best, RuneQuality.Orange);
    this.$('_pages')!.need('runes/red').active = runes.checkRedPoint(id);
    this.$('_runeNode', RunePage)!.setPlant(this._plant);
  }

  switchUpAndRune(toRunes: boolean): void {
    const { tip, unLock } = gg.gameMgr.checkProUnlock(ProStuck.Rune);
    if (toRunes && !unLock) gg.tzUtils.showToast(tip);
    this._showPage(toRunes && unLock);
  }

  private _showPage(isOfRunes: boolean): void {
    this.$('_pages', ToggleGroup)!.index = isOfRunes ? 1 : 0;
    const [shown, hidden] = isOfRunes ? ['_runeNode', '_rightUpgradeNode'] : ['_rightUpgradeNode', '_runeNode'];
    this.$(hidden)!.active = false;
    const page = this.$(shown)!;
    if (!page.active) changeOpacity(page);
    page.active = true;
  }

  // The plant itself

  private _showPicture(skinId: number): void {
    if (!this._isStageSet) return;
    const cardId = this._plant.id;
    CultivateMgr.Inst.loadPlantDragonOrImg({ cardId, skinId }, this.$('_skinNode')!, (living) => {
      living?.play('show', 1, 1, () => rest(living));
    });
  }

  private get _living(): Skeleton | null {
    return this.$('_skinNode')!.need('ske').getComponent(Skeleton);
  }

  private _greet(): void {
    const living = this._living;
    living?.play('win', 1, 1, () => rest(living));
  }

  // Turning to the neighbouring plants

  _onBtLast(): void {
    this._step(-1);
  }

  _onBtNext(): void {
    this._step(1);
  }

  /** Turns to the next or previous plant. Beyond the last plant of a tier comes the next tier. */
  private _step(way: 1 | -1): void {
    if (this._isRaising) return;
    const place = this._neighbours.findIndex(({ id }) => id === this._plant.id);
    let next: CardConfigRow | undefined = this._neighbours[place + way];
    for (let tries = 0; !next && tries < TIERS; tries++) {
      this._selRank = (this._selRank + way + TIERS) % TIERS;
      this._neighbours = plantsOf(this._selRank);
      next = this._neighbours.at(way > 0 ? 0 : -1);
    }
    if (!next) return;
    this._putIn(next);
    CultivateMgr.Inst.cardInfoSelRank = this._selRank;
  }

  // Raising the plant to its next star

  onClickUpgrade(): void {
    this._onBtSound();
    const own = gg.userMgr.getOwnPlant(this._plant.id);
    if (this._isRaising) return;
    if (!own) {
      this._lookForPlant();
      return;
    }
    this.$('_looks', PlantLooks)!.showWorn();
    if (upper.guide.getGuideType() === GUIDETYPE.CULCARDLEVEL) ViewMgr.Inst.showNextGUide();
    const plant = this._plant;
    const { id } = plant;
    const cultivate = CultivateMgr.Inst;
    const { card, coin } = cultivate.getPlantUpStarConfig(id, own.level);
    const state = (level: number): string => [level, coin, ReportDef.getJBDes()].join('_');
    vq_common.mpsdk.reportEvent(ReportDef.P5005, String(id), state(own.level));
    if (!cultivate.isCanUpgradePlant(id)) {
      if (gg.userMgr.JB < coin) gg.tzUtils.showToast('金币不足');
      else if (own.excessCardsNum < card) this._askForMore();
      vq_common.mpsdk.reportEvent(ReportDef.P5007, String(id), state(own.level));
      return;
    }
    this._isRaising = true;
    const raised = ({ level }: PlantRecord): void => {
      vq_common.mpsdk.reportEvent(ReportDef.P5006, String(id), state(level));
      const hero_info = { hero_id: id, hero_name: plant.name, hero_rarity: plant.quality };
      vq_common.mpsdk.tdReport('hero_upgrade', { current_stars: level, hero_info });
      this._cheer(id, level);
    };
    cultivate.plantUpgrade(id, raised, () => {
      this._isRaising = false;
    });
  }

  /** Cheers the raised plant, then shows the result. */
  private _cheer(plantId: number, level: number): void {
    if (!this.isValid) return;
    gg.audioMgr?.playEffect('other/upgradeStar1');
    this._greet();
    const cheer = this.$('_cheer')!;
    cheer.active = true;
    cheer.needComponent(ClipPlayer).play();
    this.scheduleOnce(() => gg.audioMgr?.playEffect('other/upgradeStar2'), PEAK_AFTER);
    const result = (isSkipped: boolean): void => {
      this.unschedule(end);
      cheer.off('touchStart');
      this._showResult(plantId, level, isSkipped);
    };
    const end = (): void => result(false);
    this.scheduleOnce(end, CHEER_SECONDS);
    let isTapped = false;
    const forget = (): void => {
      isTapped = false;
    };
    cheer.on('touchStart', () => {
      if (isTapped) result(true);
      isTapped = true;
      this.scheduleOnce(forget, DOUBLE_TAP);
    });
  }

  private _showResult(plantId: number, level: number, skipAni: boolean): void {
    const end = (): void => {
      if (!this.isValid) return;
      this._isRaising = false;
      this.$('_cheer')!.active = false;
    };
    const closed = (): void => {
      const [skin] = skinsOfStar(plantId, level - 1);
      const told = (): void => upper.tasks.completeTaskTip();
      const { CommonCardDetails } = PanelConfigs;
      // The player may have come from that panel, where more drawn plants wait to be revealed.
      const isTaken = gg.panelRouter.isShow({ panel: CommonCardDetails });
      if (skin && !isTaken) {
        ViewMgr.Inst.showResViewWindow(CommonCardDetails, null, { skinData: skin }, true, told);
        return;
      }
      if (skin) gg.tzUtils.showToast(`获得新皮肤${skin.name}`);
      told();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.cultivateUpgradeTip, end, { plantId, skipAni }, true, closed);
  }

  /** Leads to where the player gets a plant that he doesn't own, or says why he can't have it now. */
  private _lookForPlant(): void {
    const { id } = this._plant;
    const isOfEvent = eventPlants.includes(id);
    const panel = isOfEvent ? eventPanel() : null;
    if (panel) ViewMgr.Inst.showResViewWindow(panel);
    else if (CultivateMgr.Inst.isLimitPlant(id)) gg.tzUtils.showToast(isOfEvent ? OUT_OF_EVENT : IN_BOXES);
    else if (isUnlocked(ProStuck.MainLottery))
      leaveCollection((shown) => ViewMgr.Inst.showResViewWindow(PanelConfigs.drawCard, shown));
  }

  /** Shows where to get copies of the plant. */
  private _askForMore(): void {
    const { id, quality } = this._plant;
    const plant = {
      isLimited: CultivateMgr.Inst.isLimitPlant(id),
      isOrdinary: quality === PlantRareType.ordinary,
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.cultivatePromotion, null, plant);
  }

  _onBtWays(): void {
    this._askForMore();
  }

  // Further pages about the plant

  onBtHelp(): void {
    this._onBtSound();
    const shown = (): void => {
      if (upper.guide.getGuideStep() === 3) ViewMgr.Inst.showNextGUide();
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.cultivateStarInfo, shown, { cardId: this._plant.id });
  }

  _onBtPlantProficiency(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.cultivateProficiency, null, { cardId: this._plant.id });
  }

  protected override async leave(): Promise<void> {
    await fadeAway(this.panel);
    // The list below hears nothing while this page covers it.
    if (this._isMHTGuide) gg.eventManager.emit('MHTGUIDECLOSE');
  }
}
