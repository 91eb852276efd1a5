import { type ClickEvent, VirtualList } from '#engine';
import { TEAMTYPE } from '#src/enums/team';
import { buy } from '#src/features/shop/buying/buy';
import { formartReward, rewardCell } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { markedOnPaper } from '#src/framework/text/markers';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillList, setText } from '#src/ui/kit/fill';
import { allLessons, type Lesson } from './lessons';

/** Number of list rows that announce further lessons. */
const PLACEHOLDERS = 2;

const canTake = ({ ID }: Lesson): boolean => gg.userMgr.getTeachLvIsSuccess(ID) && !gg.userMgr.getTeachLvIsReward(ID);

/** Short lessons in the tricks of the fruits. */
export class TeachMain extends PopupPanel {
  static override readonly className: string = 'TeachMain';
  protected override readonly panel = PanelConfigs.TeachMain;

  protected override fill(): void {
    gg.eventManager.on('OnUpdateRedPot', this._draw, this);
    this._draw();
    ViewMgr.Inst.showNextGUide();
    const passed = allLessons().find(canTake);
    // The first reward is claimed without a tap.
    if (passed && gg.userMgr.teachSuccessNum() === 1) void this._take(passed);
  }

  private _draw(): void {
    const rows: (Lesson | null)[] = [...allLessons(), ...Array<null>(PLACEHOLDERS).fill(null)];
    fillList(this.$('_lessons', VirtualList), rows, (cell, lesson) => {
      for (const name of ['_reward', '_done', '_btStudy']) cell.$(name)!.active = lesson !== null;
      cell.$('_unknown')!.active = lesson === null;
      const teacher = lesson ? `resPreLoad/icon_tj_new/tj_${lesson.teacher}` : 'resComm/textures/symbol/lock';
      loadIconSprite(cell.$('_btStudy#picture')!, teacher);
      cell.$('_red')!.active = !!lesson && canTake(lesson);
      setText(cell.$('_title'), lesson ? `第${lesson.level + 1}课` : '敬请期待');
      setText(cell.$('_goal'), lesson ? markedOnPaper(lesson.Description) : '');
      if (!lesson) return;
      const [reward] = formartReward(lesson.Reward);
      const isTaken = gg.userMgr.getTeachLvIsReward(lesson.ID);
      cell.$('_done')!.active = isTaken;
      cell.$('_reward')!.active = !isTaken;
      if (!isTaken) gg.gameMgr.initRewadItem(rewardCell(reward!), cell.$('_reward')!.child('rewardItemNew'));
      setText(cell.$('_btStudy'), canTake(lesson) ? '领取' : isTaken ? '再学一次' : '开始学习');
    });
  }

  _onBtStudy({ target }: ClickEvent): void {
    const lesson = this.getJs(target)?.getData<Lesson>();
    if (!lesson) gg.tzUtils.showToast('敬请期待');
    else if (canTake(lesson)) void this._take(lesson);
    else this._study(lesson);
  }

  private _take({ ID: id }: Lesson): Promise<void> {
    return buy({
      price: 'free',
      take: () => claim('noviceLevel/getNoviceLevelRewardV1', { id }),
      source: '新手教学',
      bought: ({ noviceLevelRewardStateMap }) => {
        gg.userMgr.setRewardTeachData(noviceLevelRewardStateMap);
        gg.eventManager.emit('OnUpdateRedPot', { teachLv: true });
      },
    });
  }

  private _study({ ID, level }: Lesson): void {
    const { gameMgr, userMgr } = gg;
    if (!userMgr.getTeachLvIsSuccess(ID)) vq_common.mpsdk.tdReport('teaching_start', { teaching_id: ID });
    userMgr.addTeachLvChanllengeNum(ID);
    gameMgr.setTeachLv(level);
    ViewMgr.Inst.toTeachGame(() => this._close());
  }

  /** Opens the training ground. */
  _onBtTest(): void {
    ViewMgr.Inst.toTestGame(TEAMTYPE.ALL, 0, () => this._close());
  }

  private _close(): void {
    ViewMgr.Inst.showNextGUide();
    gg.panelRouter.hide({ panel: this.panel });
  }
}
