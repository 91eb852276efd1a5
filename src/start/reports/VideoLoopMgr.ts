import { gg } from '#src/framework/gg';

/** Keeps in the player's record where the rotation of videos and shares stands. */
export class VideoLoopMgr {
  private static _inst: VideoLoopMgr | null = null;

  static get Inst(): VideoLoopMgr {
    return (VideoLoopMgr._inst ??= new VideoLoopMgr());
  }

  getExportData(): string {
    return gg.userMgr.getExportData();
  }

  setExportData(text: string): void {
    gg.userMgr.setExportData(text);
  }

  /** Goes out with the record's next save. */
  resetExportData(): void {
    gg.userMgr.resetExportData();
  }
}
