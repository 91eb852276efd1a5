import { GatePass } from '../../seasons/pass/GatePass';
import { arenaPass } from './arenaPass';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    soloGatePass: undefined;
  }
}

export class SoloGatePass extends GatePass {
  static override readonly className: string = 'SoloGatePass';
  protected override readonly mode = arenaPass;
}
