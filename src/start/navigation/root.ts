import { plug } from '#src/upper/index';
import { ChatMgr } from '../chat/ChatMgr';
import { SubPkgMgr } from '../packages/SubPkgMgr';
import { ReportMgr } from '../reports/ReportMgr';
import { reportFacts } from '../reports/reportFacts';
import { VideoLoopMgr } from '../reports/VideoLoopMgr';
import { ViewMgr } from './ViewMgr';

/** Plugs navigation, sub-packages, chat and reports into the layers below. Called after the root object is built. */
export function buildNavigation(): void {
  plug({
    chat: ChatMgr.inst,
    navigation: ViewMgr.Inst,
    packages: SubPkgMgr.Inst,
    reportFacts,
    reports: ReportMgr.inst,
    videoLoop: VideoLoopMgr.Inst,
  });
}
