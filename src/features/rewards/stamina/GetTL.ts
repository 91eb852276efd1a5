import { Ecurrency } from '#src/enums/Ecurrency';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { watchVideo } from '#src/features/shop/buying/watchVideo';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';
import type { StaminaWay } from '#src/player/record/ServerRecord';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setProgress, setText } from '#src/ui/kit/fill';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    getTL: undefined;
  }
}

/** Offers stamina for a video or for diamonds. */
export class GetTL extends PopupPanel<undefined> {
  static override readonly className: string = 'GetTL';

  protected override readonly panel = PanelConfigs.getTL;
  private _isBuying = false;

  override onEnable(): void {
    gg.eventManager.on('OnUserTLChange', this._showStamina, this);
    gg.eventManager.on('updateTlTime', (left) => setText(this.$('_next'), left && `${left}后恢复1点`), this);
  }

  override onDisable(): void {
    gg.eventManager.offTarget(this);
  }

  protected override fill(): void {
    report(ReportDef.P20701);
    gg.eventManager.emit('hideWXRankBtn');
    gg.eventManager.on('TransskyUpdate', this._showOffers, this);
    // Stamina may still come that was bought before this window was opened.
    gg.eventManager.on('OnUserTLChange', this._showOffers, this);
    this._showOffers();
    this._showStamina();
    gg.userMgr.updateTlTime();
  }

  private _showOffers(): void {
    const stamina = gg.userMgr.getTLServerData();
    const offer = (name: string, points: number, way: StaminaWay, most: number): void => {
      const block = this.$(name)!;
      setText(block.need('tlNum'), `${points}点`);
      setText(block.need('time'), `${gg.userMgr.staminaBought(way)}/${most}次`);
    };
    offer('_videoTip', stamina.physicalStrengthAdRecoveryNum, 'video', stamina.physicalStrengthAdBuyDailyMaxNum);
    offer(
      '_diamandNode',
      stamina.physicalStrengthDiamondsRecoveryNum,
      'diamonds',
      stamina.physicalStrengthDiamondsBuyDailyMaxNum,
    );
    setText(this.$('_btDiamonGet'), `${stamina.physicalStrengthDiamondsBuySpendNum}钻石购买`);
  }

  override hide(request: HideRequest): void {
    super.hide(request);
    gg.eventManager.emit('showWXRankBtn');
  }

  private _showStamina(): void {
    setProgress(this.$('_stamina'), gg.userMgr.TL, gg.userMgr.getTLServerData().maxPhysicalStrength);
    if (isFull()) setText(this.$('_next'), '');
  }

  async _onBtVideoGet(): Promise<void> {
    if (this.isClosing || this._isBuying) return;
    if (isFull()) {
      report(ReportDef.P20704);
      gg.tzUtils.showToast('体力已满');
      return;
    }
    report(ReportDef.P20703);
    if (gg.userMgr.staminaBought('video') >= gg.userMgr.getTLServerData().physicalStrengthAdBuyDailyMaxNum) {
      gg.tzUtils.showToast('今日次数已用完');
      return;
    }
    report(ReportDef.P20702);
    this._isBuying = true;
    await watchVideo(eVideoPoint.GetTL, () => {
      void buyWithVideo();
      this.closeWhenDone();
    });
    this._isBuying = false;
  }

  async _onBtDiamonGet(): Promise<void> {
    if (this.isClosing || this._isBuying) return;
    report(ReportDef.P20705);
    const { physicalStrengthDiamondsBuySpendNum: price } = gg.userMgr.getTLServerData();
    const obstacle = gg.userMgr.getServerData().diamonds < price ? '钻石不足' : isFull() ? '体力已满' : '';
    if (obstacle) {
      gg.tzUtils.showToast(obstacle);
      report(ReportDef.P20707);
      return;
    }
    this._isBuying = true;
    await buyWithDiamonds(price);
    this.closeWhenDone();
  }
}

async function buyWithVideo(): Promise<void> {
  const reply = await claim('physicalStrength/adBuyPhysicalStrengthV1', {});
  if (!reply) return;
  if (isOfToday(reply)) gg.userMgr.addVideoGetTlTime();
  credit(gg.userMgr.getTLServerData().physicalStrengthAdRecoveryNum, '看视频获得体力');
}

async function buyWithDiamonds(price: number): Promise<void> {
  const reply = await claim('physicalStrength/diamondsBuyPhysicalStrengthV1', {});
  if (reply) {
    if (isOfToday(reply)) gg.userMgr.addDiamondGetTlTime();
    // The server has already taken the diamonds; this updates the game's own count.
    gg.userMgr.changeCurrency(-price, Ecurrency.Jewel, false, null, false, '购买体力');
    credit(gg.userMgr.getTLServerData().physicalStrengthDiamondsRecoveryNum, '购买体力');
  }
  report(reply ? ReportDef.P20706 : ReportDef.P20707);
}

/**
 * Adds what was bought. The reply tells how much stamina there was, and since when it recovered; when it comes late, some
 * has been spent or has come back meanwhile.
 */
function credit(points: number, reason: string): void {
  gg.userMgr.changeCurrency(points, Ecurrency.TL, true, null, false, reason);
}

const isFull = (): boolean => gg.userMgr.TL >= gg.userMgr.getTLServerData().maxPhysicalStrength;

function report(id: number): void {
  const stamina = gg.userMgr.getTLServerData();
  const byVideo = stamina.physicalStrengthAdRecoveryNum * gg.userMgr.staminaBought('video');
  const forDiamonds = stamina.physicalStrengthDiamondsRecoveryNum * gg.userMgr.staminaBought('diamonds');
  vq_common.mpsdk.reportEvent(id, String(gg.userMgr.TL), `${byVideo}_${forDiamonds}`);
}
