import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

/** A film ends with its fight, whoever has begun it. */
export const recording = topic({
  /** On platforms where players share their films, every fight is filmed. */
  _beginFilm(): void {
    if (vq_adapter.inst.onTt()) vq_common.platform.startRecordVideo({});
  },

  /** Offers to share the film, if there is one. The run goes on whatever the player chooses. */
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
