import { wait } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { GUIDESPEAKER, says } from '../speakers';
import { ends } from './battle';
import { at, inLobby } from './places';
import type { Steps } from './Steps';

const { CULCARDLEVEL, TEAMEDIT, TEAMEDITCHOOSE } = GUIDETYPE;
const { MG } = GUIDESPEAKER;

export const teamEdit: Steps = {
  0: (guide) => guide.showStoryGuide(says(MG, '队伍编辑功能已经解锁了,快去看看吧')),
  1: (guide) => {
    guide.showMaskGuide({ text: '点击编队', at: inLobby('biandui'), finger: true });
    gg.userMgr.addGuide(TEAMEDIT);
  },
};

export const teamEditor: Steps = {
  0: (guide) => {
    gg.userMgr.addGuide(TEAMEDITCHOOSE);
    const lines = says(
      MG,
      '这里可以编辑队伍啦！只有上阵的精灵，才会在备战商店里出现。',
      '高阶精灵出现的机会跟着队伍走。战斗途中不能换队伍，先想好再出发！',
    );
    guide.showStoryGuide(lines, () => guide.onBtnHide());
  },
};

export const raisePlant: Steps = {
  0: (guide) => guide.showStoryGuide(says(MG, '我们有个精灵可以升星啦！')),
  1: (guide) => guide.showMaskGuide({ at: inLobby('btnCardView'), finger: true }),
  2: (guide) => {
    void gg.tzUtils.blockWhile(() => wait(200));
    guide.later(0.2, () => guide.showMaskGuide({ at: at(guide._parmData.content), finger: true }));
  },
  3: (guide) => {
    const button = gg.panelRouter.getPanel(PanelConfigs.cultivateInfo)?.descendant('btnUpgrade');
    guide.showMaskGuide({ at: at(button), finger: true });
  },
  4: ends(CULCARDLEVEL),
};
