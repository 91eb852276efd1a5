import { gg } from '#src/framework/gg';
import { single } from '#src/framework/single';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';

type Value = string | number;

/** The last of a player's runs in which `reportEvent` still reports. */
const LAST_REPORTED_RUN = 10;

/** The moments of a run that `reportBattleEvent` tells. */
export enum BattleStep {
  shopOpens = 1,
  prepared = 2,
  roundOver = 3,
  runOver = 4,
}

/** Reports of a player's first games, each with how far the player is. */
export class ReportMgr {
  static get inst(): ReportMgr {
    return single(ReportMgr);
  }

  /** Reports an event with the player's progress. One that may not repeat is sent once for each state of progress. */
  reportGameEvent(id: number, mayRepeat = true, ...extra: Value[]): void {
    const text = [gg.userMgr.getAllRoundNum(), gg.gameMgr.getRound(), ...extra].join('_');
    console.log('reportGameEvent', id, text);
    if (mayRepeat) vq_common.mpsdk.reportEvent(id, platform.version, text);
    else vq_common.mpsdk.reportEventOnce(id, platform.version, text);
  }

  reportEvent(id: number, ...extra: Value[]): void {
    const runs = gg.userMgr.getAllRoundNum();
    if (runs <= LAST_REPORTED_RUN) this._send('reportEvent', id, [runs, ...extra]);
  }

  reportBattleEvent(step: BattleStep, ...extra: Value[]): void {
    const runs = gg.userMgr.getAllRoundNum();
    if (runs >= LAST_REPORTED_RUN) return;
    const isOver = step === BattleStep.roundOver || step === BattleStep.runOver;
    const round = gg.gameMgr.getRound() - (isOver ? 1 : 0);
    this._send('reportBattleEvent', 100_000 + 1000 * runs + 10 * round + step, extra);
  }

  private _send(kind: string, id: number, values: readonly Value[]): void {
    const text = values.join('_');
    console.log(kind, id, text);
    vq_common.mpsdk.reportEvent(id, platform.version, text);
  }
}
