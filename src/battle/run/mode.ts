import { type CHALLENGEMODE, GAMEMODE } from '#src/enums/run';
import type { PanelRecord } from '#src/framework/contracts';
import type { LaunchOptions } from '#src/platform/adapters/requests';
import type { LevelRobotRow } from '#src/tables/rows/index';
import { modes } from './modes/index';
import type { Mode } from './modes/Mode';
import { topic } from './topic';

/** The mode that is being played. */
export const mode = topic(['_challengeBoss', '_challengemode', '_gamemode', 'luncherParam'], {
  getGameMode(): GAMEMODE {
    return this._gamemode;
  },

  setGameMode(gameMode: GAMEMODE): void {
    this._gamemode = gameMode;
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
