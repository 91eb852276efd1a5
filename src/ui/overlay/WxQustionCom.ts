import { vq_common } from '#src/platform/vq_common';
import { OverlayButton, type ScreenPoint } from './OverlayButton';

/** The button that opens WeChat's feedback page. */
export class WxQustionCom extends OverlayButton {
  static override readonly className: string = 'WxQustionCom';
  static override readonly settings: readonly string[] = ['look'];

  look = { width: 60, color: '#1457E2', fontSize: 12 };

  protected override get isOffered(): boolean {
    return vq_common.platform.iswxgame;
  }

  protected override showAt({ x, y }: ScreenPoint): void {
    vq_common.platform.showGameFeedbackButton({
      type: 'text',
      text: '意见反馈',
      style: {
        ...this.look,
        left: x - this.look.width / 2,
        top: y - 10,
        height: 60,
        textAlign: 'center',
        borderWidth: 0,
        borderRadius: 0,
      },
    });
  }

  protected override hide(): void {
    vq_common.platform.hideGameFeedbackButton();
  }
}
