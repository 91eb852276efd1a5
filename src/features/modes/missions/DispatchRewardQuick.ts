import { Ecurrency } from '#src/enums/Ecurrency';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { succeeds } from '#src/network/requests/succeeds';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setText } from '#src/ui/kit/fill';
import { CustomList } from '#src/ui/widgets/CustomList';
import { DispatchMgr } from './DispatchMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    dispatchRewardQuick: undefined;
  }
}

const price = (): number => gg.gameMgr.getGlobalConfg(GlobalSetting.quickMissions)?.wayPoint ?? 0;

/** Offers the rewards of some hours of all missions at once, for stamina. */
export class DispatchRewardQuick extends PopupPanel<undefined> {
  static override readonly className: string = 'DispatchRewardQuick';
  protected override readonly panel = PanelConfigs.dispatchRewardQuick;

  showRewards: readonly ServerReward[] = [];

  override onLoad(): void {
    gg.eventManager.on('TransskyUpdate', this._renew, this);
    // On a bad line, the missions' record may come after the window.
    gg.eventManager.on('OnUpdateRedPot', this._draw, this);
  }

  /** A new day has other rewards, and counts them anew. */
  private async _renew(): Promise<void> {
    await DispatchMgr.Inst.gethomePageData();
    if (this.isValid) await this.fill();
  }

  protected override async fill(): Promise<void> {
    this._draw();
    const rewards = await DispatchMgr.Inst.getDispatchRewardQuickShow();
    if (!this.isValid) return;
    if (!rewards) {
      askLater(this.fill, this);
      return;
    }
    this.showRewards = rewards;
    setText(this.$('_none'), rewards.length > 0 ? '' : '先派出精灵去探险');
    this._draw();
  }

  private _draw(): void {
    this.$('_boxNode')!.active = this.showRewards.length > 0;
    setText(this.$('_lqCs'), `今日剩余次数：${DispatchMgr.Inst.getLeastQuickCs()}`);
    setText(this.$('_costStr'), `-${price()}`);
    fillRewards(this.$('_rewards', CustomList), this.showRewards);
  }

  /** Claims the quick reward. The button waits for the answer, so there is only one claim at a time. */
  async _onBtGetQuick(): Promise<void> {
    if (this.showRewards.length === 0) {
      gg.tzUtils.showToast('暂无奖励');
      return;
    }
    if (DispatchMgr.Inst.getLeastQuickCs() <= 0) {
      gg.tzUtils.showToast('请明日再来');
      return;
    }
    const cost = price();
    let canPay = false;
    ViewMgr.Inst.commonCheckTlCost(cost, undefined, undefined, () => (canPay = true));
    if (!canPay) return;
    if (!(await succeeds((done, fail) => DispatchMgr.Inst.getDispatchRewardQuick(done, fail)))) return;
    // The server has already charged the stamina; this only takes it off the player's record.
    gg.userMgr.changeCurrency(-cost, Ecurrency.TL, false, null, false);
    if (this.isValid) this._draw();
    else gg.eventManager.emit('TransskyUpdate');
  }
}
