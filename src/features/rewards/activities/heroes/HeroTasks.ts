import { type ClickEvent, VirtualList } from '#engine';
import { ERewardState } from '#src/enums/states';
import { buy } from '#src/features/shop/buying/buy';
import { gg } from '#src/framework/gg';
import type { HeroTaskRow } from '#src/network/messages/requests/activityOfUpStar';
import { plantRow } from '#src/player/plants/plantRows';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillList } from '#src/ui/kit/fill';
import { fillStep } from '../step';
import { PlantAscendHelpMgr } from './PlantAscendHelpMgr';

const { alreadyGet, canGet, unmet } = ERewardState;
const tasks = (): PlantAscendHelpMgr => PlantAscendHelpMgr.Inst;
const order = [canGet, unmet, alreadyGet];

/** What is to be done with the chosen plant. */
export class HeroTasks extends BaseClass {
  static override readonly className: string = 'HeroTasks';

  draw(): void {
    const name = plantRow(tasks().getActivityChoosePlant())?.name ?? '自选精灵';
    const steps = tasks()
      .getDwActivityTaskConfig()
      .map((row) => ({ row, done: tasks().getDwActivityProg(row.type), state: tasks().getHeroTaskRewardState(row) }))
      .toSorted(
        (a, b) =>
          order.indexOf(a.state) - order.indexOf(b.state) || b.done / b.row.condition - a.done / a.row.condition,
      );
    fillList(this.$('_list', VirtualList), steps, (cell, { row, done, state }) => {
      cell.saveData(row);
      const text = row.intro.replace('m', String(row.condition)).replace('n', name);
      fillStep(cell, { text, done, of: row.condition, rewards: row.rewardInfoBeanList, state });
    });
  }

  _onBtGet({ target }: ClickEvent): Promise<void> | void {
    const row = this.getJs(target)?.getData<HeroTaskRow>();
    if (!row) return;
    const state = tasks().getHeroTaskRewardState(row);
    if (state !== canGet) gg.tzUtils.showToast(state === unmet ? '任务未完成' : '奖励已领取');
    else
      return buy(
        {
          price: 'free',
          take: () => tasks().getHeroesRoadTaskReward(row),
          source: '精灵升星任务',
          redraw: () => this.draw(),
        },
        this,
      );
  }
}
