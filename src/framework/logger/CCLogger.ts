import type { Logger } from '../contracts';

declare global {
  /** Switched on by hand, in the browser's console. */
  var isDebug: boolean;
}

interface Option {
  enableLog: boolean;
}

/** Writes to the console; silent until `init`. Callers pass their class name first. */
export class CCLogger implements Logger {
  private _option: Option | null = null;

  init(option: Option): void {
    this._option = option;
  }

  log(...values: unknown[]): void {
    if (this._option?.enableLog && globalThis.isDebug) console.log(...values);
  }

  debug(...values: unknown[]): void {
    if (this._option?.enableLog) console.debug(...values);
  }

  info(...values: unknown[]): void {
    if (this._option?.enableLog) console.info(...values);
  }

  warn(...values: unknown[]): void {
    if (this._option?.enableLog) console.warn(...values);
  }

  error(...values: unknown[]): void {
    if (this._option?.enableLog) console.error(...values);
  }
}
