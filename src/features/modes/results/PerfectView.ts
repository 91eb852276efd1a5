import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ItemOffer } from './ItemOffer';

export interface PerfectData {
  /** Grants the sunshine. */
  cb: () => void;
  onClose?: () => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    perfectView: PerfectData;
  }
}

const FLAG = 'is_perfect_opening_claimed';
/** By number of finished runs: the report on a new player's progress that is sent when the window closes. */
const steps: Readonly<Record<number, number>> = { 2: ReportDef.newUserReport85, 3: ReportDef.newUserReport129 };

const report = (id: number): void => vq_common.mpsdk.reportEvent(id, ReportDef.getUserLevelPlantDes());

/** More sunshine for the whole run, offered when it begins. */
export class PerfectView extends ItemOffer<PerfectData> {
  static override readonly className: string = 'PerfectView';

  protected override readonly panel = PanelConfigs.perfectView;
  private _data: PerfectData | undefined;

  protected override fill(data: PerfectData | undefined): void {
    super.fill(data);
    this._data = data;
    gg.audioMgr?.playEffect('game/getPlantEff');
    report(ReportDef.P2005);
    this.showStock(EAwardType.perfectAdCard, this.$('_btUse')!, this.$('_btVideo')!);
  }

  _onBtUse(): void {
    this.useItem(EAwardType.perfectAdCard, () => this._grant());
  }

  _onBtVideo(): void {
    report(ReportDef.P2006);
    this.watchVideo(eVideoPoint.perfect, {
      granted: () => this._grant(),
      skipped: () => report(ReportDef.P2007),
    });
  }

  private _grant(): void {
    this._data?.cb();
    gg.tzUtils.showToast('恭喜获得完美开局');
    gg.gameMgr.setTDData(true, FLAG);
    gg.gameMgr.setMeleeStatsInfo(FLAG);
    this._over();
  }

  override _onBtClose(): void {
    this.answer(() => {
      report(ReportDef.P2008);
      this._over();
    });
  }

  private _over(): void {
    this._data?.onClose?.();
    const step = steps[gg.userMgr.getAllRoundNum()];
    if (step) gg.userMgr.newUserReport(step, platform.version);
  }
}
