import { FIRST_FIGHT_SEEN, GUIDETYPE } from '#src/enums/GUIDETYPE';
import type { Adventure } from '#src/features/modes/adventure/Adventure';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import type { GuideNew } from '../GuideNew';
import { GUIDESPEAKER, says } from '../speakers';
import type { Steps } from './Steps';

const { MG, TOMOTO } = GUIDESPEAKER;
/** The first run begins where the tutorial explains the sunshine. */
const FIRST_STEP = 3;

const leaves = (report: number) => (guide: GuideNew) => {
  gg.userMgr.newUserReport(report, platform.version);
  guide.onBtnHide();
};

/**
 * Shown before and after the fight that a new player watches. The code that has opened them goes on when they close.
 */
export const beforeShow: Steps = {
  0: (guide) => guide.showStoryGuide(says(MG, '这里正好有一场精彩的战斗，让我们观战一下！')),
  1: leaves(ReportDef.newUserReport3),
};

export const afterShow: Steps = {
  0: (guide) => {
    guide.showStoryGuide(says(MG, '真是一场精彩的表演，现在就让我教你如何组队进行战斗吧！'));
    gg.userMgr.newUserReport(ReportDef.newUserReport4, platform.version);
  },
  1: leaves(ReportDef.newUserReport621),
};

/** For players who come to the adventure without having seen that fight. */
export const firstEntry: Steps = {
  0: (guide) => {
    const lines = [
      ...says(MG, '小番茄，乱斗大赛快开始了吗？'),
      ...says(TOMOTO, '是的船长，对手们好像都已就位！'),
      ...says(MG, '加速前进！我要让他们知道，什么是真正的战斗！'),
    ];
    guide.whenFree(gg.panelRouter.getPanel(PanelConfigs.adventure), () => guide.showStoryGuide(lines));
  },
  1: (guide) => {
    endFirstEntry();
    leaves(ReportDef.newUserReport4)(guide);
  },
};

/** Ends the lesson of the first entry, after which the first run begins by itself. */
export function endFirstEntry(): void {
  const { panelRouter, storage, userMgr } = gg;
  panelRouter.getPanel(PanelConfigs.adventure)?.getComponent<Adventure>('Adventure')?.fristGuideEnter();
  userMgr.setGuideTypeStep(GUIDETYPE.NEWUSER, FIRST_STEP);
  userMgr.addGuide(GUIDETYPE.FRISTENTER);
  storage.setItem(FIRST_FIGHT_SEEN, 'true');
}
