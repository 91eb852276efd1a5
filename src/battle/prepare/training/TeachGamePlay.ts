import { convertPoint, EdgeAlign, instantiate, type Node, type ProgressBar, services, tween } from '#engine';
import type { ShopChange } from '#src/battle/core/side/refreshing';
import type { Food } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import type { FoodType } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import type { GameEvents } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { markedOnPaper } from '#src/framework/text/markers';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { text } from '#src/ui/kit/basic';
import { setText } from '#src/ui/kit/fill';
import type { Held } from '../PrepareState';
import { drawMergeTip, drawTip } from '../tips';
import { adviceFor, isStuck, lessonOf } from './lessonRules';
import { TestGamePlay } from './TestGamePlay';

type Progress = GameEvents['TeachGamePlayTask'][0];

/** In the first lessons everything happens in the shop. */
const LESSONS_WITHOUT_FIGHT = 3;
const MERGE_LESSON = 57;
const FALL = 228;
const QUESTION = { leftStr: '是', rightStr: '否', titleStr: '提示' };

/** A lesson with a goal, on a row that is partly given. */
export class TeachGamePlay extends TestGamePlay {
  static override readonly className: string = 'TeachGamePlay';
  static override readonly settings: readonly string[] = ['taskBox', 'progressBar', 'jtNode', 'figerNode'];

  /** Shows the goal, and how much of it is reached. */
  taskBox!: Node;
  progressBar!: ProgressBar;
  /** Points at a place of the row. */
  jtNode!: Node;
  /** Points at the refresh button. */
  figerNode!: Node;

  private _complateNum = 0;
  private _isOver = false;

  override addEvn(): void {
    super.addEvn();
    gg.eventManager.on('TeachGamePlayTask', this.comleteTeachTask, this);
    gg.eventManager.on('BasicChange', this.checkFail, this);
  }

  override onFristEnterShow(): void {
    super.onFristEnterShow();
    // A lesson needs no server, but only its result counts it as passed.
    void services.whenQuiet(() => gg.panelRouter.preload(PanelConfigs.TeachResult), true);
    this.refreshProgress();
    this._checkPlantTip();
    this.showLvTip();
  }

  // The goal

  showLvTip(): void {
    const content = markedOnPaper(gg.gameMgr.getTeachConfig()?.Tips ?? '');
    const text = { content, titleStr: '本关技巧', leftStr: '知道了', rightStr: '知道了' };
    const closed = (): void => {
      if (this.isValid) this._showFristGuide();
    };
    ViewMgr.Inst.showResViewWindow(
      PanelConfigs.nomalTipWIndow,
      null,
      { text, leftShow: false, closeShow: false },
      true,
      closed,
    );
  }

  /** The task comes down from above the screen. */
  _showFristGuide(): void {
    this.taskBox.active = true;
    const edge = this.taskBox.needComponent(EdgeAlign);
    const top = Number(edge.top);
    edge.top = top - FALL;
    tween(edge)
      .to(0.2, { top })
      .call(() => ViewMgr.Inst.showGudieNew(GUIDETYPE.TEACHGAMELV0))
      .start();
  }

  comleteTeachTask(task: Progress): void {
    if (task.lv !== gg.gameMgr.getTeachLv()) return;
    this._complateNum += task.num;
    this.refreshProgress();
    this.showComleteTip(task);
  }

  refreshProgress(): void {
    const { Description = '', UpGoal = 1 } = gg.gameMgr.getTeachConfig() ?? {};
    setText(this.taskBox.need('content'), markedOnPaper(Description));
    setText(this.taskBox.need('count'), `${this._complateNum}/${UpGoal}`);
    this.progressBar.progress = Math.min(1, this._complateNum / UpGoal);
    if (this._complateNum >= UpGoal) this._showTaskReuslt(true, 0.5);
  }

  /** Shows the progress above the units that have gained something. */
  showComleteTip({ lv, num }: Progress): void {
    const { hero } = lessonOf(lv);
    const isHelped = (unit: Plant): boolean => unit.isCategories(PlantCategories.Guo) && unit.plantType !== hero;
    const units = gg.gameMgr.battle.getAlivePlants().filter(lv === 0 ? isHelped : (unit) => unit.plantType === hero);
    const layer = this.getSenceTopTempNode();
    for (const unit of units) {
      const content = lv === 0 ? `+${Math.round((num / units.length) * 10) / 10}` : `加成${num}次`;
      const label = layer.addChild(instantiate(text('jiacheng', content, { font: 34, outlined: true })));
      const { x, y } = convertPoint(this.cellOf(this.buyedNode, unit.place), layer);
      label.setPosition(x, y + 60);
      label.scale = 0;
      tween(label)
        .to(0.5, { scale: 1 }, 'backOut')
        .delay(0.5)
        .to(0.5, { opacity: 0 })
        .call(() => label.destroy())
        .start();
      tween(label).by(1.5, { y: 150 }).start();
    }
  }

