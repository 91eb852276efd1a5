import type { ServerReward } from '#src/framework/data/rewards';
import { GatePass } from '../../seasons/pass/GatePass';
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
}
