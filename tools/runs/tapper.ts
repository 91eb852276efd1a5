import { director, type Node, type RandomSource, seededRandom } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { HOUR } from '#src/framework/data/TimeUtils';
import { findCanvas } from '#src/framework/feedback/canvas';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import type { PlayedGame } from './PlayedGame';

/** Seconds between two taps. */
const PAUSE = 0.25;
/** Seconds after which a blocked game counts as stuck: no window, fight or request takes so long. */
const PATIENCE = 240;
const FASTEST = 32;
/**
 * How often the buttons in `rare` may be tapped. They lead out of the run, into one window after the other, or offer
 * help: runs would end at once or never.
 */
const RARELY = 1 / 12;
/**
 * Seconds that the player may spend in windows, of which each leads to the next, before returning to the run or the
 * lobby.
 */
const STROLL = 20;
/** The open panels while the adventure's page lies over the lobby. */
const DOOR = 'MainUI,Adventure';
/** Panels that don't count as such windows. Lessons are among them, since one that is cut off only starts again. */
const places: readonly string[] = ['MainUI', 'Adventure', 'GameView', 'GuidNew'];
const wayOut = /close/i;
/** The button that leaves the game's page; it is never tapped. */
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

  /** Throws when the game is blocked, or nothing has changed for too long. */
  private _watch(): void {
    const { gameMgr, userMgr } = gg;
    // Opening and closing the adventure's page before a run is no progress.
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

  /** Counts the run from which the player has come back to the lobby, if it is over. */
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

  /** Lets an hour pass: without stamina the player can only wait. */
  private _rest(): void {
    this._game.screen.clock.sleep(HOUR);
  }

  private _touch(): void {
    const isWanted = ({ name }: Node): boolean => name !== EXIT && (!rare.includes(name) || this._random() < RARELY);
    const spots = touchable(director.scene!).filter(isWanted);
    // Not always the way out: some windows have none, or lie below one that wants something else.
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

/** Returns all active nodes from `root` down that react to touches. */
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
