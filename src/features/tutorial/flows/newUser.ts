import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { PlantCategories } from '#src/enums/team';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { platform } from '#src/platform/records/current';
import type { GuideNew } from '../GuideNew';
import { GUIDESPEAKER, says } from '../speakers';
import { at, cardOf, cell, fight, modeCard, prepare, row, shopCard, startOfRun, teamCell } from './places';
import { onlyIf, type Steps, strong } from './Steps';

const { BALE, MG, PEAR, PITAYA, TAOZI } = GUIDESPEAKER;
const { apple, blueberry, ganzhe, rsg, xiaonangua } = ActionPlant;

const closes = (guide: GuideNew): void => guide.onBtnHide();

/** Points at the way to another page, and moves the flow on already: the next step is shown on that page. */
const leadsOn = (guide: GuideNew, show: () => void): void => {
  guide.setGuideStep(guide.getGuideStep() + 1);
  show();
};

/**
 * Returns the place of the unit in front and the place where it belongs, both from 1; null if there is no room behind
 * it.
 */
function misplaced(): { from: number; to: number } | null {
  const units = row();
  const free = units.findIndex((unit, place) => place > 0 && !unit);
  return units[0] && free > 0 ? { from: 1, to: free + 1 } : null;
}

const firstFree = (): number => row().indexOf(null) + 1;
const hasRoom = (): boolean => firstFree() > 0;

/** Returns the place, from 1, of the unit that has to make room in a full row; 0 for none. */
function odd(): number {
  const units = row();
  return units.includes(null) ? 0 : units.findLastIndex((unit) => !unit!.isCategories(PlantCategories.Guo)) + 1;
}
const hasOdd = (): boolean => odd() > 0;

/** If the player has bought the plant already, or can't any more, the steps about it are skipped. */
const chooseCard = (guide: GuideNew, kind: ActionPlant, text: string, finger = true): void => {
  const card = cardOf(kind);
  if (card) {
    guide.showMaskGuide({ text, at: card, finger });
    return;
  }
  guide.setGuideStep(guide.getGuideStep() + 2);
  guide._showGuideView();
};
const placeCard = (guide: GuideNew, which: number, text: string): void =>
  guide.showMaskGuide({ text, at: teamCell(which), finger: true });

/** How many fruits have to stand in the row to strengthen each other. */
const bonded = (): number => gg.gameMgr.battle.left.trammelsMgr.getCardHelpConfigByType(PlantCategories.Guo)[0]!.Help;

