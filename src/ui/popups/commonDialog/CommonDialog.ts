import type { Label } from '#engine';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setTitle } from '#src/ui/kit/windows';

export interface DialogData {
  title: string;
  content: string;
  confirmCallback?: () => void;
  cancelCallback?: () => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    commonDialog: DialogData;
  }
}

/** Popup with a plain question. It waits until the popups before it are closed. */
export class CommonDialog extends PopupPanel<DialogData> {
  static override readonly className: string = 'CommonDialog';
  static override readonly settings: readonly string[] = ['labTitle', 'labContent'];

  protected override readonly panel = PanelConfigs.commonDialog;

  labTitle!: Label;
  labContent!: Label;
  private _data: DialogData | undefined;

  protected override fill(data: DialogData | undefined): void {
    this._data = data;
    setTitle(this.labTitle, data?.title ?? '');
    this.labContent.text = data?.content ?? '';
  }

  override hide(request: HideRequest): void {
    request.onHided();
    this._data = undefined;
  }

  onBtConfirm(): void {
    this._answer(this._data?.confirmCallback);
  }

  onBtCancel(): void {
    this._answer(this._data?.cancelCallback);
  }

  onBtClose(): void {
    this._answer();
  }

  hideView(): void {
    this.closeWindow();
  }

  private _answer(callback?: () => void): void {
    if (this.isClosing) return;
    this._onBtSound();
    callback?.();
    this.hideView();
  }
}
