import { director, type Node, type RandomSource, seededRandom } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { PlayedGame } from './PlayedGame';

/** Seconds between two taps. */
const PAUSE = 0.25;
/** No window, fight or request keeps a player waiting for so long. */
const PATIENCE = 240;
const FASTEST = 32;
const HOUR = 3_600_000;
/** Ways out, into windows without end, and offers of help, which would end runs at once or never: only seen so often. */
const RARELY = 1 / 12;
/** Seconds in windows, of which each leads to the next, until he goes back to his run or begins another one. */
const STROLL = 20;
/** The adventure's page over the lobby. */
const DOOR = 'MainUI,Adventure';
/** Where he isn't kept by a window. A lesson that is cut off only begins anew. */
const places: readonly string[] = ['MainUI', 'Adventure', 'GameView', 'GuidNew'];
const wayOut = /close/i;
/** Ends the page. */
const EXIT = '_btExit';
const rare: readonly string[] = ['backBtn', 'back', 'gbaBtn', 'rewardsBtn', 'raffleBox', '_btVideo', '_btUse'];

/** Plays adventures with random taps and drags. */
export class Tapper {
  /** Runs that have ended, the given up ones included. */
  runs = 0;
  rounds = 0;
  private readonly _random: RandomSource;
  private _blocked = 0;
  private _idle = 0;
  private _state = '';
  private _isInRun = false;
  private _strolled = 0;

  constructor(
    private readonly _game: PlayedGame,
    seed: number,
  ) {
    this._random = seededRandom(seed);
  }

  async play(runs: number): Promise<void> {
    while (this.runs < runs) {
      await this._game.pass(PAUSE);
      this._watch();
      const { panels } = this._game;
      const isInLobby = panels.join() === 'MainUI';
      const isAtDoor = panels.join() === DOOR;
      if (panels.includes('GameView')) this._isInRun = true;
      if (isInLobby) this._count();
      const isStrolling = !panels.includes('GuidNew') && panels.some((name) => !places.includes(name));
      this._strolled = isStrolling ? this._strolled + PAUSE : 0;
      if (this._strolled > STROLL && panels.includes('MainUI')) {
        this._goHome();
        continue;
      }
      if ((isInLobby || isAtDoor) && this._idle > 10) this._rest();
      if (this._blocked > 0) continue;
      const way = isInLobby ? 'btnMaoXian' : isAtDoor && this._random() < 0.5 ? '_btStart' : null;
      if (way) this._game.screen.tap(director.scene!.descendant(way)!);
      else this._touch();
    }
  }

  /** Does the game still go on? */
  private _watch(): void {
    const { gameMgr, userMgr } = gg;
    // Who goes to and fro before a run does nothing.
    const panels = this._game.panels.filter((name) => name !== 'Adventure');
    const state = [...panels, gameMgr.getRound(), gameMgr.getJBNum(), userMgr.getAllRoundNum()].join(' ');
    const blocker = findCanvas()?.child('_bkNode_block');
    this._blocked = blocker?.active ? this._blocked + PAUSE : 0;
    this._idle = state === this._state ? this._idle + PAUSE : 0;
    this._state = state;
    this.rounds = Math.max(this.rounds, gameMgr.getRound());
    if (this._blocked > PATIENCE) throw new Error(`blocked after ${this.runs} runs: ${state}`);
    if (this._idle > 4 * PATIENCE) throw new Error(`nothing goes on after ${this.runs} runs: ${state}`);
  }

  /** In the lobby: is the run over that the player comes from? */
  private _count(): void {
    if (!this._isInRun || gg.gameMgr.isPlaying(GAMEMODE.nomal).playing) return;
    this._isInRun = false;
    this.runs++;
    const { leftovers } = this._game;
    if (leftovers.length > 0) throw new Error(`left over after ${this.runs} runs: ${leftovers.join('; ')}`);
  }

  private _goHome(): void {
    const { panelRouter } = gg;
    const lobby = PanelConfigs.mainUiPanel.prefabPath;
    for (const prefabPath of panelRouter.getShowPanel())
      if (prefabPath !== lobby) panelRouter.hide({ panel: { prefabPath, layerZIndex: 0 } });
  }

  /** Without stamina there is nothing to do but to wait. */
  private _rest(): void {
    this._game.screen.clock.sleep(HOUR);
  }

  private _touch(): void {
    const isWanted = ({ name }: Node): boolean => name !== EXIT && (!rare.includes(name) || this._random() < RARELY);
    const spots = touchable(director.scene!).filter(isWanted);
    // Some windows have no such button, or lie below one that wants something else.
    const isLeaving = this._strolled > STROLL && this._random() < 0.5;
    const ways = isLeaving ? spots.filter(({ name }) => wayOut.test(name)) : [];
    const spot = this._any(ways.length > 0 ? ways : spots);
    if (!spot) return;
    if (this._random() < 0.3) this._game.screen.drag(spot, this._any(spots)!);
    else this._game.screen.tap(spot);
    if (director.speed > 1) director.speed = FASTEST;
  }

  private _any<T>(list: readonly T[]): T | undefined {
    return list[Math.floor(this._random() * list.length)];
  }
}

/** Everything below that hears a touch. */
export function touchable(root: Node): Node[] {
  const found: Node[] = [];
  const visit = (node: Node): void => {
    if (!node.active) return;
    if (node.hears('touchStart')) found.push(node);
    for (const child of node.children) visit(child);
  };
  visit(root);
  return found;
}
