import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';

interface Reports {
  /** The film is offered, */
  shown: number;
  /** opened, */
  watched: number;
  /** and seen to its end. */
  over: number;
}

/** Plants about which there are films. */
export const films: Readonly<Record<number, Reports>> = {
  [ActionPlant.bale]: { shown: ReportDef.baleShow, watched: ReportDef.baleClick, over: ReportDef.baleOver },
  [ActionPlant.pear]: { shown: ReportDef.pearShow, watched: ReportDef.pearClick, over: ReportDef.pearOver },
  [ActionPlant.pitaya]: { shown: ReportDef.pitayaShow, watched: ReportDef.pitayaClick, over: ReportDef.pitayaOver },
};

/** With how far the player is. */
export function reportFilm(plantId: number, what: keyof Reports): void {
  const reports = films[plantId];
  if (!reports) return;
  const { gameMgr, userMgr } = gg;
  const progress = `${userMgr.getPlayerData().userRating}_${userMgr.getCup()}`;
  vq_common.mpsdk.reportEvent(reports[what], progress, `${userMgr.getAllRoundNum()}_${gameMgr.getRound()}`);
}
