import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import {
  instantiate,
  type Node,
  ScrollView,
  Skeleton,
  services,
  stopTweens,
  type Touch,
  tween,
  type Vec2,
} from '#engine';
import { type ActionPlant, plantNameOf } from '#src/enums/ActionPlant';
import { playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import { loadDragonData } from '#src/framework/loading/skeletons';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PagePanel } from '#src/ui/base/PagePanel';
import { setText } from '#src/ui/kit/fill';
import { type Cell, TOWER_COUNT } from './board';
import { Climb, type Fight } from './Climb';
import { battlements, climber, crown, floor, PLANT } from './pieces';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    ClimbingTower: undefined;
  }
}

/** From the lower edge of a floor to the feet of the plant on it. */
const GROUND = 15;
const START = { x: 90, y: 166 };
const CLASH = 0.45;
const OUTCOME = 0.5;

/** Tower climbing: drag the plant to those who are weaker, up to the princess. */
export class ClimbingTower extends PagePanel<undefined> {
  static override readonly className: string = 'ClimbingTower';
  protected override readonly panel = PanelConfigs.ClimbingTower;

  private _climb!: Climb;
  private _player!: Node;
  private _princess!: Node;
  private readonly _enemies = new Map<Cell, Node>();
  /** Whether the plant can be dragged: from the start of the game on, but not while it fights. */
  private _isGameStart = false;
  /** Where the plant belongs while nobody holds it. Put down, it first has to get there. */
  private _place: Vec2 = START;
  private _isHeld = false;

  private get _scroll(): ScrollView {
    return this.$('_gameLayer', ScrollView)!;
  }

  private get _board(): Node {
    return this.$('_board')!;
  }

  override async show(request: ShowRequest<undefined>): Promise<void> {
    this._build();
    await super.show(request);
  }

  protected override fill(): void {}

  private _build(): void {
    this._climb = new Climb(services.random);
    this._isGameStart = false;
    this._isHeld = false;
    this._enemies.clear();
    const board = this._board;
    board.destroyAllChildren();
    for (const name of ['_success', '_fail', '_btPlayAgain', '_btBack']) this.$(name)!.active = false;
    this.$('_btStartGame')!.active = true;
    const add = (spec: Parameters<typeof instantiate>[0]): Node => board.addChild(instantiate(spec));
    const { cells, princess } = this._climb;
    for (const cell of cells) add(floor(cell));
    for (const cell of cells) {
      if (cell.floor === cell.tower && cell.tower < TOWER_COUNT - 2) add(battlements(cell.x, cell.y + cell.height / 2));
    }
    for (const cell of cells) {
      const enemy = add(climber('enemy', true));
      const isTop = cell.floor === TOWER_COUNT - 1;
      enemy.setPosition(isTop ? cell.x : cell.x + cell.width / 2 - 0.75 * PLANT.width, groundOf(cell));
      setText(enemy.need('level'), cell.enemy!.level);
      dress(enemy, cell.enemy!.id);
      this._enemies.set(cell, enemy);
    }
    const top = cells[cells.length - 1]!;
    this._princess = add(climber('princess', true));
    this._princess.need('level').active = false;
    this._princess.addChild(instantiate(crown));
    this._princess.setPosition(top.x + top.width / 2 - 0.75 * PLANT.width, groundOf(top));
    dress(this._princess, princess);
    this._player = add(climber('player', false));
    this._player.setPosition(START.x, START.y);
    this._place = START;
    this._showPlayer();
    this._player.on('touchStart', this._take, this);
    this._player.on('touchMove', this._drag, this);
    this._player.on('touchEnd', this._drop, this);
    this._player.on('touchCancel', this._drop, this);
    this._scroll.scrollToFraction({ x: 0, y: 1 });
    this._scroll.enabled = false;
  }

  private _showPlayer(): void {
    const { level, plant, wins } = this._climb;
    setText(this._player.need('level'), level);
    this._player.need('living').scale = 0.74 + 0.01 * wins;
    dress(this._player, plant);
  }

  _onBtStartGame(): void {
    this._isGameStart = true;
    this._scroll.enabled = true;
    this.$('_btStartGame')!.active = false;
  }

  // Dragging

