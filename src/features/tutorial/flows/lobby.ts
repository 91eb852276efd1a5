import { type Node, VirtualList, wait } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { BaseClass } from '#src/ui/base/BaseClass';
import type { GuideNew } from '../GuideNew';
import { GUIDESPEAKER, says } from '../speakers';
import { ends } from './battle';
import { at, inLobby, modeCard } from './places';
import { onlyIf, type Steps, strong } from './Steps';

const { BOSSOPEN, CULCARDLEVEL, JBSHENGDIANREWARD, LOTTERYCARD, PLAYERLEVEL2, TEAMEDIT, TEAMEDITCHOOSE } = GUIDETYPE;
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

/** A reward of the trophy road's second step. */
const firstReward = (): BaseClass | null => {
  const list = roadPanel()?.descendant('_scrollView')?.getComponent(VirtualList);
  return list?.rowAt(1)?.descendant('_freeRewards')?.children[1]?.getComponent(BaseClass) ?? null;
};
const roadPanel = (): Node | null => gg.panelRouter.getPanel(PanelConfigs.trophyReward);

/** Closes a lesson whose page the player has left or covered before the lesson went on; it comes again another time. */
function isOutrun(guide: GuideNew, panel: PanelRecord): boolean {
  const isSeen = gg.panelRouter.isSeen({ panel });
  if (!isSeen) guide.onBtnHide();
  return !isSeen;
}

export const trophyRoad: Steps = {
  0: (guide) => {
    const text = `每次胜利获得的奖杯都在${strong('奖杯指南')}中，去看看吧！`;
    guide.showMaskGuide({ text, at: inLobby('btnTrophy'), finger: true });
  },
  1: (guide) => {
    if (isOutrun(guide, PanelConfigs.trophyReward)) return;
    const reward = firstReward();
    const button = reward?.$('_btAward');
    // The player has done this already, without the lesson.
    if (!button?.activeInTree) {
      ends(JBSHENGDIANREWARD)(guide);
      return;
    }
    guide.showMaskGuide({ text: '达到一定杯数后可以来这里领取丰厚奖励哦！', at: at(button, { margin: 0 }) });
    gg.userMgr.newUserReport(ReportDef.newUserReport47, platform.version);
  },
  2: (guide) => {
    const panel = roadPanel();
    guide.showMaskGuide({ at: at(panel), finger: panel?.descendant('_btClose') ?? false });
    gg.userMgr.newUserReport(ReportDef.newUserReport48, platform.version);
    gg.userMgr.addGuide(JBSHENGDIANREWARD);
  },
  3: ends(JBSHENGDIANREWARD),
};

/** The card of a mode in the challenge hub. */
const inHub = (name: string): Node | null =>
  gg.panelRouter.getPanel(PanelConfigs.CopyActivityEntrance)?.child('content')?.child(name)?.descendant('dtu') ?? null;

export const bossHunt: Steps = {
  0: (guide) => {
    const line = '猎星之战开始啦！通缉令上的BOSS守着一道道关卡，还能租借其他园丁的精灵助阵，丰厚的奖励等着你！';
    guide.showStoryGuide(says(MG, line));
  },
  1: (guide) => guide.showMaskGuide({ at: modeCard('Cgms'), finger: true }),
  2: (guide) => guide.showMaskGuide({ at: at(inHub('boss')), finger: true }),
  3: (guide) => {
    const text = '您可以在租赁市场花费少许钻石进行租赁，可租借他人高星级精灵，来参与挑战各个关卡BOSS！';
    const market = gg.panelRouter.getPanel(PanelConfigs.gageTask1)?.descendant('btnMarket');
    guide.showMaskGuide({ text, at: at(market), finger: true });
  },
  4: ends(BOSSOPEN),
};

export const missions: Steps = {
  0: (guide) => guide.showStoryGuide(says(MG, '探险功能已开启，让我们去看看吧！')),
  1: (guide) => guide.showMaskGuide({ at: inLobby('btnDispatch'), finger: true }),
  2: (guide) => {
    if (isOutrun(guide, PanelConfigs.dispatch)) return;
    const list = gg.panelRouter.getPanel(PanelConfigs.dispatch)?.descendant('New ScrollView');
    // The player may have scrolled the missions while they were sliding in.
    list?.getComponent(VirtualList)?.scrollToRow(0);
    const button = list?.descendant('btnOpen');
    const text = '探险可以获得丰厚的挂机奖励，层数越高，奖励越好，快去开启挑战吧';
    // The player has done this already, without the lesson.
    if (!button?.activeInTree) ends(PLAYERLEVEL2)(guide);
    else guide.showMaskGuide({ text, at: at(button), wait: 'prompt' });
  },
  3: ends(PLAYERLEVEL2),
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

const underTree = (name: string): Node | null =>
  gg.panelRouter.getPanel(PanelConfigs.drawCard)?.descendant(name) ?? null;

/** If the player hasn't drawn by then, something may prevent it: the lesson can be skipped. */
const PATIENCE = 20;

/** Points at a button to draw. The player has to draw: the lesson can't be skipped at first. */
export const draws = (guide: GuideNew, button: string, text?: string): void => {
  guide.showMaskGuide({ text, at: at(underTree(button)), finger: true });
  guide.jumpNode.active = false;
  guide.later(PATIENCE, () => {
    guide.jumpNode.active = true;
  });
};

export const firstDraw: Steps = {
  0: (guide) => guide.showStoryGuide(says(MG, '我们可以在神树召唤中获得新的精灵，让我们去看看吧！')),
  1: (guide) => guide.showMaskGuide({ at: inLobby('zhaomu'), finger: true }),
  2: (guide) => {
    draws(guide, '_btDraw#1|1');
    gg.userMgr.newUserReport(ReportDef.newUserReport173, platform.version, ReportDef.getDiamondDes());
  },
  3: (guide) =>
    guide.showMaskGuide({
      text: `召唤10次后必出${strong('稀有')}精灵，10连召唤还有${strong('9折')}优惠哦！`,
      // The hole includes what the tree promises above both buttons.
      at: at(underTree('_btDraw#1|10'), { upTo: underTree('_btDraw#1|1'), above: 48 }),
      wait: 'prompt',
    }),
  4: onlyIf(
    () => gg.userMgr.getDiamondTenDrawTicket() > 0,
    (guide) => draws(guide, '_btDraw#1|10', '让我们再来次10连抽'),
  ),
  5: (guide) => guide.showMaskGuide({ at: at(underTree('_btClose')), finger: true }),
  6: ends(LOTTERYCARD),
};
