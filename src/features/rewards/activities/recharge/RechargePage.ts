import { VirtualList } from '#engine';
import { enterList } from '#src/framework/effects/listEntrance';
import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import { ActivityPage } from '../ActivityPage';
import { RechargeActivityMgr } from './RechargeActivityMgr';

/** A tab of the recharge activity, in whichever panel. It is drawn again with every news of the activity. */
export abstract class RechargePage extends ActivityPage {
  static override readonly className: string = 'RechargePage';

  override onLoad(): void {
    super.onLoad();
    gg.eventManager.on('OnUpdateRedPot', this._hear, this);
  }

  protected get mgr(): RechargeActivityMgr {
    return RechargeActivityMgr.Inst;
  }

  protected override get end(): number {
    return this.mgr.getRechageEndTime();
  }

  protected override load(): Promise<boolean> {
    return this.mgr.loadAll();
  }

  /** At each visit the rows of all lists slide in. */
  protected override async ask(): Promise<(() => void) | null> {
    const draw = await super.ask();
    if (!draw) return null;
    return () => {
      draw();
      for (const list of this.node.getComponentsInChildren(VirtualList)) enterList(list);
    };
  }

  private _hear(news: RedPoints): void {
    if (news.rechargeActivity && this.$('_known')!.active) this.draw();
  }
}
