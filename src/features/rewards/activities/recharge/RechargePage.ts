import { VirtualList } from '#engine';
import { enterList } from '#src/framework/effects/listEntrance';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ActivityPage } from '../ActivityPage';
import { RechargeActivityMgr } from './RechargeActivityMgr';

/** A tab of the recharge activity, in whichever panel. It is drawn again with every news of the activity. */
export abstract class RechargePage extends ActivityPage {
  static override readonly className: string = 'RechargePage';

  /** Whether the rows of all lists slide in at each visit. */
  protected readonly slidesIn: boolean = true;

  override onLoad(): void {
    super.onLoad();
    gg.eventManager.on('OnUpdateRedPot', this._hear, this);
  }

  protected override get mgr(): RechargeActivityMgr {
    return RechargeActivityMgr.Inst;
  }

  /** Whether the page stands in the panel around runes. */
  protected get isAboutRunes(): boolean {
    return gg.panelRouter.isShow({ panel: PanelConfigs.RuneActivity });
  }

  protected override async ask(): Promise<(() => void) | null> {
    const draw = await super.ask();
    if (!draw || !this.slidesIn) return draw;
    return () => {
      draw();
      for (const list of this.node.getComponentsInChildren(VirtualList)) enterList(list);
    };
  }

  private _hear(news: RedPoints): void {
    if (news.rechargeActivity && this.$('_known')!.active) this.draw();
  }
}
