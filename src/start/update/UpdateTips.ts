import { Component, type Label, type RichText } from '#engine';
import { callHost } from './callHost';
import { megabytes } from './versions';

export enum UpdateKind {
  /** The whole app is downloaded again, by its host. */
  full = 1,
  hot = 2,
}

/** The `data` that the node must have before it is added to the scene. */
export interface UpdateOffer {
  type: UpdateKind;
  totalBytes?: number;
}

/** Asks for the player's consent to an update. Without it the app closes. */
export class UpdateTips extends Component {
  static override readonly className: string = 'UpdateTips';
  static override readonly settings: readonly string[] = ['descLabel', 'updateBtnLabel'];

  descLabel!: RichText;
  updateBtnLabel!: Label;
  _updateType = UpdateKind.hot;

  override onLoad(): void {
    const { type, totalBytes = 0 } = this.node.data as UpdateOffer;
    this._updateType = type;
    const isFull = type === UpdateKind.full;
    this.updateBtnLabel.text = isFull ? '前往下载' : '更新';
    this.descLabel.text = isFull
      ? '<b>新版本已更新，需重新下载游戏完整资源</b>'
      : `<b>当前所需下载资源大小<color=#E66213>（${megabytes(totalBytes)}）</c>，是否更新</b>`;
  }

  onUpdate(): void {
    if (this._updateType === UpdateKind.full) {
      callHost('vq_jsbridge_update');
      return;
    }
    this.node.emit('update');
    this.node.destroy();
  }

  onCancel(): void {
    callHost('vq_jsbridge_exitgame');
  }
}
