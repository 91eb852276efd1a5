import type { AudioService, EventBus, Logger, PanelRouting, Storage, UiTools } from './contracts';

/** The root object: every module reaches the shared services through it. */
export interface Gg {
  logger: Logger;
  eventManager: EventBus;
  storage: Storage;
  panelRouter: PanelRouting;
  tzUtils: UiTools;
  /** Null until the boot panel starts the game. */
  audioMgr: AudioService | null;
}

/** Filled by `buildRoot` before any scene runs; importing this module needs nothing else. */
export const gg = {} as Gg;
