import type { GameMgr } from '#src/battle/run/GameMgr';
import type { TzHttp } from '#src/network/queue/TzzHttp';
import type { UserMgr } from '#src/player/UserMgr';
import type { TableMgr } from '#src/tables/TableMgr';
import type { AudioMgr } from './audio/AudioMgr';
import type { EventBus, Logger, Storage } from './contracts';
import type { Analysis } from './logger/Analysis';
import type { ATSDK } from './logger/ATSDK';
import type { PanelRouter } from './panels/PanelRouter';
import type { TzUtils } from './TzUtils';

/** The root object: every module reaches the shared services through it. */
export interface Gg {
  logger: Logger;
  eventManager: EventBus;
  analysis: Analysis;
  storage: Storage;
  panelRouter: PanelRouter;
  tzUtils: TzUtils;
  atSdk: ATSDK;
  tbMgr: TableMgr;
  tzHttp: TzHttp;
  /** The player's record. */
  userMgr: UserMgr;
  /** The run hub. */
  gameMgr: GameMgr;
  /** Null until the boot panel starts the game. */
  audioMgr: AudioMgr | null;
}

/** Filled by `buildRoot` before any scene runs; importing this module needs nothing else. */
export const gg = {} as Gg;
