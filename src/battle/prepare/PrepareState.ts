import type { ClipPlayer, Label, Node } from '#engine';
import type { ShopPlantSlot } from '#src/battle/core/side/slots';
import type { GameFightCom } from '#src/battle/run/shownBattle';
import type { Plant } from '#src/battle/units/Plant';
import type { EnoughType } from '#src/enums/GameConfigs';
import { BaseClass } from '#src/ui/base/BaseClass';
import type { Hand } from './Hand';
import type { PrepareScreen } from './PrepareScreen';

/** Something of the shop, the board or the cans, in the hand or chosen. */
export interface Held {
  kind: 'plant' | 'food' | 'unit' | 'can';
  place: number;
  cell: Node;
  /** Of a plant in the shop, which nobody else takes meanwhile. */
  slot?: ShopPlantSlot;
  /** Skills may move it meanwhile. */
  unit?: Plant;
}

/** All that the panel holds. Its topics are methods in files that don't know each other. */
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
  /** The cells "cell0", "cell1" … of plants and of foods in the shop, of units on the board, and of cans. */
  shopNode!: Node;
  shopFoodNode!: Node;
  buyedNode!: Node;
  guanTouContent!: Node;
  /** Announces the round before its shop opens. */
  buySke!: ClipPlayer;
  /** Tells each change of the sunshine. */
  ygSubLabel!: Label;

  gameFightCom: GameFightCom | null = null;
  /** A lesson is about to begin: until then the shop stays as it is, and so does the round. */
  _btnMuteClick = false;
  /** False while the panel leaves for the lobby. */
  isCanCLick = true;

  /** Shows the board. */
  screen!: PrepareScreen;
  hand!: Hand;
  _held: Held | null = null;
  _chosen: Held | null = null;
  /** For the moment in which the hand is empty. */
  readonly _waiting: (() => void)[] = [];
  /** What sunshine was short for, and how much there was of it. */
  _wish: { type: EnoughType; shopPlace: number; place: number; sunshine: number } | null = null;
  /** The place of the board under the finger; -1 for none. */
  _hovered = -1;

  // What the player is told when he comes back from a fight

  /** One window after the other; true when it has had its turn. */
  needCheckWindowOb: Record<string, boolean>[] = [{ lookAt: true }, { unLockPlant: true }, { buff: true }];
  loseLifeIsShow = false;
  currentRound = 0;
  canClose = false;

  private _isStarted = false;
  /** The fight of this round has been asked for. A panel that keeps a state of its own answers from that. */
  get _isClickStart(): boolean {
    return this._isStarted;
  }
  /** The fight is asked for, or the row is back from it. */
  markStart(isStarted: boolean): void {
    this._isStarted = isStarted;
  }
}
