import { type Component, wait } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRows } from '#src/player/plants/plantRows';
import { upper } from '#src/upper/index';
import { CultivateMgr } from './CultivateMgr';

/** A page that is taken away before its lesson goes on frees the screen after this time. */
const LONGEST_MS = 5000;

/** The plant that the tutorial on the screen is about. */
export function guidedPlant(): number | undefined {
  if (!gg.panelRouter.isShow({ panel: PanelConfigs.GuideNew })) return undefined;
  const type = upper.guide.getGuideType();
  if (type === GUIDETYPE.CARDBOOK) return ActionPlant.mht;
  if (type !== GUIDETYPE.CULCARDLEVEL) return undefined;
  return plantRows().find(({ id }) => id > 0 && CultivateMgr.Inst.isCanUpgradePlant(id))?.id;
}

/**
 * Calls `goOn`, which takes a lesson to its next step, some seconds after its page has opened. If the lesson is about a
 * plant, nothing can be touched before: a tap could lead to another plant.
 */
export function teachAfter(seconds: number, page: Component, goOn: () => void): void {
  const taught = new Promise<void>((resolve) => {
    page.scheduleOnce(() => {
      goOn();
      resolve();
    }, seconds);
  });
  if (guidedPlant()) void gg.tzUtils.blockWhile(() => Promise.race([taught, wait(LONGEST_MS)]));
}
