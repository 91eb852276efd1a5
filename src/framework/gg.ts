import type { GameMgr } from '#src/battle/run/GameMgr';
import type { TzHttp } from '#src/network/queue/TzzHttp';
import type { CustomAdMgr } from '#src/platform/promotions/CustomAdMgr';
import type { UserMgr } from '#src/player/UserMgr';
import type { TableMgr } from '#src/tables/TableMgr';
import type { AudioMgr } from './audio/AudioMgr';
import type { Logger } from './contracts';
import type { EventManager } from './events/EventManager';
import type { Analysis } from './logger/Analysis';
import type { ATSDK } from './logger/ATSDK';
import type { PanelRouter } from './panels/PanelRouter';
import type { LocalStorage } from './storage/LocalStorage';
import type { TzUtils } from './TzUtils';

/** The root object: every module reaches the shared services through it. */
export interface Gg {
  logger: Logger;
  /** The main bus. Events are declared with their payloads in `GameEvents`. */
  eventManager: EventManager;
  analysis: Analysis;
  storage: LocalStorage;
  panelRouter: PanelRouter;
  tzUtils: TzUtils;
  atSdk: ATSDK;
  tbMgr: TableMgr;
  tzHttp: TzHttp;
  /** The player's record. */
  userMgr: UserMgr;
  /** The run hub: what is being played, and the state of that run. */
  gameMgr: GameMgr;
  /** Template ads, and other games to try. */
  customAdMgr: CustomAdMgr;
  /** Null until the boot panel starts the game. */
  audioMgr: AudioMgr | null;
}

/** Filled by `buildRoot` before any scene runs; importing this module needs nothing else. */
export const gg = {} as Gg;
