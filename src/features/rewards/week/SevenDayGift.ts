import { type ClickEvent, VirtualList } from '#engine';
import { EActivityTaskType } from '#src/enums/activityTasks';
import { ERewardState } from '#src/enums/states';
import { ActivityPage } from '#src/features/rewards/activities/ActivityPage';
import { type Bought, buy } from '#src/features/shop/buying/buy';
import { rewardCell } from '#src/framework/data/rewards';
import { slideIn } from '#src/framework/effects/listEntrance';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PlantRareType } from '#src/tables/rows/rarities';
import type { SevenDayBoxRow, SevenDayTaskRow } from '#src/tables/server/index';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { showLiving } from '#src/ui/cells/livingPlants';
import { fillList, setText } from '#src/ui/kit/fill';
import { rarityWords } from '#src/ui/popups/CommonChosePlantPopup/plantChoice';
import { CustomList } from '#src/ui/widgets/CustomList';
import { leaveCentre } from '../welfare/leaveCentre';
import { shareOf } from '../welfare/shareOf';
import { activityWay } from './activityWays';
import { drawDays, isTooEarly } from './dayTabs';
import { fillDayTask } from './dayTask';
import { ESevenDayGiftTaskType, SevenDayGiftMgr } from './SevenDayGiftMgr';

const { integral, normal } = ESevenDayGiftTaskType;
const { alreadyGet, canGet, unmet } = ERewardState;
const order = [canGet, unmet, alreadyGet];
const week = (): SevenDayGiftMgr => SevenDayGiftMgr.Inst;

const stateOf = (row: SevenDayTaskRow): ERewardState => week().getTaskState(normal, row);
const doneOf = ({ id }: SevenDayTaskRow): number => week().getTaskProg(normal, id);

export const BAR = 584;
/** Width of a task's row. */
export const TASK = 630;

/** A newcomer's week in the welfare centre: tasks for each day, and gifts for their points. */
export class SevenDayGift extends ActivityPage {
  static override readonly className: string = 'SevenDayGift';

  protected override readonly tellsMinutes = true;
  /** The day whose tasks are shown, from 1; 0 before any are. */
  private _day = 0;
  /** That day's tasks, in the order in which they are shown. */
  private _rows: readonly SevenDayTaskRow[] = [];

  override onLoad(): void {
    super.onLoad();
    gg.eventManager.on('OnUpdateRedPot', this._changed, this);
  }

  private _changed(news: RedPoints): void {
    if (!('sevenDayGift' in news) || !this._day) return;
    this._drawDays();
    this._drawTasks();
    this._drawPoints();
  }

  protected override get mgr(): SevenDayGiftMgr {
    return week();
  }

  protected override get end(): number {
    return week().activityTime.endTime;
  }

  /** At each visit the tasks come anew. */
  protected override ask(): Promise<(() => void) | null> {
    this.$('_tasks')!.active = false;
    return super.ask();
  }

  protected override draw(): void {
    const today = Math.min(7, week().activityTime.offDay);
    const red = Array.from({ length: today }, (_, i) => i + 1).find((day) => week().getRedPoint(normal, day));
    this._day = red ?? 1;
    this._drawDays();
    this._turnDay();
    this._drawPoints();
    const plant = this._finalPlant;
    const { name = '', quality = PlantRareType.ordinary } = plantRow(plant) ?? {};
    setText(this.$('_plantName'), name);
    setText(this.$('_rarity'), rarityWords[quality as PlantRareType] ?? '');
    for (const part of ['_btFinal', '_rarity']) this.$(part, BoxSwitch)!.index = quality - 1;
    showLiving({ cardId: plant }, this.$('_plant')!);
  }

  private _drawDays(): void {
    const { offDay } = week().activityTime;
    drawDays(this.$('_days')!, this._day, offDay, (day) => day <= offDay && week().getRedPoint(normal, day));
  }

