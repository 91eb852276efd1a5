import { Label, layoutText, ScrollView, services, VirtualList } from '#engine';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { StrogeDef } from '#src/framework/storage/StrogeDef';
import { ETrackType } from '#src/platform/adapters/vq_platform_interface';
import { deployment } from '#src/platform/records/deployment';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fillList, setText } from '#src/ui/kit/fill';
import { privacyPolicy } from './privacyPolicy';
import { userAgreement } from './userAgreement';

export interface ProtocolData {
  /** 0 is the user agreement, everything else the privacy policy. */
  showIndex?: number;
  /** True before the first game: a refusal closes the game. */
  isFirst?: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    ProtocolPanel: ProtocolData;
  }
}

const FONT = 22;
/** Seconds in which a tap is still meant for the link that has opened the window. */
const OPENING = 0.4;

/** Shows the two legal texts and asks for consent. */
export class ProtocolPrefab extends BaseClass<ProtocolData> {
  static override readonly className: string = 'ProtocolPrefab';

  _showIndex = -1;
  _isFirst = false;
  private _isOpening = false;

  override show({ data, onShowed }: ShowRequest<ProtocolData | undefined>): void {
    onShowed();
    this._isFirst = data?.isFirst ?? false;
    this._isOpening = !this._isFirst;
    this.scheduleOnce(() => {
      this._isOpening = false;
    }, OPENING);
    this._showContent(data?.showIndex ?? 0);
  }

  _showContent(index: number): void {
    if (index === this._showIndex) return;
    this._showIndex = index;
    const device = vq_adapter.inst;
    const { name, appName } = deployment.operator;
    const operator = device.onHuaWei() || device.onNative() ? appName : name;
    const text = index === 0 ? userAgreement : privacyPolicy;
    this.$('_titleLabel', Label)!.text = index === 0 ? '用户协议' : '隐私政策';
    this._write(text.replaceAll('s%', operator));
    this.$('_scrollView', ScrollView)!.scrollToTop(0.01);
  }

  /** Shows the text line by line, in a list: no texture could hold the whole text. */
  private _write(text: string): void {
    const list = this.$('_scrollView', VirtualList)!;
    const { lines } = layoutText([{ text, size: FONT, bold: false }], { maxWidth: list.node.width });
    const written = lines.map(({ pieces }) => pieces.map((piece) => piece.text).join(''));
    fillList(list, written, (row, line) => setText(row.$('_content'), line));
  }

  _onBtAgreement(): void {
    this._showContent(0);
  }

  _onBtPrivacy(): void {
    this._showContent(1);
  }

  _onBtRefuse(): void {
    if (this._isOpening) return;
    if (this._isFirst) vq_common.platform.exit();
    else this._close();
  }

  _onBtAgree(): void {
    if (this._isOpening) return;
    services.store.setItem(StrogeDef.isAgrreProtocol, 'agree');
    this._close();
    vq_common.platform.trackDevice('', ETrackType.ACTIVATE, 0);
  }

  private _close(): void {
    gg.panelRouter.hide({ panel: PanelConfigs.ProtocolPanel });
  }
}
