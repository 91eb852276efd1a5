import type { ServerReward } from '#src/framework/data/rewards';
import { GatePass } from '../../seasons/pass/GatePass';
import { giftOf } from '../../seasons/pass/giftOf';
import { arenaPass } from './arenaPass';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    soloGatePass: undefined;
  }
}

export class SoloGatePass extends GatePass {
  static override readonly className: string = 'SoloGatePass';
  protected override readonly mode = arenaPass;

  protected override get gift(): ServerReward | null {
    return giftOf(arenaPass.goods.luxury);
  }
}
