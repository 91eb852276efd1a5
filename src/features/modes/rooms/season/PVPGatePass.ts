import type { ServerReward } from '#src/framework/data/rewards';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { GatePass } from '../../seasons/pass/GatePass';
import { levelPacks } from '../../seasons/pass/levelPacks';
import { Pass } from '../../seasons/pass/Pass';
import { PVPMgr } from '../PVPMgr';
import { roomsPass } from './roomsPass';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpGatePass: undefined;
  }
}

export class PVPGatePass extends GatePass {
  static override readonly className: string = 'PVPGatePass';
  protected override readonly mode = roomsPass;

  protected override get gift(): ServerReward | null {
    return PVPMgr.Inst.getPvpPassPlant();
  }

  protected override draw(pass: Pass): void {
    super.draw(pass);
    this.$('_btAddLevel')!.active = levelPacks(pass.levelsLeft).length > 0;
  }

  _onBtAddLevel(): void {
    const { pass } = this;
    if (!pass) return;
    const ask = async (): Promise<Pass | null> => {
      const home = await this.mode.ask();
      return home && new Pass(this.mode, home);
    };
    const data = { ...this.saleOf(pass.home), levelsLeft: pass.levelsLeft, ask };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.pvpGatePassLevel, null, data);
  }
}
