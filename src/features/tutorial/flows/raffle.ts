import { type Node, VirtualList } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ends } from './battle';
import { at } from './places';
import { awaits, type Steps, strong } from './Steps';

const inCentre = (name: string): Node | null =>
  gg.panelRouter.getPanel(PanelConfigs.welfareCenter)?.descendant(name) ?? null;

/** What the next ten victories bring. */
export const wayOfVictories: Steps = {
  0: (guide) => awaits(guide, () => ViewMgr.Inst.showResViewWindow(PanelConfigs.welfareCenter)),
  1: (guide) => {
    const reward = inCentre('_steps')?.getComponent(VirtualList)?.rowAt(0)?.descendant('_reward');
    const text = `再获得10次胜利，即可领取${strong('十抽召唤券')}`;
    guide.showMaskGuide({ text, at: at(reward), wait: 'prompt' });
  },
  2: (guide) => guide.showMaskGuide({ at: at(inCentre('_btGoto')), finger: true }),
  3: ends(GUIDETYPE.WINGETLOTTERYTICKACTIVE),
};
