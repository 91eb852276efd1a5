import { type Node, VirtualList } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { upper } from '#src/upper/index';
import type { GuideNew } from '../GuideNew';
import { ends } from './battle';
import { at, modeCard } from './places';
import { awaits, type Steps } from './Steps';

const { NEWTASK1, NEWTASK2, NEWTASK3 } = GUIDETYPE;

const panel = (): Node | null => gg.panelRouter.getPanel(PanelConfigs.newPlayerTaskNew);

const isClaimable = (task: number): boolean => upper.newPlayerTasks.isCanReceived(task);

/** The button that brings a task's reward. */
const rewardOf = (task: number): Node | null =>
  panel()
    ?.descendant('_tasks')
    ?.getComponent(VirtualList)
    ?.rowAt(task - 1)
    ?.descendant('_btGet') ?? null;

export const firstTask: Steps = {
  0: (guide) => {
    gg.storage.setItem('firstOpenNewPlayer', '0');
    awaits(guide, () => ViewMgr.Inst.MainUICode?.newPlayerFirstOpen?.());
  },
  1: (guide) => {
    const text = '跟着新手任务走，前期能领大奖哦！';
    if (isClaimable(1)) guide.showMaskGuide({ text, at: at(rewardOf(1)), finger: true });
    else guide.showNextGuide();
  },
  2: (guide) => guide.showMaskGuide({ text: '返回主界面', at: at(panel()?.descendant('_btClose')), finger: true }),
  3: (guide) => {
    const text = '让我们继续下一场乱斗吧！';
    guide.showMaskGuide({ text, at: modeCard('btnMaoXian'), finger: true });
    gg.userMgr.addGuide(NEWTASK1);
  },
};

const laterTask = (type: GUIDETYPE, task: number): Steps => ({
  0: (guide: GuideNew) => awaits(guide, () => ViewMgr.Inst.showResViewWindow(PanelConfigs.newPlayerTaskNew)),
  1: (guide: GuideNew) => {
    if (isClaimable(task)) guide.showMaskGuide({ at: at(rewardOf(task)), finger: true });
    else ends(type)(guide);
  },
  2: ends(type),
});

export const secondTask = laterTask(NEWTASK2, 2);
export const thirdTask = laterTask(NEWTASK3, 3);
