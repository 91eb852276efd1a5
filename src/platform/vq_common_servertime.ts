import { services } from '#engine';

/** The game's clock: the game server's time since the last login, the device's before the first. Milliseconds. */
export class vq_common_servertime {
  private _loginTime: number | null = null;
  /** Device time at the login. */
  private _since = 0;

  _init(): void {}

  setServertime(time: number): void {
    this._loginTime = time;
    this._since = services.wall.now();
  }

  /** Called when the server says that it is this late already: after a slow login, the clock is behind. */
  reach(time: number): void {
    this._since -= Math.max(0, time - this.now);
  }

  get now(): number {
    return this._loginTime ? this._loginTime + this.loginPass : services.wall.now();
  }

  /** Null until the first login at the game server. */
  get loginTime(): number | null {
    return this._loginTime;
  }

  /** Milliseconds since the login. */
  get loginPass(): number {
    return this._loginTime === null ? 0 : services.wall.now() - this._since;
  }
}
