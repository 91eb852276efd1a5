import { hooks } from '#src/framework/hooks';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { neighbours } from '#src/platform/neighbours';
import { bundleAddress } from '../packages/bundleAddress';
import { SubPkgMgr } from '../packages/SubPkgMgr';
import { ReportMgr } from '../reports/ReportMgr';
import { reportFacts } from '../reports/reportFacts';
import { VideoLoopMgr } from '../reports/VideoLoopMgr';
import { ViewMgr } from './ViewMgr';

/** Gives the layers below what they ask of navigation, sub-packages and reports. After the root object is built. */
export function buildNavigation(): void {
  ViewMgr.forget();
  SubPkgMgr.forget();
  hooks.bundleType = (name) => SubPkgMgr.Inst.getBundleType(name);
  hooks.bundleAddress = bundleAddress;
  hooks.bundleReleased = (name) => SubPkgMgr.Inst.unAddSub(name);
  hooks.keptPanels = () => ViewMgr.Inst.panelViewsCache;
  neighbours.showPanel = (panel, data) => ViewMgr.Inst.showResViewWindow(panel, null, data);
  neighbours.reportMgr = ReportMgr.inst;
  neighbours.videoLoop = VideoLoopMgr.Inst;
  ReportDef.facts = reportFacts;
}
