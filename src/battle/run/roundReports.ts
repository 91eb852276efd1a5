import { wait } from '#engine';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { undecided } from '#src/network/messages/NSErrorCode';
import type { Fields, FreePath, RequestReply } from '#src/network/messages/requests/index';
import { askLater } from '#src/network/requests/askServer';
import { battleResults } from '#src/network/requests/pve';
import { readRefusal, readReply } from '#src/network/requests/replies';
import { newRequestId } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import type { RunRecord } from './RunRecord';
import { topic } from './topic';

type Path = 'cup/roundSettlementV1' | 'pve/syncEndlessRoundV2' | 'demonTower/victorySettlementV1';

/** A report of a round to the server, which counts each `requestId` once, however often it gets the report. */
export type RoundReport = {
  [P in Path]: { path: P; fields: Fields<P>; requestId: string; result: RoundResult | null };
}[Path];

const ATTEMPTS = 3;
const RETRY_MS = 1500;

const resultReports: Record<RoundResult, number> = {
  [RoundResult.won]: ReportDef.P2104,
  [RoundResult.drawn]: ReportDef.P2143,
  [RoundResult.lost]: ReportDef.P2105,
};

/** Reports every round to the game server, in order. Reports that couldn't be sent wait in the run's record. */
export const roundReports = topic(['_reporting', 'unreportedRounds'], {
  reportRound(result: RoundResult): void {
    if (this._gamemode === GAMEMODE.nomal) {
      const robotId = this.getMatchRighInfo()?.userId ?? '';
      const plantIds = this.getRankPlantIds();
      const fields = { robotId, endless: false, battleResult: battleResults[result], plantIds };
      const report = { requestId: newRequestId(), result, fields };
      this.unreportedRounds.push({ ...report, path: 'cup/roundSettlementV1' });
    } else if (this._gamemode === GAMEMODE.forever) {
      // Only floors that were won bring rewards.
      if (result === RoundResult.won) this.reachFloor(this.getPveEndLessRoundNum() + 1, result);
      else this._tellOperators(result);
    } else if (this._gamemode === GAMEMODE.tower) {
      const fields = upper.tower.endFloor(result === RoundResult.won);
      const report = { requestId: newRequestId(), result: null };
      if (fields) this.unreportedRounds.push({ ...report, fields, path: 'demonTower/victorySettlementV1' });
    }
    void this.reportRounds();
  },

  /** Books all floors up to this one as won; without a result, the player has skipped them. */
  reachFloor(roundNum: number, result: RoundResult | null = null): void {
    this.setPveEndLessRoundNum(roundNum);
    const report = { requestId: newRequestId(), result, fields: { roundNum } };
    this.unreportedRounds.push({ ...report, path: 'pve/syncEndlessRoundV2' });
  },

  /** Also sends the reports of a run that the player has left, or whose page was closed too early for them. */
  reportKeptRounds(mode: GAMEMODE): Promise<boolean> {
    const kept = this._isInRun ? null : (gg.userMgr.getGameData(mode) as Partial<RunRecord> | null);
    const known = this.unreportedRounds.map(({ requestId }) => requestId);
    const others = kept?.unreportedRounds?.filter(({ requestId }) => !known.includes(requestId)) ?? [];
    this.unreportedRounds = [...this.unreportedRounds, ...others];
    return this.reportRounds();
  },

  /** Sends the reports that wait. Returns whether the server has got them all. */
  reportRounds(): Promise<boolean> {
    this._reporting ??= this._reportRounds().finally(() => {
      this._reporting = null;
    });
    return this._reporting;
  },

  async _reportRounds(): Promise<boolean> {
    for (let failures = 0; ; ) {
      const [report] = this.unreportedRounds;
      if (!report) return true;
      const text = await send(report);
      const reply = text === null ? null : readReply(report.path, text);
      const refusal = text !== null && !reply ? readRefusal(text).error : 0;
      if (text === null || undecided.includes(refusal)) {
        // Callers may be waiting for the answer, so it doesn't try for ever.
        if (++failures >= ATTEMPTS) return askLater(this.reportRounds, this);
        await wait(RETRY_MS);
        continue;
      }
      failures = 0;
      const left = this.unreportedRounds.filter(({ requestId }) => requestId !== report.requestId);
      // Another run may have begun meanwhile.
      if (left.length === this.unreportedRounds.length) continue;
      this.unreportedRounds = left;
      if (report.path === 'demonTower/victorySettlementV1') {
        this._keepReported(report.requestId, GAMEMODE.tower);
        upper.tower.floorSettled(report.fields.layers, reply as RequestReply<typeof report.path> | null, refusal);
      } else if (refusal) gg.tzUtils.showToast(`结算错误:${refusal}`);
      else this._roundIsReported(report);
    }
  },

  _roundIsReported({ path, requestId, result }: RoundReport): void {
    if (result === null) return;
    if (path === 'cup/roundSettlementV1' && result === RoundResult.won) did('victoryBooked');
    this._tellOperators(result);
    this._keepReported(requestId, GAMEMODE.nomal);
  },

  /** Stores that the server knows of a round. */
  _keepReported(requestId: string, mode: GAMEMODE): void {
    if (this._isInRun) {
      this.keepRun();
      return;
    }
    // The player has left the run meanwhile: when it goes on, the victory mustn't count here once more.
    const kept = gg.userMgr.getGameData(mode) as Partial<RunRecord> | null;
    if (!kept?.unreportedRounds) return;
    kept.unreportedRounds = kept.unreportedRounds.filter((other) => other.requestId !== requestId);
    gg.userMgr.saveData(2);
  },

  _tellOperators(result: RoundResult): void {
    const { mpsdk } = vq_common;
    const cups = gg.userMgr.getCup();
    const facts = [
      ...[cups, this.getRightUserInfo().cupNum ?? 0, 0, ReportDef.getChallengeRoundDataDes()],
      ...[gg.userMgr.getAllRoundNum(), ReportDef.getChallengePlantStuckDes(1), ReportDef.getChallengePlantStuckDes(2)],
    ];
    mpsdk.reportEvent(resultReports[result], ReportDef.getUserLevelPlantDes(), facts.join('_'));
    const wins = this.gettRoundSNum();
    const winReport = result === RoundResult.won && ReportDef[`luandouWin${wins}` as 'luandouWin1'];
    if (winReport)
      mpsdk.reportEvent(
        winReport,
        `${ReportDef.getUserLevelDes()}_${cups}`,
        `${gg.userMgr.getAllRoundNum()}_${this.roundData.length}`,
      );
  },
});

/** Sends a report and returns the reply's text; null when none has come. */
const send = ({ path, fields, requestId }: RoundReport): Promise<string | null> =>
  new Promise((resolve) => {
    const body = { ...fields, requestId };
    // A round may be reported as often as needed, as its report has an id.
    vq_common.serverdata.post(path as FreePath, body as Fields<FreePath>, resolve, () => resolve(null), {
      quiet: true,
    });
  });
