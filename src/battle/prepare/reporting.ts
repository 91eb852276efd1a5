import type { Food } from '#src/battle/foods/Food';
import type { Plant } from '#src/battle/units/Plant';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { topic } from './topic';

/** Reports for the makers of the game. */
export const reporting = topic({
  _reportStart(sunshine: number, keepsSunshine: boolean): void {
    const { gameMgr, userMgr } = gg;
    const mode = gameMgr.getGameMode();
    if (mode === GAMEMODE.pvp) return;
    const isCardUsed = gameMgr.RoundGetYgNum > 0;
    const facts = [userMgr.getAllRoundNum(), gameMgr.getRound(), sunshine, Number(isCardUsed), Number(keepsSunshine)];
    if (mode === GAMEMODE.worldBoss)
      vq_common.mpsdk.reportEvent(ReportDef.StartFight3, [...facts, userMgr.worldBossChallengeTimes].join('_'));
    else vq_common.mpsdk.reportEvent(ReportDef.StartFight1, facts.join('_'));
  },

  _reportFed(food: Food, eater: Plant): void {
    const { gameMgr, userMgr } = gg;
    const [type, unit] = [food.getFoodType(), eater.plantType];
    vq_common.mpsdk.reportEvent(ReportDef.P2121, ReportDef.getUserLevelPlantDes(), `${type}_${unit}`);
    const run = [type, unit, userMgr.getAllRoundNum(), userMgr.getReportRound()].join('_');
    userMgr.newUserReport(ReportDef.newUserReport301, platform.version, run);
    const [wins, lives] = [gameMgr.gettRoundSNum(), gameMgr.getLifeNum()];
    ReportMgr.inst.reportGameEvent(ReportDef.ver2_9_90Port1, true, wins, lives, type, unit);
  },

  /** `id` is of a card, or of a food. */
  _reportFrozen(id: number): void {
    gg.userMgr.newUserReport(ReportDef.newUserReport402, platform.version);
    ReportMgr.inst.reportGameEvent(ReportDef.ver2_9_90Port3, true, id);
  },
});
