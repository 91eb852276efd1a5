import { GAMEMODE } from '#src/enums/run';
import { Phase } from './BattleState';
import { topic } from './topic';

/** What is being played, and how far it is. */
export const phases = topic({
  /** The preparation is open, and its row may be kept. */
  getIsOnBeiZhan(): boolean {
    return this.phase === Phase.prepare;
  },
  getIsOnFight(): boolean {
    return this.phase === Phase.fight;
  },
  isFightFromServer(): boolean {
    return this.options.isFromServer ?? false;
  },
  /** Nothing is worked out: numbers come from the server's record. */
  isPlayingBack(): boolean {
    return this.phase === Phase.fight && this.isFightFromServer();
  },
  isBossLv(): boolean {
    return this.options.isBossLevel ?? false;
  },
  /** Skills and their shows are quicker where many fights are watched. */
  get isAniTimeScale(): boolean {
    return this.mode === GAMEMODE.tower || this.isFightFromServer();
  },
  /** In missions units only stand for their strength. */
  get isSilent(): boolean {
    return this.mode === GAMEMODE.dispatch;
  },
});
