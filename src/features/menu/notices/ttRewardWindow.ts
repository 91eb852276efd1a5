import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { claim } from '#src/network/requests/claim';
import type { LaunchOptions } from '#src/platform/adapters/requests';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';

const SIDEBAR = 'sidebar';

/** The reward for players who come to the game from the sidebar of a ByteDance app. */
export class ttRewardWindow extends PopupPanel {
  static override readonly className: string = 'ttRewardWindow';
  protected override readonly panel = PanelConfigs.ttRewardWindow;

  protected override fill(): void {
    vq_common.event.on('EVT_PLATFORM_ONSHOW', this, this._cameBack);
    this._cameBack();
  }

  private _cameBack(shown?: readonly unknown[]): void {
    const { launch_from, location } = (shown?.[0] ?? {}) as LaunchOptions;
    const isFromSidebar = launch_from === 'homepage' && location === 'sidebar_card';
    this.$('_btGet')!.active = isFromSidebar;
    this.$('_btJump')!.active = !isFromSidebar;
  }

  async _onBtJump(): Promise<void> {
    const isThere = await vq_common.platform.checkScene(SIDEBAR).catch(() => null);
    if (isThere) vq_common.platform.navigateToScene(SIDEBAR);
    else if (isThere === null) gg.tzUtils.showToast('跳转失败');
  }

  async _onBtGet(): Promise<void> {
    const reply = await claim('item/rewardDiamondsByActivityV1', {});
    if (!reply) return;
    gg.userMgr.addTTRewardTime();
    const items = reply.rewards;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonGotTips, () => this.isValid && this.closeWindow(), {
      isObj: true,
      items,
      source: '头条侧边跳转',
    });
  }
}
