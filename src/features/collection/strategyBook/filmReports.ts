import { ActionPlant } from '#src/enums/ActionPlant';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { vq_common } from '#src/platform/vq_common';

interface Reports {
  /** Sent when the film is offered. */
  shown: number;
  /** Sent when the film is opened. */
  watched: number;
  /** Sent when the film was seen to its end. */
  over: number;
}

/** What to report when a plant's film is shown, watched or over, by plant id. Other plants have no film. */
export const films: Readonly<Record<number, Reports>> = {
  [ActionPlant.bale]: { shown: ReportDef.baleShow, watched: ReportDef.baleClick, over: ReportDef.baleOver },
  [ActionPlant.pear]: { shown: ReportDef.pearShow, watched: ReportDef.pearClick, over: ReportDef.pearOver },
  [ActionPlant.pitaya]: { shown: ReportDef.pitayaShow, watched: ReportDef.pitayaClick, over: ReportDef.pitayaOver },
};

/** Reports what happened to a film, along with the player's progress. */
export function reportFilm(plantId: number, what: keyof Reports): void {
  const reports = films[plantId];
  if (!reports) return;
  const { gameMgr, userMgr } = gg;
  const progress = `${userMgr.getPlayerData().userRating}_${userMgr.getCup()}`;
  vq_common.mpsdk.reportEvent(reports[what], progress, `${userMgr.getAllRoundNum()}_${gameMgr.getRound()}`);
}
