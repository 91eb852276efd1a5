import { type Label, type Node, type RichText, WayOut } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fitText, paintButton } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';

export interface TipData {
  /** Called by the left button. */
  fn?: (() => void) | null;
  /** Called by the right button. */
  fnNo?: (() => void) | null;
  fnClose?: (() => void) | null;
  /** When it resolves, the question is no longer needed, and the popup closes. */
  until?: Promise<void>;
  /** False keeps the popup open at the first tap on the left button. */
  okClose?: boolean;
  /** The button that gives something up: it is red, and the other one green. */
  loss?: 'left' | 'right';
  isShowShare?: boolean;
  leftShow?: boolean;
  rightShow?: boolean;
  closeShow?: boolean;
  /** `content` is rich text; a button that isn't shown needs no text. */
  text?: { content?: string; leftStr?: string; rightStr?: string; titleStr?: string };
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    nomalTipWIndow: TipData;
  }
}

const TITLE = '提示';
const USUAL = { content: '重新开始将放弃上次冒险的进度', leftStr: '放弃', rightStr: '再想想' };

/** How far the button's label moves aside for the share mark. */
const SHARE_SHIFT = 18;
const MESSAGE_HEIGHT = 170;

/** The popup with a question and two buttons that the whole game uses. */
export class nomalTipWIndow extends PopupPanel<TipData> {
  static override readonly className: string = 'nomalTipWIndow';
  static override readonly settings: readonly string[] = [
    'title',
    'message',
    'leftButton',
    'leftLabel',
    'shareMark',
    'rightButton',
    'rightLabel',
    'closeButton',
  ];

  protected override readonly panel: PanelRecord<TipData> = PanelConfigs.nomalTipWIndow;

  title!: Label;
  message!: RichText;
  leftButton!: Node;
  leftLabel!: Label;
  shareMark!: Node;
  rightButton!: Node;
  rightLabel!: Label;
  closeButton!: Node;

  private _data: TipData = {};
  private _closesOnOk = true;
  private _loss: TipData['loss'];

  protected override fill(data: TipData = {}): void {
    this._data = data;
    this._closesOnOk = data.okClose !== false;
    const isShare = data.isShowShare === true;
    this.shareMark.active = isShare;
    this.leftLabel.node.x = isShare ? SHARE_SHIFT : 0;
    const text = data.text ?? USUAL;
    const loss = data.text ? data.loss : 'left';
    this._loss = loss;
    paintButton(this.leftButton, loss === 'left' ? 'red' : 'green');
    paintButton(this.rightButton, loss === 'right' ? 'red' : loss === 'left' ? 'green' : 'blue');
    this.message.text = `<b>${text.content ?? ''}</b>`;
    fitText(this.message, MESSAGE_HEIGHT);
    this.leftLabel.text = text.leftStr ?? '';
    this.rightLabel.text = text.rightStr ?? '';
    setTitle(this.title, data.text?.titleStr || TITLE);
    this.leftButton.active = data.leftShow !== false;
    this.rightButton.active = data.rightShow !== false;
    this.closeButton.active = data.closeShow !== false;
    // If the right button is the only one, the phone's back key presses it.
    this.rightButton.needComponent(WayOut).enabled = !this.closeButton.active && !this.leftButton.active;
    void data.until?.then(() => {
      if (this.isValid && !this.isClosing && this._data === data) this.onClosePanel();
    });
  }

  /** A double tap on what opened the question mustn't answer it: while the window grows, taps don't count. */
  onOK(): void {
    if (this.isClosing || this.isGrowing) return;
    const closes = this._closesOnOk;
    this._closesOnOk = true;
    this._data.fn?.();
    if (closes) this.onClosePanel();
  }

  onNo(): void {
    if (this._loss !== 'right' || !this.isGrowing) this._leave(this._data.fnNo);
  }

  onClose(): void {
    this._leave(this._data.fnClose);
  }

  /** Closes the panel. Other notices that look the same override it to close their own. */
  protected onClosePanel(): void {
    this.closeWindow();
  }

  private _leave(first: TipData['fn']): void {
    if (this.isClosing) return;
    first?.();
    this.onClosePanel();
  }
}
