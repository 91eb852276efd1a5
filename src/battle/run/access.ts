import { topic } from './topic';

/** Whether the player may play on this device. */
export const access = topic({
  get canPlayGame(): boolean {
    return this._device.canPlayGame;
  },

  set canPlayGame(allowed: boolean) {
    this._device.canPlayGame = allowed;
  },

  /**
   * Whether the last check refused the login, for callers that can't wait for a new one. Also true until `doubtLogin`
   * is answered.
   */
  get isLoginRefused(): boolean {
    return !this.canPlayGame || this._device.isRefused;
  },

  checkIsLoginOut(proceed?: () => void, later?: () => void): void {
    this._device.check(proceed, later);
  },

  /** Treats the login as refused until the server answers: another device may have taken over. */
  doubtLogin(): void {
    this._device.isRefused = true;
    this._device.check();
  },

  noteLoss(): void {
    this._device.outages.noteLoss();
  },

  checkTakeover(): void {
    this._device.checkTakeover();
  },
});
