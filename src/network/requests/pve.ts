import { RoundResult } from '#src/enums/RoundResult';
import { single } from '#src/framework/single';
import { BattleResult, type SettlementType } from '#src/network/messages/requests/cup';
import type { Fields, FreePath } from '#src/network/messages/requests/index';
import type { OnReply } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { CommonRequest, type Fail, type Ok } from './CommonRequest';
import { noReply } from './replies';

export const battleResults: Record<RoundResult, BattleResult> = {
  [RoundResult.won]: BattleResult.win,
  [RoundResult.drawn]: BattleResult.draw,
  [RoundResult.lost]: BattleResult.loss,
};

/**
 * Adventure and endless runs. But for the start, callers get the reply's text whatever its `error`, and tell the player
 * themselves.
 */
export class PVERequest {
  static getInstance(): PVERequest {
    return single(PVERequest);
  }

  getPveHomeData(done: OnReply): void {
    this._send('pve/homePageV1', {}, done);
  }

  reqStartBattle(ok?: Ok<'pve/startBattleV1'>, fail?: Fail): void {
    CommonRequest.getInstance().toRequest('pve/startBattleV1', {}, ok, fail);
  }

  /**
   * Starts an endless run. The caller blocks the screen meanwhile, so only a player who pays for a multiplied reward is
   * kept waiting until the server is back: the diamonds may be gone already, and the player could still end the run.
   */
  serverEnterForever(multipleReward: boolean | undefined, done: OnReply): void {
    const unheard = multipleReward ? () => this.serverEnterForever(true, done) : undefined;
    this._send('pve/entryEndlessV1', { multipleReward: multipleReward ?? false }, done, !multipleReward, unheard);
  }

  syncWinEndlessRoundV1(done: OnReply | null, roundNum: number): void {
    this._send('pve/syncEndlessRoundV2', { roundNum }, done);
  }

  /** Reports the result of a fight. `robotId` is the opponent, "" for none. */
  roundSettlementV1(
    robotId: string,
    endless: boolean,
    result: RoundResult,
    plantIds: readonly string[],
    done: OnReply,
  ): void {
    this._send('cup/roundSettlementV1', { robotId, endless, battleResult: battleResults[result], plantIds }, done);
  }

  /** Settles the run's trophies. Quiet: a player who ends a run isn't kept waiting until the server is back. */
  settlementV1(type: SettlementType, done: OnReply): void {
    this._send('cup/settlementV1', { type }, done, true);
  }

  /** Asks for the run's reward. The server keeps it with the run, so this may be repeated as often as needed. */
  getPveRewardNew(isVideo: boolean, done: OnReply): void {
    this._send('pve/getPveRewardV1' as FreePath, { isVideo } as Fields<FreePath>, done, true);
  }

  private _send<P extends FreePath>(
    path: P,
    fields: Fields<P>,
    done: OnReply | null,
    quiet = false,
    onRetryFail = (): void => done?.(JSON.stringify(noReply)),
  ): void {
    vq_common.serverdata.post(path, fields, done, null, { onRetryFail, quiet });
  }
}
