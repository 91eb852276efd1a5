import { topic } from './topic';

/** May the player play? */
export const access = topic({
  get canPlayGame(): boolean {
    return this._device.canPlayGame;
  },

  set canPlayGame(allowed: boolean) {
    this._device.canPlayGame = allowed;
  },

  /** How the last check ended, for what can't wait for another one. True while nothing is known. */
  get isLoginRefused(): boolean {
    return !this.canPlayGame || this._device.isRefused;
  },

  checkIsLoginOut(proceed?: () => void, later?: () => void): void {
    this._device.check(proceed, later);
  },

  /** Until the server has spoken, another device may have taken over. */
  doubtLogin(): void {
    this._device.isRefused = true;
    this._device.check();
  },

  noteLoss(): void {
    this._device.noteLoss();
  },

  checkTakeover(): void {
    this._device.checkTakeover();
  },
});
