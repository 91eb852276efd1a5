import { type ClickEvent, VirtualList } from '#engine';
import { ERewardState } from '#src/enums/states';
import { PlantCategories, PlantCategoriesName } from '#src/enums/team';
import { buy } from '#src/features/shop/buying/buy';
import { gg } from '#src/framework/gg';
import type { HeroTaskRow } from '#src/network/messages/requests/activityOfUpStar';
import { plantRow } from '#src/player/plants/plantRows';
import type { PlantRareType } from '#src/tables/rows/rarities';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillList } from '#src/ui/kit/fill';
import { rarityWords } from '#src/ui/popups/CommonChosePlantPopup/plantChoice';
import { fillStep } from '../step';
import { PlantAscendHelpMgr } from './PlantAscendHelpMgr';

const { alreadyGet, canGet, unmet } = ERewardState;
const tasks = (): PlantAscendHelpMgr => PlantAscendHelpMgr.Inst;
const order = [canGet, unmet, alreadyGet];

/** Groups of tasks that ask for other plants, too. */
const detailed: readonly number[] = [7, 8, 9];
const A_PLANT = 1;
const A_SCHOOL = 2;

const schoolWord = (school: PlantCategories): string =>
  school === PlantCategories.Other ? '无派系' : (PlantCategoriesName[school] ?? '');

export function introOf(row: HeroTaskRow, plantName: string): string {
  const { condition, conditionM = 0, conditionMType, conditionN = 0, conditionX = 0, groupId } = row;
  const intro = row.intro.replace('m', String(condition));
  if (!detailed.includes(groupId)) return intro.replace('n', plantName);
  const plant = conditionMType === A_PLANT ? plantRow(conditionM)?.name : undefined;
  const who = conditionMType === A_SCHOOL ? schoolWord(conditionM) : (plant ?? '');
  return intro
    .replace('y', String(condition))
    .replace('x', rarityWords[conditionX as PlantRareType] ?? '')
    .replace('a', who)
    .replace('b', String(conditionN))
    .replace('n', plantName);
}

interface Progress {
  row: HeroTaskRow;
  done: number;
}

/** Puts the task first that is nearer to its end; where as much is done, the groups decide. */
const byProgress = (a: Progress, b: Progress): number =>
  a.done === b.done ? a.row.groupId - b.row.groupId : b.done / b.row.condition - a.done / a.row.condition;

/** Lists the tasks for the chosen plant. */
export class HeroTasks extends BaseClass {
  static override readonly className: string = 'HeroTasks';

  draw(): void {
    const name = plantRow(tasks().getActivityChoosePlant())?.name ?? '自选精灵';
    const steps = tasks()
      .getDwActivityTaskConfig()
      .map((row) => ({ row, done: tasks().getDwActivityProg(row.type), state: tasks().getHeroTaskRewardState(row) }))
      .toSorted((a, b) => order.indexOf(a.state) - order.indexOf(b.state) || byProgress(a, b));
    fillList(this.$('_list', VirtualList), steps, (cell, { row, done, state }) => {
      cell.saveData(row);
      fillStep(cell, {
        text: introOf(row, name),
        done,
        of: row.condition,
        rewards: row.rewardInfoBeanList,
        state,
      });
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
