import { vq_common } from '#src/platform/vq_common';
import { OverlayButton, type ScreenPoint } from './OverlayButton';

/** The feedback page of WeChat. */
export class WxQustionCom extends OverlayButton {
  static override readonly className: string = 'WxQustionCom';

  protected override get isOffered(): boolean {
    return vq_common.platform.iswxgame;
  }

  protected override showAt({ x, y }: ScreenPoint): void {
    vq_common.platform.showGameFeedbackButton({
      type: 'text',
      text: '意见反馈',
      style: {
        left: x - 30,
        top: y - 10,
        width: 60,
        height: 60,
        color: '#1457E2',
        textAlign: 'center',
        fontSize: 12,
        borderWidth: 0,
        borderRadius: 0,
      },
    });
  }

  protected override hide(): void {
    vq_common.platform.hideGameFeedbackButton();
  }
}
