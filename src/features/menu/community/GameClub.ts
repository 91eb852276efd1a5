import { type ClickEvent, clamp } from '#engine';
import { ERewardTypes } from '#src/enums/rewards';
import { rewardCell } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { serverTables } from '#src/tables/server/index';
import { ToggleManager } from '#src/ui/base/ToggleManager';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { initRewadItem } from '#src/ui/cells/rewardCells';
import { setProgress, setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { type Offer, PriceButton } from '#src/ui/widgets/PriceButton';
import { ClubPage, GameClubMgr, milestones, TaskCount, TotalLinkNum, welcomeGifts } from './GameClubMgr';
import { showGroupCodes } from './groupCodes';

/** The club's pages 1 to 4 belong to the tabs; those of the tasks follow. */
const TASK_SLOTS = 4;

const club = (): GameClubMgr => GameClubMgr.inst;
const props = (item: number, count: number) => [
  { rewardType: ERewardTypes.props, detailRewardType: item, rewardNum: count },
];

/** The game's page on WeChat: groups, and rewards for newcomers, days and tasks. */
export class GameClub extends ToggleManager {
  static override readonly className: string = 'GameClub';

  override show({ onShowed }: ShowRequest): void {
    onShowed();
    showGroupCodes(this);
    this.showIndex(ClubPage.welfare);
    vq_common.event.on('EVT_PLATFORM_ONSHOW', this, this._refresh);
    gg.eventManager.on('ServerIsBack', this._refresh, this);
    void this._refresh();
  }

  /** Called when the player opens this page or comes back from the club. */
  private async _refresh(): Promise<void> {
    this._draw();
    await club().getHomePageData();
    if (this.isValid) this._draw();
  }

  override showIndex(page: ClubPage): void {
    super.showIndex(page);
    club().openPage(page);
    this._drawTabs();
  }

  private _drawTabs(): void {
    for (const [page, { toggle }] of this.list.entries()) toggle.node.need('red').active = club().isRed(page);
    this.$('_enterRed')!.active = club().isRed(ClubPage.welfare);
  }

  private _draw(): void {
    this._drawTabs();
    this._drawNovice();
    this._drawDays();
    this._drawTasks();
  }

  private _drawNovice(): void {
    const { newReward, totalLikeNum } = club().gameClubData;
    const gifts = welcomeGifts().flatMap(({ item, count }) => props(item, count));
    fillRewards(this.$('_noviceList', CustomList), gifts);
    const likes = Math.min(totalLikeNum, TotalLinkNum);
    const color = likes === TotalLinkNum ? '#13C348' : '#cf4400';
    const goal = `<color=#6625de>点赞${TotalLinkNum}次</color><color=${color}>(${likes}/${TotalLinkNum})</color>`;
    setText(this.$('_noviceLabel'), `<b>首次加入游戏圈${goal}即可获得</b>`);
    this.$('_btNoviceGet', PriceButton)!.offer = newReward
      ? 'taken'
      : likes === TotalLinkNum
        ? 'claim'
        : { locked: '未获得' };
  }

  private _drawDays(): void {
    const { signInDay, signInReward } = club().gameClubData;
    setText(this.$('_dayLabel'), `当前累计天数：${signInDay}`);
    const days = milestones();
    this.$('_days', CustomList)!.setList(days, (cell, { count, day, item }, i) => {
      setText(cell!.$('_name'), `累计签到${day}天`);
      // The bar shows the progress towards the next milestone.
      const next = days[i + 1]?.day;
      cell!.$('_signProgressBar')!.active = next !== undefined;
      if (next !== undefined)
        setProgress(cell!.$('_signProgressBar'), clamp(signInDay - day, 0, next - day), next - day);
      const isReady = club().isCanSignIn(day);
      cell!.$('_reward', CustomList)!.setList(props(item, count), (_cell, reward, _i, node) => {
        // On a day that can be claimed, a tap on the picture claims it, too.
        void initRewadItem({ ...rewardCell(reward), count: `x${count}`, isClick: !isReady }, node);
      });
      const isTaken = signInReward.includes(String(day));
      cell!.$('_btSign#row', BoxSwitch)!.index = isReady ? 1 : 0;
      cell!.$('_mask')!.active = isTaken;
      const offer: Offer = isTaken ? 'taken' : isReady ? 'claim' : { locked: `${signInDay}/${day}` };
      cell!.$('_btSign', PriceButton)!.offer = offer;
    });
  }

  private _drawTasks(): void {
    const { taskRewardState } = club().gameClubData;
    this.$('_tasks', CustomList)!.setList(serverTables.allConfigData.gameCircleConfig, (cell, task, i) => {
      const { id, reward, taskContent } = task;
      const state = Number(taskRewardState[id] ?? 0);
      const target = TaskCount[i] ?? 1;
      setText(cell!.$('_name'), `<b>${taskContent}</b>`);
      setProgress(cell!.$('_bar'), Math.min(club().getTaskProgress(id), target), target);
      fillRewards(cell!.$('_reward', CustomList), reward.slice(0, 1));
      cell!.$('_btGo')!.active = state === 0;
      cell!.$('_btTask')!.active = state > 0;
      cell!.$('_btTask', PriceButton)!.offer = state === 1 ? 'claim' : 'taken';
    });
  }

  async _onBtNoviceGet({ target }: ClickEvent): Promise<void> {
    if (target.needComponent(PriceButton).offer === 'claim') await this._after(club().getNoviceReward());
  }
  async _onBtSign({ target }: ClickEvent): Promise<void> {
    const { day = 0 } = this.getJs(target)?.getData<{ day: number }>() ?? {};
    if (club().isCanSignIn(day)) await this._after(club().getSignInReward(day));
  }
  async _onBtTask({ target }: ClickEvent): Promise<void> {
    const { id = 0 } = this.getJs(target)?.getData<{ id: number }>() ?? {};
    if (target.needComponent(PriceButton).offer === 'claim') await this._after(club().getTaskReward(id));
  }
  _onBtGo({ target }: ClickEvent): void {
    const { id = 0 } = this.getJs(target)?.getData<{ id: number }>() ?? {};
    club().openGameClub(TASK_SLOTS + id);
  }

  private async _after(claimed: Promise<void>): Promise<void> {
    await claimed;
    if (this.isValid) this._draw();
  }

  _onBtOpenClub(): void {
    club().noteEntered();
    this._drawTabs();
    club().openGameClub(this.index + 1);
  }

  _onBtClose(): void {
    gg.panelRouter.hide({ panel: PanelConfigs.GameClub });
  }

  override hide(request: HideRequest): void {
    vq_common.event.offWithCaller(this);
    super.hide(request);
  }
}
