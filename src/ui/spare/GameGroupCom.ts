import { vq_common } from '#src/platform/vq_common';
import { OverlayButton, type ScreenPoint } from '#src/ui/overlay/OverlayButton';

const SIDE = 56;

/** The button that opens WeChat's game club. */
export class GameGroupCom extends OverlayButton {
  static override readonly className: string = 'GameGroupCom';

  protected override get isOffered(): boolean {
    return vq_common.platform.iswxgame;
  }

  protected override showAt({ x, y }: ScreenPoint): void {
    vq_common.platform.showGameClubButton({
      icon: 'green',
      style: { left: x - SIDE / 2, top: y - SIDE / 2, width: SIDE, height: SIDE, borderWidth: 0, borderRadius: 0 },
    });
  }

  protected override hide(): void {
    vq_common.platform.hideGameClubButton();
  }
}
