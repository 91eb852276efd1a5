import { type ClickEvent, type Node, services, tween } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { Card_Level_Config } from '#src/tables/configs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { lightMarks, setText } from '#src/ui/kit/fill';
import { cardOf } from '../cards/Card';
import { bringResult, cardGameOver } from '../cards/cardGameOver';
import { played, showCard, showFood, strengthen, vanish } from '../cards/cardNodes';
import { FloatingWords } from '../FloatingWords';
import { showAttack } from './attack';
import { CardRun, foods } from './CardRun';
import { APART, BESIDE, OWN, PAIR } from './places';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cardFight1: undefined;
  }
}

const SIDES = [0, 1] as const;
/** Enemies this far above or below the middle can't be seen. */
const AWAY = 460;
/** Distance that enemies cover in a second: from out of sight to out of sight. */
const ROAD = 2 * AWAY;
/** How far the player's card sways meanwhile. */
const SWAY = 140;

/** The run: one card, five stages, and something to eat in between. */
export class CardFight extends PopupPanel<undefined> {
  static override readonly className: string = 'CardFight';
  protected override readonly panel = PanelConfigs.cardFight1;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'none';

  private _run!: CardRun;
  private _words!: FloatingWords;
  /** The side of the last beaten enemy. */
  private _beaten = 0;
  /** Taps are ignored until all cards stand still. */
  private _isMoving = false;

  override onLoad(): void {
    this._words = new FloatingWords(this.$('_words')!);
  }

  protected override fill(): void {
    const self = cardOf(Card_Level_Config.getDataByCardId(ActionPlant.taozi)!);
    this._run = new CardRun(self, Card_Level_Config.GetDataList(), services.random);
    gg.audioMgr?.playBgm('game/game_bgm');
    bringResult();
    void services.pictures.bring(foods.map(({ id }) => gg.gameMgr.getFoodPicPath(id)));
    showCard(this.$('_self')!, this._run.self);
    for (const side of SIDES) this._food(side).active = false;
    this._showPair();
  }

  private _enemy(side: number): Node {
    return this.$(`_btEnemy#${side}`)!;
  }
  private _food(side: number): Node {
    return this.$(`_btFood#${side}`)!;
  }

  /** Shows the enemies of a stage. */
  private _showPair(): void {
    const { pair, round } = this._run;
    lightMarks(this.$('_stages')!, round);
    for (const side of SIDES) {
      const node = this._enemy(side);
      showCard(node, pair[side]!);
      Object.assign(node, { active: true, opacity: 255 });
      node.setPosition((side * 2 - 1) * APART, PAIR);
    }
    setText(this.$('_hint'), '选一个对手');
  }

  /**
   * The enemy that is left goes down the road, and the next ones come. Meanwhile the player's card makes way, to the side
   * of its last victory.
   */
  private async _walkOn(beaten: number): Promise<void> {
    const swayed = played(
      tween(this.$('_self')!)
        .to(0.5, { x: (beaten * 2 - 1) * SWAY }, 'sineInOut')
        .to(0.5, { x: OWN.x }, 'sineInOut'),
    );
    await played(tween(this._enemy(1 - beaten)).to((PAIR + AWAY) / ROAD, { y: -AWAY }));
    this._showPair();
    const coming = SIDES.map((side) => {
      const node = this._enemy(side);
      node.y = AWAY;
      return played(tween(node).to((AWAY - PAIR) / ROAD, { y: PAIR }));
    });
    await Promise.all([...coming, swayed]);
    this._isMoving = false;
  }

  async _onBtEnemy(_event: ClickEvent, at: string): Promise<void> {
    if (this._isMoving) return;
    const run = this._run;
    const side = Number(at);
    const blows = run.attack(side);
    if (!blows) return;
    this._isMoving = true;
    setText(this.$('_hint'), '');
    gg.audioMgr?.playEffect('game/newDownPlant');
    const [self, enemy] = [this.$('_self')!, this._enemy(side)];
    self.siblingIndex = self.parent!.children.length;
    const fighters = [
      { node: self, att: run.self.att },
      { node: enemy, att: run.pair[side]!.att },
    ] as const;
    await showAttack(...fighters, blows, this._words);
    const isLost = run.state === 'lost';
    await Promise.all([...(isLost ? [vanish(self)] : []), ...(run.pair[side]!.hp > 0 ? [] : [vanish(enemy)])]);
    if (!isLost) lightMarks(this.$('_stages')!, run.round + 1);
    if (run.state === 'eating') await this._offer(side);
    else cardGameOver(!isLost, () => this.closeWindow());
  }

  /** Offers the foods, which come from where the enemy fell. */
  private async _offer(side: number): Promise<void> {
    this._beaten = side;
    const coming = this._run.foods.map((food, i) => {
      const node = this._food(i);
      showFood(node, food);
      node.active = true;
      node.scale = 0;
      node.setPosition((side * 2 - 1) * APART, PAIR);
      return played(tween(node).to(0.3, { x: (i * 2 - 1) * BESIDE, y: OWN.y, scale: 1 }, 'backOut'));
    });
    await Promise.all(coming);
    setText(this.$('_hint'), '选一份奖励');
    this._isMoving = false;
  }

  async _onBtFood(_event: ClickEvent, at: string): Promise<void> {
    if (this._isMoving || !this._run.eat(Number(at))) return;
    this._isMoving = true;
    setText(this.$('_hint'), '');
    gg.audioMgr?.playEffect('fruit/gain');
    const [eaten, left] = [this._food(Number(at)), this._food(1 - Number(at))];
    const self = this.$('_self')!;
    await played(tween(eaten).to(0.5, OWN, 'quadIn'));
    eaten.active = false;
    showCard(self, this._run.self);
    await strengthen(self);
    left.active = false;
    await this._walkOn(this._beaten);
  }
}
