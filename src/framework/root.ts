import { EventManager } from './events/EventManager';
import { gg } from './gg';
import { CCLogger } from './logger/CCLogger';
import { PanelRouter } from './panels/PanelRouter';
import { LocalStorage } from './storage/LocalStorage';

/** Fills the root object, once, before any scene runs. */
export function buildRoot(): void {
  Object.assign(gg, {
    logger: new CCLogger(),
    eventManager: new EventManager(),
    storage: new LocalStorage(),
    panelRouter: new PanelRouter(),
    audioMgr: null,
  });
}