  private _take(touch: Touch): void {
    if (!this._isGameStart) return;
    touch.keep();
    this._isHeld = true;
    this._player.siblingIndex = this._board.children.length;
    stopTweens(this._player);
    tween(this._player).to(0.1, { scale: 1.12 }).start();
  }

  private _drag(touch: Touch): void {
    if (!this._isHeld) return;
    const { x, y } = touch.positionIn(this._board);
    this._player.setPosition(x, y - PLANT.height / 2);
  }

  private _drop(touch: Touch): void {
    if (!this._isHeld) return;
    this._drag(touch);
    const { x, y } = this._player;
    const cell = this._climb.cellAt({ x, y: y + PLANT.height / 2 });
    this._putDown(cell ? { x: cell.x - cell.width / 2 + 0.75 * PLANT.width, y: groundOf(cell) } : this._place);
    if (!cell) return;
    gg.audioMgr?.playEffect('game/downPlant');
    const fight = this._climb.fight(cell);
    if (fight) this._fight(this._enemies.get(cell)!, fight);
  }

  private _putDown(to: Vec2): void {
    this._isHeld = false;
    this._place = to;
    tween(this._player)
      .to(0.15, { ...to, scale: 1 }, 'quadOut')
      .start();
  }

  // Fighting: the outcome is known already, and only shown

  private _fight(enemy: Node, { isWon }: Fight): void {
    this._isGameStart = false;
    const player = this._player;
    this.scheduleOnce(() => {
      for (const one of [player, enemy]) living(one).play('attack', 1);
    }, 0.15);
    this.scheduleOnce(() => {
      gg.audioMgr?.playEffect('game/pingshou');
      const [winner, loser] = isWon ? [player, enemy] : [enemy, player];
      living(winner).play('win', 1, 1, () => living(winner).play('idle', 0));
      living(loser).play('hit', 0);
      loser.need('level').active = false;
      tween(loser)
        .to(
          OUTCOME,
          { x: loser.x + (isWon ? 190 : -190), y: loser.y + 130, angle: isWon ? -300 : 300, opacity: 0 },
          'quadOut',
        )
        .call(() => {
          loser.active = false;
        })
        .start();
    }, 0.15 + CLASH);
    this.scheduleOnce(() => this._afterFight(isWon), 0.15 + CLASH + OUTCOME);
  }

  private _afterFight(isWon: boolean): void {
    if (isWon) this._grow();
    this._isGameStart = this._climb.state === 'playing';
    if (!this._isGameStart) this._gameOver();
  }

  /** Turns the player's plant into a mightier one, which steps out of smoke. */
  private _grow(): void {
    gg.audioMgr?.playEffect('game/plantlevelup');
    this._showPlayer();
    const smoke = this._player.need('smoke');
    smoke.active = true;
    smoke.scale = 0.6;
    smoke.opacity = 255;
    tween(smoke).to(0.5, { scale: 1.5, opacity: 0 }, 'quadOut').start();
    const level = this._player.need('level');
    tween(level).to(0.12, { scale: 1.4 }).to(0.2, { scale: 1 }, 'backOut').start();
  }

  _gameOver(): void {
    const isWon = this._climb.state === 'won';
    gg.audioMgr?.playEffect(isWon ? 'game/sucess_eff' : 'game/fail_eff');
    if (isWon) {
      for (const one of [this._player, this._princess]) living(one).play('win', 0);
      // Scrolls to the princess, in the last corner.
      this._scroll.scrollToFraction({ x: 1, y: 0 }, 0.4);
    }
    const banner = this.$(isWon ? '_success' : '_fail')!;
    banner.active = true;
    playAnimalWindowOpen(banner, () => {
      this.$('_btPlayAgain')!.active = true;
      this.$('_btBack')!.active = true;
    });
  }

  _onBtPlayAgain(): void {
    this._build();
  }

  _onBtBack(): void {
    this.closeWindow();
  }
}

const groundOf = ({ y, height }: Cell): number => y - height / 2 + GROUND;

const living = (node: Node): Skeleton => node.need('living').needComponent(Skeleton);

/** Gives a node the look of a plant. A picture that comes too late, for another game or another look, is dropped. */
function dress(node: Node, plant: ActionPlant): void {
  const path = unitSkeleton(plantNameOf(plant)!);
  node.data = path;
  loadDragonData(path, (data) => {
    if (data && node.isValid && node.data === path) living(node).data = data;
  });
}