  /** Shows the tasks of the chosen day, which slide in. */
  private _turnDay(): void {
    const list = this.$('_tasks', VirtualList)!;
    list.node.active = true;
    this._rows = week()
      .getSevenDayTaskConfig(this._day)
      .toSorted(
        (a, b) =>
          order.indexOf(stateOf(a)) - order.indexOf(stateOf(b)) ||
          doneOf(b) / b.requirement - doneOf(a) / a.requirement ||
          a.id - b.id,
      );
    this._drawTasks();
    list.scrollToRow(0);
    slideIn(list.scroll.content, () => ({ x: -TASK / 2, y: 0 }), 0.3);
  }

  /** Draws the tasks in the places that they have already. */
  private _drawTasks(): void {
    fillList(this.$('_tasks', VirtualList), this._rows, (cell, row) =>
      fillDayTask(cell, row, doneOf(row), stateOf(row)),
    );
  }

  private _drawPoints(): void {
    const { boxes } = week();
    const points = week().getActivityExp();
    setText(this.$('_total'), points);
    const needs = boxes.map(({ requireExp }) => requireExp);
    this.$('_pointsBar')!.width = BAR * shareOf(points, needs);
    this.$('_gifts', CustomList)!.setList(boxes.slice(0, -1), (cell, box) => {
      const state = week().getTaskState(integral, box);
      const [reward] = box.rewards;
      if (reward) gg.gameMgr.initRewadItem(rewardCell(reward), cell!.$('_reward')!.need('rewardItemNew'));
      setText(cell!.$('_need'), box.requireExp);
      cell!.$('_got')!.active = state === alreadyGet;
      cell!.$('_btGift')!.active = state === canGet;
    });
    const last = boxes.at(-1);
    const state = last ? week().getTaskState(integral, last) : unmet;
    setText(this.$('_final'), last?.requireExp ?? '');
    this.$('_finalGot')!.active = state === alreadyGet;
    this.$('_btFinal')!.need('red').active = state === canGet;
  }

  private get _finalPlant(): number {
    return week().boxes.at(-1)?.rewards[0]?.detailRewardType ?? 0;
  }

  _onBtDay(_event: ClickEvent, text: string): void {
    const day = Number(text);
    if (day === this._day || isTooEarly(day, week().activityTime.offDay)) return;
    this._day = day;
    this._drawDays();
    this._turnDay();
  }

  _onBtGet({ target }: ClickEvent): Promise<void> | void {
    const row = this.getJs(target)?.getData<SevenDayTaskRow>();
    if (!row) return;
    if (row.day > week().activityTime.offDay) gg.tzUtils.showToast('请明天再来领取奖励！');
    else return this._take('七日活动任务奖励', () => week().getSevenDayReward(row.id));
  }

  _onBtGift({ target }: ClickEvent): Promise<void> | void {
    const box = this.getJs(target)?.getData<SevenDayBoxRow>();
    if (box) return this._takeBox(box);
  }

  _onBtFinal(): Promise<void> | void {
    const box = week().boxes.at(-1);
    if (!box) return;
    if (week().getTaskState(integral, box) === canGet) return this._takeBox(box);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonPlantInfo, null, { cardId: this._finalPlant });
  }

  private _takeBox({ id }: SevenDayBoxRow): Promise<void> {
    return this._take('七日好礼积分奖励', () => week().getSevenDayIntegralReward(id));
  }

  /** Loads the week again afterwards: the gold of a reward counts for a task, too. */
  private _take(source: string, take: () => Promise<Bought | null>): Promise<void> {
    return buy({ price: 'free', take, source, redraw: () => void week().load() }, this);
  }

  _onBtGo({ target }: ClickEvent): void {
    const row = this.getJs(target)?.getData<SevenDayTaskRow>();
    // The centre waits below the passes: the player only looks at them.
    if (row) activityWay(row.typeId)?.(row.typeId === EActivityTaskType.meleeLookUpgrade ? null : leaveCentre);
  }
}
