import { Button, Component, type NodeSpec, use } from '#engine';
import { isAdventure } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { box, group, icon, type Place } from '#src/ui/kit/basic';
import { buttonStyles } from '#src/ui/kit/look';

const NOT_POSSIBLE = -2;
const TOO_SHORT = -1;

/** Lets the player film the screen, where the platform can do that: in the preparation, and on into the fight. */
export class Recorder extends Component {
  static override readonly className: string = 'Recorder';

  private _isRecording = false;

  override onLoad(): void {
    this.node.need('recoderNode').on('click', this.onClickGameRecord, this);
  }

  override onEnable(): void {
    this.setRecordState(vq_common.platform.isRecording);
  }

  setRecordState(isRecording: boolean): void {
    const button = this.node.need('recoderNode');
    const { inst } = vq_adapter;
    button.active = inst.onWx() && !inst.onIOS() && isAdventure(gg.gameMgr.getGameMode());
    button.need('idle').active = !isRecording;
    button.need('lushizhong').active = isRecording;
    this._isRecording = isRecording;
  }

  onClickGameRecord(): void {
    if (this._isRecording) void this._end();
    else {
      const startCb = (): void => {
        if (this.isValid) this.setRecordState(true);
      };
      const errorCb = (): void => gg.tzUtils.showToast('暂不支持录屏');
      vq_common.platform.startRecordVideo({ startCb, errorCb });
    }
  }

  private async _end(): Promise<void> {
    this.setRecordState(false);
    const length = await ViewMgr.Inst.showShareRecord();
    if (length === NOT_POSSIBLE) gg.tzUtils.showToast('暂不支持录屏');
    if (length === TOO_SHORT) gg.tzUtils.showToast('时间过短，录制未成功');
  }
}

/** The button is hidden where the screen can't be filmed. */
export const recorder = (place: Place): NodeSpec =>
  group('recorder', { size: [56, 56], ...place, extra: [use(Recorder), ...(place.extra ?? [])] }, [
    box('recoderNode', buttonStyles.blue, { size: [56, 56], extra: [use(Button)] }, [
      icon('idle', 'resComm/textures/symbol/video', { size: [32, 32] }),
      icon('lushizhong', 'resComm/textures/symbol/pause', { size: [30, 30], active: false }),
    ]),
  ]);
