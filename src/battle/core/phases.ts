import { GAMEMODE } from '#src/enums/run';
import { Phase } from './BattleState';
import { topic } from './topic';

/** The phase of a battle, and what kind of battle it is. */
export const phases = topic({
  /** Whether the preparation is open, so that its row may be stored. */
  getIsOnBeiZhan(): boolean {
    return this.phase === Phase.prepare;
  },
  getIsOnFight(): boolean {
    return this.phase === Phase.fight;
  },
  isFightFromServer(): boolean {
    return this.options.isFromServer ?? false;
  },
  /** Whether a fight is played back: nothing is worked out then, as all numbers come from the server's record. */
  isPlayingBack(): boolean {
    return this.phase === Phase.fight && this.isFightFromServer();
  },
  isBossLv(): boolean {
    return this.options.isBossLevel ?? false;
  },
  /** Whether skills are shown faster: true where the player watches many fights. */
  get isAniTimeScale(): boolean {
    return this.mode === GAMEMODE.tower || this.isFightFromServer();
  },
  /** Missions only need the units' strength: no events reach them. */
  get isSilent(): boolean {
    return this.mode === GAMEMODE.dispatch;
  },
});