/** The first run: buy, merge, fight, move, refresh, sell. */
const firstRun: Steps = {
  0: (guide) =>
    guide.showStoryGuide(
      says(MG, '欢迎来到精灵森林！这里的精灵看起来可爱，其实个个都爱打架！', '来吧，跟我一起去看看！'),
    ),
  1: (guide) =>
    leadsOn(guide, () =>
      guide.showMaskGuide({
        text: `点击${strong('乱斗模式')}`,
        at: modeCard('btnMaoXian'),
        finger: true,
      }),
    ),
  2: (guide) =>
    leadsOn(guide, () => guide.showMaskGuide({ text: `点击${strong('开始战斗')}`, at: startOfRun(), finger: true })),
  3: (guide) =>
    guide.showStoryGuide(says(MG, '战斗开始了，让我们先购买精灵，组建一支队伍！'), () =>
      guide.showMaskGuide({
        text: '这是你的阳光，用来购买精灵！',
        at: at(prepare()?.getYgParent()),
        wait: 'prompt',
      }),
    ),
  4: (guide) => guide.showMaskGuide({ picture: 'goumaijingling', at: shopCard(1, 3), wait: 'tap' }),
  5: (guide) => chooseCard(guide, apple, '选择这个苹果'),
  6: (guide) => placeCard(guide, 1, '上阵苹果'),
  7: (guide) => chooseCard(guide, blueberry, '选择这个蓝莓'),
  8: (guide) => placeCard(guide, 2, '上阵蓝莓'),
  9: (guide) => chooseCard(guide, blueberry, '选择这个蓝莓'),
  10: (guide) => placeCard(guide, 2, '合成蓝莓'),
  11: (guide) => guide.showMaskGuide({ text: '上阵相同的精灵后会自动合成，合成可以加一些精灵属性！', wait: 'prompt' }),
  12: (guide) => guide.showMaskGuide({ picture: 'hecheng', wait: 'tap' }),
  13: (guide) =>
    leadsOn(guide, () => guide.showMaskGuide({ text: '点击开始战斗', at: at(prepare()?.getStartBtn()), finger: true })),
  14: (guide) => {
    const pumpkin = gg.gameMgr.battle.getAllPlants(false).find((unit) => unit?.plantType === xiaonangua);
    const text = `小南瓜死后召唤小僵尸，这就是${strong('召唤流')}！`;
    if (pumpkin) guide.showMaskGuide({ text, at: at(fight()?.getPlantNode(pumpkin)), wait: 'prompt' });
    else guide.showNextGuide();
    // A player who left the first run in the middle may reach this step only now.
    if (gg.userMgr.getAllRoundNum() === 3) gg.userMgr.newUserReport(ReportDef.newUserReport132, platform.version);
  },
  15: closes,
  16: (guide) =>
    guide.showMaskGuide({
      text: '我们已经获得了1场胜利，本局目标是4场胜利！',
      at: at(guide._parmData.content, { isHeading: true }),
      wait: 'prompt',
    }),
  17: closes,
  18: (guide) =>
    guide.showMaskGuide({
      text: '每回合我们都可以重新补充阳光。',
      at: at(prepare()?.getYgParent()),
      wait: 'prompt',
    }),
  19: (guide) => {
    const move = misplaced();
    if (!move) {
      guide.showNextGuide();
      return;
    }
    const to = cell(move.to);
    guide.showMaskGuide({ text: '将这精灵移动到后排', at: teamCell(move.from, to), finger: true, drawnTo: to });
  },
  20: (guide) => {
    if (!misplaced()) {
      chooseCard(guide, rsg, '选择人参果');
      return;
    }
    guide.setGuideStep(19);
    guide._showGuideView();
  },
  21: (guide) => placeCard(guide, 1, '上阵人参果'),
  // A player who couldn't buy it isn't told where it belongs.
  22: onlyIf(
    () => row().some((unit) => unit?.plantType === rsg),
    (guide) =>
      guide.showMaskGuide({
        text: `${strong('人参果')}在受击后可以给身后队友加属性，一定要放在前面！`,
        wait: 'prompt',
      }),
  ),
  23: (guide) => {
    if (guide._parmData.hasSeenBonds) {
      if (gg.gameMgr.getJBNum() === 0) {
        guide.showNextGuide();
        return;
      }
      const text = '如果商店没有我们想要的精灵，可以刷新商店。';
      guide.showMaskGuide({ text, at: at(prepare()?.getRefreshBtn()), finger: true });
      return;
    }
    guide._parmData = { ...guide._parmData, hasSeenBonds: true };
    guide.setGuideStep(22);
    const bond = prepare()
      ?.getTrammelsNode()
      .children.find((badge) => badge.active);
    guide.showMaskGuide({
      text: `上阵${bonded()}个相同流派的精灵就可以触发羁绊效果！`,
      at: bond && at(bond),
      wait: 'prompt',
    });
  },
  24: closes,
  25: onlyIf(hasOdd, (guide) => placeCard(guide, odd(), '选择这个精灵')),
  26: onlyIf(hasOdd, (guide) =>
    guide.showMaskGuide({ text: '卖出这个精灵', at: at(prepare()?.getSellBtn()), finger: true }),
  ),
  27: (guide) => chooseCard(guide, ganzhe, '选择甘稻夫', false),
  28: onlyIf(hasRoom, (guide) => placeCard(guide, firstFree(), '上阵甘稻夫')),
  29: onlyIf(hasRoom, (guide) => guide.showMaskGuide({ picture: 'pinjie', at: teamCell(firstFree()), wait: 'prompt' })),
  30: (guide) => {
    gg.userMgr.addGuide(GUIDETYPE.NEWUSER);
    guide.onBtnHide();
  },
};

const joins = (speaker: GUIDESPEAKER, text: string) => (guide: GuideNew) => guide.showStoryGuide(says(speaker, text));

/** Shown once at their own moment, whatever step the player has reached. */
const asides: Steps = {
  53: (guide) => guide.showMaskGuide({ picture: 'ycttl', at: teamCell(1), wait: 'prompt' }),
  54: closes,
  57: onlyIf(
    (guide) => guide._parmData.id === apple,
    (guide) => guide.showMaskGuide({ picture: 'maichu', wait: 'tap' }),
  ),
  58: closes,
  80: (guide) =>
    guide.showMaskGuide({ text: '战斗中可以加快战斗表现节约时间！', at: at(fight()?.getQucikBtn()), finger: true }),
  100: joins(TAOZI, '我是果系流核心，接下来2大局，我将加入队伍一起作战！'),
  101: closes,
  105: joins(BALE, '我来帮助你，快让我上阵！'),
  106: closes,
  107: joins(PITAYA, '我来帮助你，快让我上阵！'),
  108: closes,
  109: joins(PEAR, '我来帮助你，快让我上阵！'),
  110: closes,
};

export const newUser: Steps = { ...firstRun, ...asides };
