import type { ActivityLimitId } from '#src/enums/limitActivities';
import { isAdventure, ProStuck } from '#src/enums/run';
import { LimitHub } from '#src/features/rewards/activities/LimitHub';
import { limitPages } from '#src/features/rewards/activities/limitPages';
import { SevenDayGiftMgr } from '#src/features/rewards/week/SevenDayGiftMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import type { HubPage } from '#src/ui/base/PageHub';
import { EWelfareCenterActivity } from '#src/ui/popups/ways/menus';
import { WelfareCenterMgr } from './WelfareCenterMgr';

export interface WelfareData {
  /** The page to begin with. */
  type?: EWelfareCenterActivity;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    welfareCenter: WelfareData | undefined;
  }
}

const icon = (name: string): string => `bundle17/textures/welfareCenter/load/${name}`;

const pays = (): boolean => vq_common.config.getUms_PayOpen();

/** When it is opened from an adventure's preparation, only the rewards for victories are shown. */
const isInRun = (): boolean => isAdventure(gg.gameMgr.getGameMode());

/** The welfare centre: a page for each kind of gift. */
export class WelfareCenter extends LimitHub<EWelfareCenterActivity, WelfareData | undefined> {
  static override readonly className: string = 'WelfareCenter';

  protected override readonly panel = PanelConfigs.welfareCenter;
  protected override readonly pages: readonly HubPage<EWelfareCenterActivity | ActivityLimitId>[] = [
    {
      id: EWelfareCenterActivity.tenWin,
      panel: PanelConfigs.TenWin,
      caption: '十胜奖励',
      icon: 'resComm/textures/currency/cup',
      when: () => isInRun() || (pays() && WelfareCenterMgr.Inst.getWinRewardExist()),
      red: () => WelfareCenterMgr.Inst.getTenwinRedPoint(),
    },
    {
      id: EWelfareCenterActivity.sign,
      when: () => !isInRun(),
      panel: PanelConfigs.sevenView,
      caption: '签到',
      icon: icon('sign'),
      red: () => WelfareCenterMgr.Inst.isHaveSignReward(),
    },
    {
      id: EWelfareCenterActivity.sevenDayGift,
      when: () => !isInRun() && pays() && SevenDayGiftMgr.Inst.openActivity(),
      panel: PanelConfigs.sevenDayGift,
      caption: '七日任务',
      icon: icon('qiri'),
      red: () => SevenDayGiftMgr.Inst.getAllRedPoint(),
    },
    {
      id: EWelfareCenterActivity.levelPackage,
      panel: PanelConfigs.levelPackage,
      caption: '等级礼包',
      icon: 'resComm/textures/pack/Level_Pack',
      when: () => !isInRun() && pays() && gg.gameMgr.checkProUnlock(ProStuck.Level_Pack).unLock,
      red: () => gg.gameMgr.isCanLevelReward,
    },
    ...limitPages.map((page) => ({ ...page, isLimited: true, when: () => !isInRun() && (page.when?.() ?? true) })),
  ];

  /** Without a wished page, the first one opens on which something waits for the player. */
  protected override fill(data: WelfareData | undefined): void {
    const isTaught = gg.panelRouter.isShow({ panel: PanelConfigs.GuideNew });
    const listed = this.pages.filter(({ when }) => when?.() ?? true);
    const wish = data?.type ?? (isTaught ? undefined : listed.find(({ red }) => red?.())?.id);
    // The window turns to a later page as the player would.
    if (listed.findIndex(({ id }) => id === wish) > 0) this._onBtSound();
    void this.openPages(wish);
    // The newcomer's week has a record of its own.
    void this.renewTabs(SevenDayGiftMgr.Inst.look(), wish);
  }
}
