import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

/** A film ends with its fight, whoever has begun it. */
export const recording = topic({
  /** Where players show each other their films, every fight is one. */
  _beginFilm(): void {
    if (vq_adapter.inst.onTt()) vq_common.platform.startRecordVideo({});
  },

  /** The run goes on when the player has shared it, or not. */
  _offerFilm(goOn: () => void): void {
    const { isRecording, recordVideoDuration } = vq_common.platform;
    if (!isRecording && recordVideoDuration <= 0) {
      goOn();
      return;
    }
    void ViewMgr.Inst.showShareRecord().then(() => {
      if (this.isValid) goOn();
    });
  },
});
