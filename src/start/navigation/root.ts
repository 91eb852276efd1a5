import { plug } from '#src/upper/index';
import { ChatMgr } from '../chat/ChatMgr';
import { SubPkgMgr } from '../packages/SubPkgMgr';
import { ReportMgr } from '../reports/ReportMgr';
import { reportFacts } from '../reports/reportFacts';
import { VideoLoopMgr } from '../reports/VideoLoopMgr';
import { ViewMgr } from './ViewMgr';

/** Gives the layers below what they ask of navigation, sub-packages, chat and reports. After the root object is built. */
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
