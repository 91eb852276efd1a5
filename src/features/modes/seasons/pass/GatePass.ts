import { Button } from '#engine';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PassState } from '#src/network/messages/passes';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { timeUntil } from '../timeUntil';
import type { PassSaleData } from './GatePassPay';
import { giftOf } from './giftOf';
import { levelPacks } from './levelPacks';
import { Pass } from './Pass';
import type { PassHome, PassMode } from './PassMode';
import { PassReports } from './PassReports';
import { PassView } from './PassView';

const PASS_STATES = ['开通', '升级', '已购买'];

/** The pass of a mode's season. A window sells its two grades. */
export abstract class GatePass extends PassView {
  static override readonly className: string = 'GatePass';

  protected abstract override readonly mode: PassMode;

  protected override get gift(): ServerReward | null {
    return giftOf(this.mode.goods.luxury);
  }
  protected override get reports(): PassReports {
    return new PassReports(this.mode);
  }

  override async show(request?: ShowRequest<undefined>): Promise<void> {
    await super.show(request);
    this.reports.opened();
  }

  /** Also updates the season's number, since a season may end while the page is open. */
  protected override countTime(): void {
    setText(this.$('_labLeftTime'), `距离赛季结束还有：${timeUntil(Number(this.mode.table.seasonEndTime))}`);
    setText(this.$('_season'), `第${this.mode.season}赛季`);
  }

  override async initDataPre(): Promise<void> {
    await super.initDataPre();
    gg.eventManager.emit('OnUpdateRedPot', { pvpGatePassRed: true });
  }

  protected override draw(pass: Pass): void {
    super.draw(pass);
    const { level, state, today } = pass.home;
    if (this.mode.endsAtLastStep) setText(this.$('_labLevel'), Math.min(level, pass.steps.at(-1)?.level ?? level));
    const most = serverTables.getGlobalConfg(GlobalSetting.passLevels)?.globalNum;
    if (most !== undefined) setText(this.$('_labGetProgress'), `每日可获得经验 ${today}/${most}`);
    setText(this.$('_btWatch'), PASS_STATES[state] ?? '');
    this.$('_btWatch', BoxSwitch)!.index = state === PassState.luxury ? 1 : 0;
    this.$('_btWatch', Button)!.interactable = state !== PassState.luxury;
    this.$('_btGet', Button)!.interactable = pass.ready.length > 0;
    if (this.mode.sellsLevels) this.$('_btAddLevel')!.active = levelPacks(pass.levelsLeft).length > 0;
  }

  /** Nothing can be taken before the steps have come in. */
  override _onBtGet(): Promise<void> | void {
    if (this.hasArrived) return super._onBtGet();
  }

  // Purchases

  _onBtWatch(): void {
    const home = this.pass?.home;
    if (!home) return;
    this.reports.asked(home);
    ViewMgr.Inst.showResViewWindow(this.mode.payPanel, null, this._saleOf(home));
  }
  private _saleOf(home: PassHome): PassSaleData {
    return { home, changed: () => void (this.isValid && this.initDataPre()) };
  }

  _onBtAddLevel(): void {
    const { pass } = this;
    if (!pass) return;
    const ask = async (): Promise<Pass | null> => {
      const home = await this.mode.ask();
      return home && new Pass(this.mode, home);
    };
    const data = { ...this._saleOf(pass.home), levelsLeft: pass.levelsLeft, ask };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpGatePassLevel, null, data);
  }
}
