import { Label } from '#engine';
import { HOUR } from '#src/framework/data/TimeUtils';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { CustomToggle } from '#src/ui/widgets/CustomToggle';
import { MeleeRankActivityMgr } from '../rankedWeek/MeleeRankActivityMgr';
import { phaseOf } from './phases';

/** Tells the player that a phase of the newcomers' contest has begun. */
export class RisingStarStart extends PopupPanel {
  static override readonly className: string = 'RisingStarStart';
  static override readonly settings: readonly string[] = ['title'];
  protected override readonly panel = PanelConfigs.RisingStarStart;
  protected override readonly entrance = 'fade';
  protected override readonly exit = 'fade';

  title!: Label;

  protected override fill(): void {
    const contest = MeleeRankActivityMgr.INST;
    const { call, hours, index, name } = phaseOf(contest.loopPhase);
    setTitle(this.title, name);
    this.$('_light', CustomToggle)!.index = index;
    setText(this.$('_call'), call);
    this.$('_countDownLabel', Label)!.color = hours;
    setText(this.$('_countDownLabel'), Math.ceil((contest.resetTime - vq_common.servertime.now) / HOUR));
    contest.noteAnnounced();
  }

  _onBtConfirm(): void {
    this.closeWindow();
  }
}
