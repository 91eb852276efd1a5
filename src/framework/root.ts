import { unplugAll } from '#src/upper/index';
import { EventManager } from './events/EventManager';
import { gg } from './gg';
import { Analysis } from './logger/Analysis';
import { ATSDK } from './logger/ATSDK';
import { CCLogger } from './logger/CCLogger';
import { PanelRouter } from './panels/PanelRouter';
import { forgetSingles } from './single';
import { LocalStorage } from './storage/LocalStorage';
import { makeTzUtils } from './TzUtils';

/** Fills the root object, once, before any scene runs. */
export function buildRoot(): void {
  globalThis.isDebug = false;
  forgetSingles();
  unplugAll();
  Object.assign(gg, {
    logger: new CCLogger(),
    eventManager: new EventManager(),
    analysis: new Analysis(),
    storage: new LocalStorage(),
    panelRouter: new PanelRouter(),
    tzUtils: makeTzUtils(),
    atSdk: new ATSDK(),
    audioMgr: null,
  });
}