  checkFail(): void {
    const isLost = (): boolean => {
      const { battle } = gg.gameMgr;
      return isStuck(gg.gameMgr.getTeachLv(), battle.left, gg.gameMgr.getJBNum());
    };
    if (this._isOver || !isLost()) return;
    // A skill may still be on its way.
    this.scheduleOnce(() => {
      if (isLost()) this._showTaskReuslt(false, 0);
    }, 1);
  }

  _showTaskReuslt(result: boolean, delay: number): void {
    if (this._isOver) return;
    this._isOver = true;
    void gg.tzUtils.showBlock();
    const shown = (): void => gg.tzUtils.hideBlock();
    this.scheduleOnce(() => ViewMgr.Inst.showResViewWindow(PanelConfigs.TeachResult, shown, { result }), delay);
  }

  // What the lesson forbids

  _getLvIndexMute(place: number): boolean {
    return lessonOf(gg.gameMgr.getTeachLv()).fixed.includes(place);
  }

  override _isHeldStill(held: Held): boolean {
    return (held.kind === 'unit' && this._getLvIndexMute(held.place)) || super._isHeldStill(held);
  }

  override changePlantPos(from: number, to: number): boolean {
    return !this._getLvIndexMute(from) && !this._getLvIndexMute(to) && super.changePlantPos(from, to);
  }

  private _isFixed(thing: Held | null): boolean {
    return thing?.kind === 'unit' && this._getLvIndexMute(this._placeNow(thing));
  }

  override _drawButtons(): void {
    super._drawButtons();
    if (this._isFixed(this._atHand())) this.getSellBtn().active = false;
  }

  override onSellClick(): boolean {
    return !this._isFixed(this._chosen) && super.onSellClick();
  }

  override showenoughView(): void {}

  override onBtStart(): void {
    const level = gg.gameMgr.getTeachLv();
    if (level === 0) this._actBeforeFight();
    else if (level < LESSONS_WITHOUT_FIGHT) gg.tzUtils.showToast('无需开始游戏');
    else super.onBtStart();
  }

  /** Ends the preparation without a fight: that is when the sugar cane helps the others. */
  private _actBeforeFight(): void {
    const { gameMgr } = gg;
    if (this._isClickStart || gameMgr.battle.isActionBegin()) return;
    this.markStart(true);
    this.hideAll();
    gameMgr.endPreparation(true, () => {
      if (!this.isValid) return;
      gameMgr.backToShop();
      this.markStart(false);
    });
  }

  override onBtnBack(): void {
    const text = { content: '教学关卡无法保存，是否退出?', ...QUESTION };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, {
      text,
      loss: 'left',
      fn: () => super.onBtnBack(),
    });
  }

  // What the player should do

  override onBuyPlant(unit: Plant, mergedInto?: Plant): void {
    super.onBuyPlant(unit, mergedInto);
    this._checkPlantTip();
    const { hero } = lessonOf(0);
    if (gg.gameMgr.getTeachLv() === 0 && mergedInto?.plantType === hero)
      ViewMgr.Inst.showGudieNew(GUIDETYPE.NEWUSER, null, false, { id: hero }, MERGE_LESSON);
  }
  override onBuyActionOver(): void {
    this._checkPlantTip();
  }
  override onHeChengOver(): void {
    this._checkPlantTip();
  }
  override onSellPlant(): void {
    this._checkPlantTip();
  }
  override onEatFoodOver(_shopPlace: number, _place: number, _isFree: boolean, _type: FoodType, _food: Food): void {
    this._checkPlantTip();
  }
  override clickRefresh(): void {
    this._checkPlantTip();
  }

  /** Plants that the lesson is about glow when they come into the shop, like those that a rune has brought. */
  override _exchange(change: ShopChange): void {
    const { wanted } = lessonOf(gg.gameMgr.getTeachLv());
    const { shopPlants } = gg.gameMgr.battle.left;
    const offered = change.plants.filter((place) => shopPlants[place]!.plantData?.action === wanted);
    super._exchange({ ...change, byRune: [...change.byRune, ...offered] });
  }

  _checkPlantTip(): void {
    const advice = adviceFor(gg.gameMgr.getTeachLv(), gg.gameMgr.battle.left);
    for (const [place, cell] of this.shopNode.children.entries()) drawTip(cell, advice.cards.get(place), 101);
    for (const [place, cell] of this.buyedNode.children.entries()) drawMergeTip(cell, advice.merge.includes(place));
    this.figerNode.active = advice.refresh;
    this.jtNode.active = advice.arrow >= 0;
    if (!this.jtNode.active) return;
    const at = convertPoint(this.cellOf(this.buyedNode, advice.arrow), this.jtNode.parent!);
    this.jtNode.setPosition(at.x, at.y + 110);
  }
}
