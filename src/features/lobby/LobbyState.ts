import type { Node } from '#engine';
import type { eSceneType } from '#src/enums/GameConfigs';
import type { RuntimeButton } from '#src/platform/adapters/mini/Runtime';
import { BaseClass } from '#src/ui/base/BaseClass';
import type { ButtonName } from './buttons';
import type { News } from './waiting';

export interface LobbyData {
  sceneType?: eSceneType;
  /** The player comes back from a run. */
  isGameOver?: boolean;
  /** Nothing greets the player. */
  muteEmitBackMain?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    mainUiPanel: LobbyData;
  }
}

/** A place of the carousel. */
export interface Slot {
  x: number;
  y: number;
  scale: number;
  /** 2 lies on top. */
  bIndex: number;
}

/** What the lobby remembers. Each entry belongs to the topic that is named above it. */
export class LobbyState extends BaseClass<LobbyData> {
  static override readonly className: string = 'MainUI';

  // Arrival
  isInit = false;
  /** Offers may still come on this arrival. */
  _currentCheckCharge = false;
  _isGameOverBack = false;

  // Carousel
  middleBtns: readonly Node[] = [];
  /** The front, the place to its right, the one to its left. */
  middleData: readonly Slot[] = [];
  /** In which place a button stands, by its name. */
  mddileNodeMap: Record<string, number> = {};
  /** It turns by itself, and no touch counts. */
  middleIsMoving = false;
  /** Null when no finger moves it. */
  _moveStartPosX: number | null = null;
  /** How far it has been turned towards the next place, from -1 to 1. */
  _moveRate = 0;

  // Buttons
  _moreShowBtns = false;
  /** Those that are there, also when they wait behind the arrow. */
  _thereBtns: ReadonlySet<ButtonName> = new Set();
  readonly _news: News = { server: {}, events: {} };

  // Banners and drawer
  _bannerShowIndex = 0;
  _isBannerUp = false;
  _rightMoreIsAction = false;

  // Actions

  // Mail and paid orders
  /** Server time of the last look, in milliseconds. */
  _backMainTime = 0;

  // Profile
  getInfoBtn: RuntimeButton | null = null;

  private readonly _nodes = new Map<string, Node>();

  /** A node of the layout. */
  at(name: string): Node {
    const node = this._nodes.get(name) ?? this.node.descendant(name);
    if (!node) throw new Error(`the lobby has no ${name}`);
    this._nodes.set(name, node);
    return node;
  }
}
