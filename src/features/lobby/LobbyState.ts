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
  /** Opens the lobby without greeting the player. */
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
  /** Drawing order; 2 lies on top. */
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
  /** The three places: in front, to the right of it, to the left of it. */
  middleData: readonly Slot[] = [];
  /** Index of the place in which each button stands, by the button's name. */
  mddileNodeMap: Record<string, number> = {};
  /** The carousel is turning by itself, and ignores touches. */
  middleIsMoving = false;
  /** Where the finger that moves the carousel began; null without one. */
  _moveStartPosX: number | null = null;
  /** How far the carousel has been turned towards the next place, from -1 to 1. */
  _moveRate = 0;

  // Buttons
  _moreShowBtns = false;
  /** Buttons that are offered now, including those hidden behind the arrow. */
  _thereBtns: ReadonlySet<ButtonName> = new Set();
  readonly _news: News = { server: {}, events: {} };

  // Banners and drawer
  _bannerShowIndex = 0;
  _isBannerUp = false;
  _rightMoreIsAction = false;

  // Mail and paid orders
  /** Server time in milliseconds at which mail or orders were last asked for. */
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
