import type { Label } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { clipText } from '#src/framework/text/numbers';
import type { PhaseResult } from '#src/network/messages/requests/areaRank';
import { vq_common } from '#src/platform/vq_common';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { CustomList } from '#src/ui/widgets/CustomList';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { CustomToggle } from '#src/ui/widgets/CustomToggle';
import { MeleeRankActivityMgr } from '../rankedWeek/MeleeRankActivityMgr';
import { phaseOf } from './phases';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    RisingStarEnd: PhaseResult;
  }
}

const NAME_WIDTH = 12;
const MEDALS = 3;

/** How the player has done in a phase of the newcomers' contest, and what that brings. */
export class RisingStarEnd extends PopupPanel<PhaseResult> {
  static override readonly className: string = 'RisingStarEnd';
  static override readonly settings: readonly string[] = ['title'];
  protected override readonly panel = PanelConfigs.RisingStarEnd;
  protected override readonly entrance = 'fade';
  protected override readonly exit = 'fade';

  title!: Label;
  private _phase = 0;

  protected override fill({ loopPhase, ranking, reward, score }: PhaseResult): void {
    this._phase = loopPhase;
    const { index, name } = phaseOf(loopPhase);
    setTitle(this.title, `${name}结束`);
    this.$('_light', CustomToggle)!.index = index;
    for (const part of this.$('_flag')!.children) part.needComponent(BoxSwitch).index = Math.min(ranking - 1, MEDALS);
    const medal = this.$('_rankIcon', CustomSprite)!;
    medal.node.active = ranking <= MEDALS;
    if (ranking <= MEDALS) medal.index = ranking - 1;
    this.$('_rankLabel')!.x = medal.node.active ? 36 : 0;
    setText(this.$('_rankLabel'), medal.node.active ? ranking : `第${ranking}名`);
    const { avatarUrl = '', nickName = '' } = vq_common.mpsdk.userinfo ?? {};
    this.$('_headIcon', HeadIcon)!.setData(avatarUrl, gg.userMgr.getServerData().userWearHeadBoxId);
    setText(this.$('_nameLabel'), clipText(nickName, NAME_WIDTH) || '匿名玩家');
    setText(this.$('_rewardLabel'), score);
    fillRewards(this.$('_rewardList', CustomList), reward);
  }

  _onBtConfirm(): void {
    if (this.isClosing) return;
    this.closeWindow();
    void MeleeRankActivityMgr.INST.getRisingStarReward(this._phase);
  }
}
