import { services, type WallTimer } from '#engine';
import type { Duel } from '#src/battle/prepare/duel/Duel';
import { PeakBattleMgr } from '../PeakBattleMgr';

/** Changes that follow each other within this time are sent together. */
const GATHER_MS = 200;

let saving: WallTimer | null = null;

/** The player's match of the finals, as its panels see it. */
export const peakDuel: Duel = {
  get preparation() {
    return PeakBattleMgr.Inst.preparation;
  },
  get fight() {
    return PeakBattleMgr.Inst.fightServerData;
  },
  look: () => PeakBattleMgr.Inst.lookAtMatch(),
  sayReady: () => PeakBattleMgr.Inst.Prepare(),
  saveRow(): void {
    services.wall.clear(saving);
    saving = services.wall.setTimeout(() => peakDuel.saveRowNow(), GATHER_MS);
  },
  saveRowNow(): void {
    services.wall.clear(saving);
    saving = null;
    PeakBattleMgr.Inst.saveLineup();
  },
  endPreparation(): void {
    services.wall.clear(saving);
    saving = null;
    PeakBattleMgr.Inst.endPrepare();
  },
  leaveFight(): void {
    const { fightServerData: fight } = PeakBattleMgr.Inst;
    if (fight) PeakBattleMgr.Inst.requestBattleStop(fight.id, fight.round);
  },
};
