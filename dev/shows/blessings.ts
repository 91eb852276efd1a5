import type { Node } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { buildWorld } from '../world';
import { garden } from './kit';

/** All blessings, for a player with so many trophies: `&cups=450`. `prepare` with `&round=6` offers some. */
export function blessingList(stage: Node): void {
  garden(stage);
  buildWorld(stage);
  const cups = Number(new URLSearchParams(location.search).get('cups') ?? 450);
  Object.assign(gg.userMgr.getServerData(), { userCupNum: cups, userMaxCupNum: cups });
  ViewMgr.Inst.showResViewWindow(PanelConfigs.buffUnlockView, () => Object.assign(window, { shown: true }));
}
