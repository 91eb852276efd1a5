import type { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { platform } from '#src/platform/records/current';
import { levelTopic } from './topic';

interface Ids {
  /** The ids for the first rounds, in order; `later` is for all rounds after them. */
  rounds: readonly number[];
  later: number;
}

/** Indexed by the number of finished runs. An id of 11 stands for `newUserReport11`. */
const starts: readonly Ids[] = [
  { rounds: [11, 25, 39, 702], later: 702 },
  { rounds: [54, 59, 62, 65], later: 712 },
  { rounds: [87, 92, 95, 98, 102, 105, 108], later: 112 },
  { rounds: [131, 136, 139, 142, 146, 149, 152, 155, 158, 161], later: 165 },
];
const ends: readonly Ids[] = [
  { rounds: [14, 27, 41], later: 703 },
  { rounds: [56, 60, 63, 66], later: 713 },
  { rounds: [89, 93, 96, 100, 103, 106, 110], later: 113 },
  { rounds: [133, 137, 140, 143, 147, 150, 153, 156, 159, 163], later: 166 },
];

const report = (number: number, text: string): void =>
  gg.userMgr.newUserReport(ReportDef[`newUserReport${number}` as 'newUserReport1'], platform.version, text);

/** Reports how a player's first runs go. */
export const newcomerReports = levelTopic({
  _reportToFight(): void {
    const { gameMgr, userMgr } = gg;
    const ids = starts[userMgr.getAllRoundNum()];
    if (!ids) return;
    const units = gameMgr.battle.getAllPlants().flatMap((unit) => {
      if (!unit) return [];
      const facts = [unit.plantType, unit._platData.lv, JSON.stringify(unit.eatFoodData), unit.getAtt(), unit.getHp()];
      return facts.join();
    });
    const lineup = [gameMgr.getJBNum(), gameMgr.RoundGetYgNum > 0 ? 1 : 0, ...units].join('_');
    const known = ids.rounds[gameMgr.getRound()];
    if (known) report(known, lineup);
    else report(ids.later, `${ReportDef.getChallengeRoundDataDes3()}_${lineup}`);
  },

  _reportResult(type: RoundResult): void {
    const { gameMgr, userMgr } = gg;
    const ids = ends[userMgr.getAllRoundNum()];
    if (!ids) return;
    const known = ids.rounds[gameMgr.getRound() - 1];
    if (known) report(known, `${type}_${gameMgr.getLifeNum()}`);
    else report(ids.later, ReportDef.getChallengeRoundDataDes2());
    if (known === 41) report(42, ReportDef.getChallengeRoundDataDes());
  },
});
