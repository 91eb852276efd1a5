import { Button } from '#engine';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { ERewardTypes } from '#src/enums/rewards';
import { changeRewardType, type ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PassState } from '#src/network/messages/passes';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { type PassStep, serverTables } from '#src/tables/server/index';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import type { PassSaleData } from './GatePassPay';
import type { Pass, StepReward } from './Pass';
import type { PassHome, PassMode } from './PassMode';
import { PassView } from './PassView';

const PASS_STATES = ['开通', '升级', '已购买'];

/** For reports: 2 and the plant, or 1 and the kind of item; then how many. */
function describeClaimed(reward: ServerReward): string {
  const { detailRewardType, rewardNum, rewardType } = reward;
  const isPlant = rewardType === ERewardTypes.card;
  const what = isPlant ? [2, detailRewardType] : [1, changeRewardType([reward])[0]?.type ?? -1];
  return `${[...what, rewardNum].join('_')},`;
}

/** The pass of a mode's season, in two grades. */
export abstract class GatePass extends PassView {
  static override readonly className: string = 'GatePass';

  protected abstract override readonly mode: PassMode;
  /** Nothing can be taken before the steps have come in. */
  private _hasArrived = false;

  override async show(request?: ShowRequest<undefined>): Promise<void> {
    await super.show(request);
    this.mode.report(ReportDef.ReportPvp201);
  }

  /** Also updates the season's number, since a season may end while the page is open. */
  protected override countTime(): void {
    super.countTime();
    setText(this.$('_season'), `第${this.mode.season}赛季`);
  }

  override async initDataPre(): Promise<void> {
    await super.initDataPre();
    gg.eventManager.emit('OnUpdateRedPot', { pvpGatePassRed: true });
  }

  protected override draw(pass: Pass): void {
    super.draw(pass);
    const { state, today } = pass.home;
    const most = serverTables.getGlobalConfg(GlobalSetting.passLevels)?.globalNum;
    if (most !== undefined) setText(this.$('_labGetProgress'), `每日可获得经验 ${today}/${most}`);
    setText(this.$('_btWatch'), PASS_STATES[state] ?? '');
    this.$('_btWatch', BoxSwitch)!.index = state === PassState.luxury ? 1 : 0;
    this.$('_btWatch', Button)!.interactable = state !== PassState.luxury;
    this.$('_btGet', Button)!.interactable = pass.ready.length > 0;
  }

  protected override arrived(): void {
    this._hasArrived = true;
  }

  override _onBtGet(): Promise<void> | void {
    if (this._hasArrived) return super._onBtGet();
  }

  protected override looked({ chosen, reward }: StepReward): void {
    const plant = reward.rewardType === ERewardTypes.card ? reward.detailRewardType : chosen;
    const { level } = this.pass!.home;
    if (plant) this.mode.report(ReportDef.ReportPvp203, level, this.leftTime, plant, plantRow(plant)?.quality ?? 0);
  }
  protected override chosen({ id }: PassStep, plantId: number): void {
    this.mode.report(ReportDef.ReportPvp204, this.pass!.home.level, this.leftTime, id, plantId);
  }
  protected override claimed(rewards: readonly ServerReward[]): void {
    this.mode.report(ReportDef.ReportPvp202, this.leftTime, `[${rewards.map(describeClaimed).join('')}]`);
  }

  // Purchases

  _onBtWatch(): void {
    const home = this.pass?.home;
    if (!home) return;
    const claimed = [home.free, home.paid].flatMap((track) => Object.entries(track.claimed));
    const steps = claimed.flatMap(([step, state]) => (Number(state) === 1 ? Number(step) : []));
    this.mode.report(ReportDef.ReportPvp205, home.level, Math.max(0, ...steps), this.leftTime);
    ViewMgr.Inst.showResViewWindow(this.mode.payPanel, null, this.saleOf(home));
  }
  protected saleOf(home: PassHome): PassSaleData {
    return { home, changed: () => void (this.isValid && this.initDataPre()) };
  }
}
