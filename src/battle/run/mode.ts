import { type CHALLENGEMODE, GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import type { LaunchOptions } from '#src/platform/adapters/requests';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { modes } from './modes/index';
import type { Mode } from './modes/Mode';
import { topic } from './topic';

/** The mode that is being played. */
export const mode = topic(['_challengeBoss', '_challengemode', '_entry', '_gamemode', 'luncherParam'], {
  getGameMode(): GAMEMODE {
    return this._gamemode;
  },

  /** Called by pages and runs. While a battle opens, it keeps its mode. */
  setGameMode(gameMode: GAMEMODE): void {
    if (!this.isEntering) this._gamemode = gameMode;
  },

  /** Whether a battle is opening. */
  get isEntering(): boolean {
    return this._entry !== null;
  },

  /**
   * Keeps the mode while `open` leads into its battle, unless another one is opening already. `open` resolves to whether
   * the player is in the battle; if not, the mode is again that of the pages.
   */
  async enterMode(open: () => Promise<boolean>): Promise<void> {
    if (this.isEntering) return;
    const entry = {};
    this._entry = entry;
    let isIn = false;
    try {
      isIn = await open();
    } finally {
      // A player who has left the battle at once may be on the way into another one.
      if (this._entry === entry) {
        this._entry = null;
        if (!isIn) this._gamemode = gg.panelRouter.mode;
      }
    }
  },

  /** Called when the player is back in the lobby. */
  leaveMode(): void {
    this._entry = null;
    this._gamemode = gg.panelRouter.mode;
  },

  /** The rules of the current mode, or of the given one. */
  rules(gameMode?: GAMEMODE): Mode {
    return modes[gameMode ?? this._gamemode];
  },

  isPvp(): boolean {
    return this._gamemode === GAMEMODE.pvp;
  },

  isChallengeBoss(): boolean {
    return this._gamemode === GAMEMODE.chanllenge;
  },

  getChallengeMode(): CHALLENGEMODE {
    return this._challengemode;
  },

  setChallengeMode(difficulty: CHALLENGEMODE): void {
    this._challengemode = difficulty;
  },

  /** The level of the boss challenge. */
  getChallengeBoss(): { cfg: LevelRobotRow | null; tmpHP: number } {
    return this._challengeBoss;
  },

  setChallengeBoss(cfg: LevelRobotRow | null, tmpHP = 0): void {
    this._challengeBoss = { cfg, tmpHP };
  },

  getModeGameView(gameMode?: GAMEMODE): PanelRecord {
    return this.rules(gameMode).panel;
  },

  setLuncherParm(options: LaunchOptions): void {
    this.luncherParam = options;
  },
});
