import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';

/** Keeps in the player's record where the rotation of videos and shares stands. */
export class VideoLoopMgr {
  static get Inst(): VideoLoopMgr {
    return single(VideoLoopMgr);
  }

  getExportData(): string {
    return gg.userMgr.getExportData();
  }

  setExportData(text: string): void {
    gg.userMgr.setExportData(text);
  }

  /** Resets the rotation. The change is sent with the record's next save. */
  resetExportData(): void {
    gg.userMgr.resetExportData();
  }
}
