import type { ServerReward } from '#src/framework/data/rewards';
import { setText } from '#src/ui/kit/fill';
import { GatePass } from '../../seasons/pass/GatePass';
import { giftOf } from '../../seasons/pass/giftOf';
import type { Pass } from '../../seasons/pass/Pass';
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

  /** Shows no level beyond the pass's last one, though matches go on bringing some. */
  protected override draw(pass: Pass): void {
    super.draw(pass);
    const { level } = pass.home;
    setText(this.$('_labLevel'), Math.min(level, pass.steps.at(-1)?.level ?? level));
  }
}
