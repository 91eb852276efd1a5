import { type Node, VirtualList } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { upper } from '#src/upper/index';
import type { Target } from '../GuideMask';
import type { GuideNew } from '../GuideNew';
import { ends } from './battle';
import { at, modeCard } from './places';
import { awaits, onlyIf, opens, type Steps } from './Steps';

const { NEWTASK1, NEWTASK2, NEWTASK3 } = GUIDETYPE;

const panel = (): Node | null => gg.panelRouter.getPanel(PanelConfigs.newPlayerTaskNew);

const isClaimable = (task: number): boolean => upper.newPlayerTasks.isCanReceived(task);

/** A task, with the button that brings its reward. A window that opened from its other parts would lie below the lesson. */
function taskOf(which: number): Target | null {
  const list = panel()?.descendant('_tasks')?.getComponent(VirtualList);
  const task = list?.rowAt(which - 1);
  return at(task, { only: task?.descendant('_btGet') });
}

export const firstTask: Steps = {
  0: (guide) => {
    gg.storage.setItem('firstOpenNewPlayer', '0');
    awaits(guide, () => ViewMgr.Inst.MainUICode?.newPlayerFirstOpen?.());
  },
  1: onlyIf(
    () => isClaimable(1),
    (guide) => guide.showMaskGuide({ text: '跟着新手任务走，前期能领大奖哦！', at: taskOf(1), finger: true }),
  ),
  // A player who closes the window before the reward has come is on the way home already.
  2: onlyIf(
    () => !panel()?.getComponent(PopupPanel)?.isClosing,
    (guide) => guide.showMaskGuide({ text: '返回主界面', at: at(panel()?.descendant('_btClose')), finger: true }),
  ),
  3: (guide) => {
    const text = '让我们继续下一场乱斗吧！';
    guide.showMaskGuide({ text, at: modeCard('btnMaoXian'), finger: true });
    gg.userMgr.addGuide(NEWTASK1);
  },
};

const laterTask = (type: GUIDETYPE, task: number): Steps => ({
  0: opens(PanelConfigs.newPlayerTaskNew),
  1: (guide: GuideNew) => {
    if (isClaimable(task)) guide.showMaskGuide({ at: taskOf(task), finger: true });
    else ends(type)(guide);
  },
  2: ends(type),
});

export const secondTask = laterTask(NEWTASK2, 2);
export const thirdTask = laterTask(NEWTASK3, 3);
