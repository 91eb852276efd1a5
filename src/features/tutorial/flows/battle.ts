import { wait } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import type { GuideNew } from '../GuideNew';
import { at, prepare, row, teamCell } from './places';
import { type Steps, strong } from './Steps';

const { FRISTLOSE, MUBIAO_TEN, SELL, SHOPFOOD, SUPERPLANT, TEACHGAMELV0 } = GUIDETYPE;

export const ends = (type: GUIDETYPE) => (guide: GuideNew) => {
  gg.userMgr.addGuide(type);
  guide.onBtnHide();
};

/** Seconds for which a new super unit is admired before anybody talks. */
const ADMIRED = 2;

export const shopFood: Steps = {
  0: (guide) => {
    const food = gg.gameMgr.battle.left.shopFoods[0]?.food && prepare()?.shopFoodNode.children[0];
    guide.showMaskGuide({ picture: 'daoju', at: at(food), wait: 'tap' });
  },
  1: ends(SHOPFOOD),
};

/** Place, from 1, of the weakest unit in a full row that isn't super; 0 for none. */
function weakest(): number {
  const units = row().flatMap((unit) => unit ?? []);
  if (units.length < row().length) return 0;
  const [least] = units.filter((unit) => !unit.isSuperPlant()).sort((a, b) => a.strength - b.strength);
  return least ? units.indexOf(least) + 1 : 0;
}

export const sell: Steps = {
  0: (guide) => {
    const which = weakest();
    guide.showMaskGuide({ text: '选择这个精灵', at: which > 0 ? teamCell(which) : null, finger: true });
  },
  1: (guide) => guide.showMaskGuide({ picture: 'maichu', wait: 'tap' }),
  2: ends(SELL),
};

export const firstLoss: Steps = {
  0: (guide) =>
    guide.showMaskGuide({
      text: '小回合失败会扣一定血量，血量扣完本局结束！',
      at: at(guide._parmData.content, { isHeading: true }),
      wait: 'prompt',
    }),
  1: ends(FRISTLOSE),
};

export const superPlant: Steps = {
  0: (guide) => {
    void gg.tzUtils.blockWhile(() => wait(ADMIRED * 1000));
    guide.later(ADMIRED, () =>
      guide.showMaskGuide({
        text: `恭喜！你合成了一个${strong(' 超级精灵')}，快去看看吧！`,
        at: teamCell((guide._parmData.levelIndex ?? 0) + 1),
        finger: true,
      }),
    );
  },
  1: (guide) =>
    guide.showMaskGuide({
      text: '超级精灵的技能效果通常会大大加强！',
      at: at(prepare()?.getChoosePlnatInfoNode()),
      wait: 'prompt',
    }),
  2: ends(SUPERPLANT),
};

export const tenWins: Steps = {
  0: (guide) => guide.showMaskGuide({ picture: 'shisheng', wait: 'prompt' }),
  1: ends(MUBIAO_TEN),
};

export const teachingGoal: Steps = {
  0: (guide) => {
    const goal = prepare()?.mainNode.descendant('infoTeach');
    guide.showMaskGuide({ text: '这是你本关卡的目标，快快达成目标，领取奖励吧！', at: at(goal), wait: 'tap' });
    guide.jumpNode.active = false;
  },
  1: ends(TEACHGAMELV0),
};
