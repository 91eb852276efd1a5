import type { Node } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { garden } from './shows/kit';
import { buildWorld } from './world';

/** A show of a panel over the garden, opened as the game opens it. */
export const opened =
  <D>(panel: PanelRecord<D>, data?: NoInfer<D>) =>
  (stage: Node): void => {
    garden(stage);
    buildWorld(stage);
    ViewMgr.Inst.showResViewWindow(panel, null, data);
  };
