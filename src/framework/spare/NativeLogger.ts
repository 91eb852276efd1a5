import type { Logger } from '../contracts';

interface Option {
  enableLog: boolean;
}

function asText(value: unknown): string {
  if (value === null || value === undefined) return 'null';
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** For hosts whose console takes a single text. */
export class NativeLogger implements Logger {
  private _option: Option | null = null;

  init(option: Option): void {
    this._option = option;
  }

  log(...values: unknown[]): void {
    this.write('info', values);
  }

  debug(...values: unknown[]): void {
    this.write('debug', values);
  }

  info(...values: unknown[]): void {
    this.write('info', values);
  }

  warn(...values: unknown[]): void {
    this.write('warn', values);
  }

  error(...values: unknown[]): void {
    this.write('error', values);
  }

  private write(channel: 'debug' | 'info' | 'warn' | 'error', values: unknown[]): void {
    if (this._option?.enableLog) console[channel](values.map(asText).join(','));
  }
}
