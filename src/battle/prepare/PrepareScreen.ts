import { convertPoint, type Node, stopTweens, tween, type Vec2, wait } from '#engine';
import type { BuffCardData } from '#src/battle/cards/BuffCard';
import type { Battle } from '#src/battle/core/Battle';
import { CLIPS, type ClipName, GRAB } from '#src/battle/core/lengths';
import { isUnit, type Origin, type ShopMotion } from '#src/battle/core/Stage';
import { BattleScreen } from '#src/battle/screen/BattleScreen';
import { UnitView } from '#src/battle/screen/UnitView';
import type { MatchTalent } from '#src/battle/talents/MatchTalent';
import { TowerHelpPlant } from '#src/battle/tower/helpers/TowerHelpPlant';
import { canInFlight, type EffectName } from '#src/battle/units/effects';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import type { GamePlay } from './GamePlay';
import { throwRope } from './rope';

/** Shows what happens on the board between two fights: each unit stands in the cell of its place. */
export class PrepareScreen extends BattleScreen {
  static override readonly className: string = 'PrepareScreen';

  panel!: GamePlay;
  /** Lower than in a fight, since the counters are close above the board. */
  protected override readonly _numbersAt = 52;

  override attach(battle: Battle): void {
    super.attach(battle);
    this.drawRow();
  }

  override detach(): void {
    this._battle?.stage.detach(this);
    this._battle = null;
    for (const cell of this.panel.buyedNode.children) cell.need('plant').removeAllChildren();
  }

  /** Called after units have come, gone or moved. */
  drawRow(): void {
    const row = this._battle?.getAllPlants() ?? [];
    for (const unit of row) if (unit && !unit.isDie) this._place(unit);
    // The chosen unit may have moved, or be gone.
    this.panel._drawChoice();
  }

  protected override _place(unit: Plant): UnitView {
    const view = UnitView.of(unit);
    const cell = this.panel.buyedNode.child(`cell${unit.place}`)?.need('plant');
    if (!cell || view.node.parent === cell) return view;
    cell.addChild(view.node);
    stopTweens(view.node);
    view.node.setPosition(0, 0);
    view.node.opacity = 255;
    return view;
  }

  override slide(): void {
    this.drawRow();
  }
  /** On the board, each unit is at its place already. */
  protected override _standing(unit: Plant): Vec2 {
    return this._middle(unit);
  }

  override clip(unit: Plant, clip: ClipName, speed: number): void {
    super.clip(unit, clip, speed);
    // As soon as it is super, a bao cai swallows an offer, which the player mustn't buy meanwhile.
    if (clip === 'plantLevel' && unit.plantType === ActionPlant.baoCai) this.hold(CLIPS[clip] / speed);
  }
  /** Once the preparation is over, the screen is blocked anyway, and for longer. */
  hold(seconds: number): void {
    if (!this.panel._isClickStart) void gg.tzUtils.blockWhile(() => wait(1000 * seconds));
  }

