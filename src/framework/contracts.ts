export interface Logger {
  init(option: { enableLog: boolean }): void;
  log(...values: unknown[]): void;
  debug(...values: unknown[]): void;
  info(...values: unknown[]): void;
  warn(...values: unknown[]): void;
  error(...values: unknown[]): void;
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
