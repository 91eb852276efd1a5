import type { Label } from '#engine';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type HubPage, PageHub } from '#src/ui/base/PageHub';
import { setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { CustomToggle } from '#src/ui/widgets/CustomToggle';
import { MeleeRankActivityMgr } from '../rankedWeek/MeleeRankActivityMgr';
import { phaseOf } from './phases';

export enum ERisingStarType {
  Reward = 0,
  Rank = 1,
  Pass = 2,
  Gift = 3,
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    RisingStarActivity: { showPage?: ERisingStarType } | undefined;
  }
}

type Data = (typeof PanelConfigs.RisingStarActivity)['takes'];
const contest = (): MeleeRankActivityMgr => MeleeRankActivityMgr.INST;

/** The newcomers' contest: what its places bring, who holds them, and the packs of the week. */
export class RisingStarActivity extends PageHub<ERisingStarType, Data> {
  static override readonly className: string = 'RisingStarActivity';
  static override readonly settings: readonly string[] = ['title'];
  protected override readonly panel = PanelConfigs.RisingStarActivity;

  protected override readonly pages: readonly HubPage<ERisingStarType>[] = [
    {
      id: ERisingStarType.Reward,
      panel: PanelConfigs.RisingStarReward,
      caption: '奖励',
      icon: 'resComm/textures/scene/present',
    },
    {
      id: ERisingStarType.Rank,
      panel: PanelConfigs.RisingStarRank,
      caption: '排行',
      icon: 'resComm/textures/symbol/medal1',
    },
    {
      id: ERisingStarType.Pass,
      panel: PanelConfigs.MeleeGatePass,
      caption: '宝典',
      icon: 'bundle25/textures/meleeRankActivity/book',
      red: () => gg.userMgr.getServerData().meleeBookRewardsNotReceived,
    },
    {
      id: ERisingStarType.Gift,
      panel: PanelConfigs.MeleeWeekGifts,
      caption: '礼包',
      icon: 'bundle25/textures/meleeRankActivity/lb',
      red: () => contest().meleeRankIsRed(),
    },
  ];

  title!: Label;
  /** The phase that the page shows. */
  private _phase = 0;

  protected override fill(data: Data): void {
    this._phase = contest().loopPhase;
    const { index, name } = phaseOf(this._phase);
    setTitle(this.title, name);
    this.$('_light', CustomToggle)!.index = index;
    this._countTime();
    this.schedule(this._countTime, 1);
    void this.openTabs(data?.showPage);
  }

  private _countTime(): void {
    const { loopPhase, resetTime } = contest();
    const left = resetTime - vq_common.servertime.now;
    // On a device that has slept, the lobby may hear of the next phase before this one's end is noticed here.
    if (left >= 0 && loopPhase === this._phase)
      setText(this.$('_timeLabel'), `${phaseOf(loopPhase).name}倒计时：${TimeUtils.getDHM(left)}`);
    else if (!this.isClosing) {
      gg.tzUtils.showToast('活动已结束');
      this.closeWindow();
      void contest().getRisingStarStatus();
    }
  }

  protected override leave(): void {
    // The book's page has music of its own.
    gg.audioMgr?.playBgm('main/BJBGMMAIN');
    super.leave();
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.RisingStar });
  }
}
