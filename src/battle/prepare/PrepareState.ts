import type { ClipPlayer, Label, Node } from '#engine';
import type { ShopPlantSlot } from '#src/battle/core/side/slots';
import type { GameFightCom } from '#src/battle/run/shownBattle';
import type { Plant } from '#src/battle/units/Plant';
import { BaseClass } from '#src/ui/base/BaseClass';
import type { Hand } from './Hand';
import type { PrepareScreen } from './PrepareScreen';

/** A thing from the shop, the board or the cans that the player holds or has chosen. */
export interface Held {
  kind: 'plant' | 'food' | 'unit' | 'can';
  place: number;
  cell: Node;
  /** The slot of a plant in the shop. No skill takes that plant while it is held. */
  slot?: ShopPlantSlot;
  /** The unit itself, as skills may change its place meanwhile. */
  unit?: Plant;
}

/** The fields of the preparation's panel. Its methods stand in topics: files that don't know each other. */
export abstract class PrepareState extends BaseClass {
  static override readonly settings: readonly string[] = [
    'mainNode',
    'fightContent',
    'shopNode',
    'buyedNode',
    'shopFoodNode',
    'guanTouContent',
    'buySke',
    'ygSubLabel',
  ];

  // Set by the prefab

  /** The whole preparation; a fight hides it. */
  mainNode!: Node;
  fightContent!: Node;
  /** Parents of cells "cell0", "cell1" …: of the shop's plants and foods, the units on the board, and the cans. */
  shopNode!: Node;
  shopFoodNode!: Node;
  buyedNode!: Node;
  guanTouContent!: Node;
  /** Announces the number of a new round. */
  buySke!: ClipPlayer;
  /** Shows each change of the sunshine. */
  ygSubLabel!: Label;

  gameFightCom: GameFightCom | null = null;
  /**
   * True while a lesson or the choice of a blessing is about to begin: until then the player can't refresh the shop, sell
   * or start the fight.
   */
  _btnMuteClick = false;
  /** False while the panel leaves for the lobby. */
  isCanCLick = true;

  /** Shows the board. */
  screen!: PrepareScreen;
  hand!: Hand;
  _held: Held | null = null;
  _chosen: Held | null = null;
  /** True while the unit that the player holds can be dropped on the shop to sell it. */
  _canDropToSell = false;

  // What the player is told after a fight

  /** The windows that open after a fight, in this order; true for those that have had their turn. */
  needCheckWindowOb: Record<string, boolean>[] = [{ lookAt: true }, { unLockPlant: true }, { buff: true }];
  loseLifeIsShow = false;
  currentRound = 0;
  canClose = false;

  private _isStarted = false;
  /** True from the start of the round's fight until the row is back. Some panels answer from a state of their own. */
  get _isClickStart(): boolean {
    return this._isStarted;
  }
  /** Called with true when the fight is started, and with false when the row is back from it. */
  markStart(isStarted: boolean): void {
    this._isStarted = isStarted;
  }
}
