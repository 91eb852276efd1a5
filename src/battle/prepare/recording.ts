import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

const RECORDED: readonly GAMEMODE[] = [GAMEMODE.nomal, GAMEMODE.forever];
const NOT_POSSIBLE = -2;
const TOO_SHORT = -1;

/** The player records his screen, where the platform can do that. */
export const recording = topic({
  setRecordState(isRecording: boolean): void {
    const button = this.mainNode.need('recoderNode');
    const { inst } = vq_adapter;
    button.active = inst.onWx() && !inst.onIOS() && RECORDED.includes(gg.gameMgr.getGameMode());
    button.need('idle').active = !isRecording;
    button.need('lushizhong').active = isRecording;
    this._isRecording = isRecording;
  },

  onClickGameRecord(): void {
    if (this._isRecording) void this._endRecord();
    else {
      const startCb = (): void => {
        if (this.isValid) this.setRecordState(true);
      };
      const errorCb = (): void => gg.tzUtils.showToast('暂不支持录屏');
      vq_common.platform.startRecordVideo({ startCb, errorCb });
    }
  },

  async _endRecord(): Promise<void> {
    vq_common.platform.stopRecordVideo();
    this.setRecordState(false);
    const length = await ViewMgr.Inst.showShareRecord();
    if (length === NOT_POSSIBLE) gg.tzUtils.showToast('暂不支持录屏');
    if (length === TOO_SHORT) gg.tzUtils.showToast('时间过短，录制未成功');
  },
});
