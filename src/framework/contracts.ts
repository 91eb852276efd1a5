import type { GameEvents } from './events/GameEvents';

export interface Logger {
  init(option: { enableLog: boolean }): void;
  log(...values: unknown[]): void;
  debug(...values: unknown[]): void;
  info(...values: unknown[]): void;
  warn(...values: unknown[]): void;
  error(...values: unknown[]): void;
}

export type EventName = keyof GameEvents;

/** The main bus. Events are declared with their payloads in `GameEvents`. */
export interface EventBus {
  on<K extends EventName>(name: K, callback: (...values: GameEvents[K]) => void, target?: object | null): void;
  onOnce<K extends EventName>(name: K, callback: (...values: GameEvents[K]) => void, target?: object | null): void;
  emit<K extends EventName>(name: K, ...values: GameEvents[K]): void;
  /** Without both callback and target, every listener of the name goes. */
  off<K extends EventName>(name: K, callback?: (...values: GameEvents[K]) => void, target?: object | null): void;
  offTarget(target: object): void;
}

/** Texts kept on the device; on servers above 201 the server id is appended to the key. */
export interface Storage {
  getItem(key: string): string | null;
  setItem(key: string, value: string): void;
  removeItem(key: string): void;
}

/** Names a panel. `D` is the data that it is shown with. */
export interface PanelRecord<D = unknown> {
  /** Only the type checker reads it. */
  readonly takes?: D;
  readonly prefabPath: string;
  readonly layerZIndex: number;
  readonly isNeedOrder?: boolean;
  readonly isCach?: boolean;
  readonly isShowNotice?: boolean;
}
