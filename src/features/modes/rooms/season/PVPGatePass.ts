import { GatePass } from '../../seasons/pass/GatePass';
import { roomsPass } from './roomsPass';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    pvpGatePass: undefined;
  }
}

export class PVPGatePass extends GatePass {
  static override readonly className: string = 'PVPGatePass';
  protected override readonly mode = roomsPass;
}
