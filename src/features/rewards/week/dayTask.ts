import rewardItemNew from '#assets/resPreLoad/prefabs/rewardItem/rewardItemNew';
import type { NodeSpec } from '#engine';
import { ERewardState } from '#src/enums/states';
import { rewardCell } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { markedOnPaper } from '#src/framework/text/markers';
import type { SevenDayTaskRow } from '#src/tables/server/index';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { group, icon, richText, text } from '#src/ui/kit/basic';
import { blueButton, greenButton } from '#src/ui/kit/buttons';
import { setProgress, setText } from '#src/ui/kit/fill';
import { row } from '#src/ui/kit/lists';
import { badge, progress } from '#src/ui/kit/meters';
import { activityWay } from './activityWays';

/** The row of a day's task. Taps on its buttons call `_onBtGo` and `_onBtGet`. */
export function dayTaskRow(width: number): NodeSpec {
  const [left, right] = [-width / 2, width / 2];
  const bar = Math.min(320, width * 0.38);
  return row({ size: [width, 92] }, [
    group('_reward', { at: [left + 54, 0], scale: 0.58 }, [rewardItemNew]),
    richText('_text', '', { font: 22, at: [left + 110, 18] }),
    progress('_bar', { size: [bar, 28], at: [left + 110 + bar / 2, -19], text: '' }),
    icon('star', 'resComm/textures/symbol/starFull', { size: [34, 34], at: [right - 224, -17] }),
    text('_points', '', { font: 24, align: 'left', at: [right - 202, -17] }),
    blueButton('_btGo$', '前往', { size: [136, 58], font: 24, at: [right - 84, 0] }),
    greenButton('_btGet$', '领取', { size: [136, 58], font: 24, at: [right - 84, 0] }),
    badge('_taken', '已领取', { at: [right - 84, 0], color: 0x8fa05a, font: 20 }),
  ]);
}

export function fillDayTask(cell: BaseClass, task: SevenDayTaskRow, done: number, state: ERewardState): void {
  const { exp, quality, requirement, rewards, taskContent, typeId } = task;
  setText(cell.$('_text'), markedOnPaper(taskContent));
  setProgress(cell.$('_bar'), Math.min(done, requirement), requirement);
  setText(cell.$('_points'), exp);
  cell.$('_btGet')!.active = state === ERewardState.canGet;
  cell.$('_btGo')!.active = state === ERewardState.unmet && activityWay(typeId) !== null;
  cell.$('_taken')!.active = state === ERewardState.alreadyGet;
  if (!rewards[0]) return;
  const reward = { ...rewardCell(rewards[0]), rarity: quality };
  gg.gameMgr.initRewadItem(reward, cell.$('_reward')!.need('rewardItemNew'));
}