  shop(place: number, motion: ShopMotion): void {
    this.panel.onShopUIRefresh(place, 0.2, motion);
    const cell = this.panel.cellOf(this.panel.shopNode, place);
    if (motion === 'usedUp') this.sparkle(cell, 'beixuankpai');
    if (motion !== 'new') return;
    this.sound('game/getPlantEff');
    this.sparkle(cell, 'newCardEff');
  }
  prices(by: MatchTalent | null, seconds: number): void {
    const { panel } = this;
    panel.drawPrices();
    if (!by) return;
    const price = panel.getRefreshBtn().need('price');
    this._flying.shot('talentEff', 'gold', { from: this._startOf(by), to: this._pointOf(price), seconds, height: 90 });
    tween(price).delay(seconds).to(0.12, { scale: 1.3 }, 'sineOut').to(0.18, { scale: 1 }, 'backOut').start();
  }
  toShop(by: MatchTalent, foods: readonly number[], seconds: number): void {
    const { panel } = this;
    const goals = foods.map((place) => panel.cellOf(panel.shopFoodNode, place));
    this.sendTo(goals.length > 0 ? goals : [panel.getRefreshBtn()], by, seconds);
  }
  /** Lets something fly from a talent to each of these nodes, where it sparkles. */
  sendTo(goals: readonly Node[], by: MatchTalent, seconds: number): void {
    const from = this._startOf(by);
    for (const goal of goals) this._flying.shot('talentEff', 'gold', { from, to: this._pointOf(goal), seconds });
    tween(this.node)
      .delay(seconds)
      .call(() => {
        for (const goal of goals) this.sparkle(goal, 'talentEff');
      })
      .start();
  }
  inhale(place: number, to: Plant, seconds: number, mark?: EffectName): void {
    const cell = this.panel.cellOf(this.panel.shopNode, place);
    if (mark) this.sparkle(cell, mark);
    this._flying.shot('inhaleEff', 'gold', { from: this._pointOf(cell), to: this._middle(to), seconds, height: 50 });
  }
  grab(place: number, by: Plant, rope: number): void {
    const cell = this.panel.cellOf(this.panel.shopNode, place);
    const [card, unit] = [this._pointOf(cell), this._middle(by)];
    throwRope(this._flying.layer, unit, card, GRAB.aim, rope);
    tween(this.node)
      .delay(GRAB.aim + rope)
      .call(() => {
        cell.need('plant').destroyAllChildren();
        this.sparkle(cell, 'beixuankpai');
        this.sparkle(cell, 'baocaiEff2');
      })
      .start();
    for (const [i, aside] of [20, -20, 20].entries())
      this._flying.shot('baocaiEff1', 'cai', {
        from: card,
        to: { x: unit.x + aside, y: unit.y },
        seconds: GRAB.back,
        delay: GRAB.aim + rope + 0.1 * i,
      });
  }
  toOffer(place: number, by: MatchTalent, seconds: number): void {
    const to = this._pointOf(this.panel.cellOf(this.panel.shopNode, place));
    this._flying.shot('talentEff', 'gold', { from: this._startOf(by), to, seconds, height: 90 });
  }
  protected override _talentNode(): Node | null {
    return this.panel.getTalentNode();
  }
  sunshine(from: Origin | null, count: number, told?: string): void {
    const { panel } = this;
    const isHelper = from instanceof TowerHelpPlant;
    const picture = from && (isHelper || !isUnit(from)) ? this._talentNode() : null;
    const jar = picture?.find('jar');
    const source = jar?.active ? jar : picture;
    if (source) panel.playTalentSonAni(isHelper ? panel.helpLeaps(count) : panel.talentLeaps(count), source);
    else panel.playYGDownAni(count, from && isUnit(from) ? from.node : panel.node, told);
  }
  toJar(unit: Plant, seconds: number): void {
    const jar = this._talentNode()?.find('jar');
    if (!jar) return;
    this._flying.shot('sunEff', 'gold', { from: this._middle(unit), to: this._pointOf(jar), seconds });
    tween(jar)
      .delay(seconds)
      .call(() => this.panel.refreshMainTop())
      .to(0.12, { scale: 1.4 }, 'sineOut')
      .to(0.18, { scale: 1 }, 'backOut')
      .start();
  }
  sunTo(to: Plant, seconds: number): void {
    const from = this._pointOf(this.panel.getYgParent().need('icon'));
    this._flying.shot('sunEff', 'gold', { from, to: this._middle(to), seconds });
  }
  can(place: number, from: Origin | null, seconds: number): void {
    const { panel } = this;
    if (from) {
      const to = this._pointOf(panel.cellOf(panel.guanTouContent, place));
      const can = from.battle.left.guanTouFoods[place];
      const look = can ? canInFlight(can.name) : 'tomatoGTEff';
      this._flying.shot(look, 'cai', { from: this._startOf(from), to, seconds, height: 90 });
    }
    tween(this.node)
      .delay(seconds)
      .call(() => {
        const cell = panel.cellOf(panel.guanTouContent, place);
        panel.refreshGT(place);
        // It may be gone again: a fight may have come between.
        if (!cell.active) return;
        this.sound('game/zhaoHuanY');
        this.sparkle(cell, 'GTSmokeEff', 0.6);
      })
      .start();
  }
  /** Marks what lies in a cell, for example because a rune has brought it. */
  sparkle(cell: Node, look: EffectName, scale = 1): void {
    this._flying.effect(look, this._pointOf(cell), scale);
  }
  private _pointOf(node: Node): Vec2 {
    return convertPoint(node, this._flying.layer);
  }
  card(card: BuffCardData, isNew: boolean): void {
    this.panel._updateBuffCardView(card, isNew);
    // It may have changed what a defeat costs.
    this.panel.initUnLockTip();
  }
  trammels(isLeft: boolean): void {
    if (isLeft) this.panel._updateTrammels();
  }
}
