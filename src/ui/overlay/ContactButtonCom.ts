import { Sprite } from '#engine';
import { vq_common } from '#src/platform/vq_common';
import { OverlayButton, type ScreenPoint } from './OverlayButton';

const nothing = (): void => {};

/** The button that opens ByteDance's customer service; it shows the node's own picture. */
export class ContactButtonCom extends OverlayButton {
  static override readonly className: string = 'ContactButtonCom';

  protected override get isOffered(): boolean {
    return vq_common.platform.isttgame;
  }

  protected override showAt({ x, y }: ScreenPoint): void {
    vq_common.platform.showContactButton({
      type: 'image',
      image: this.node.getComponent(Sprite)?.picture?.path ?? '',
      style: {
        left: x - 30,
        top: y - 30,
        width: 60,
        height: 60,
        lineHeight: 40,
        backgroundColor: '#ffffff',
        textAlign: 'center',
        fontSize: 16,
        borderRadius: 4,
        borderColor: '#ffffff',
        borderWidth: 1,
        textColor: '#000000',
      },
      success: nothing,
      fail: nothing,
      complete: nothing,
    });
  }

  protected override hide(): void {
    vq_common.platform.hideContactButton();
  }
}
