import { Duel, type DuelMessages } from '#src/battle/run/Duel';
import { GAMEMODE } from '#src/enums/run';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakFightDataType } from '#src/network/messages/tournament';
import { EndPrepareC2S, PrepareC2S, ReqBattleStopC2S, SaveLineupC2S } from '#src/network/proto/ProtoChampionships';
import type { PeakBattleMgr } from '../PeakBattleMgr';

const messages: DuelMessages = {
  ready: (round) => Object.assign(new PrepareC2S(), { round }),
  save: ({ battleLineup, round, sunshine }) => [Object.assign(new SaveLineupC2S(), { battleLineup, round, sunshine })],
  handIn: ({ battleLineup, round }) => Object.assign(new EndPrepareC2S(), { battleLineup, round }),
  seen: (id, round) => Object.assign(new ReqBattleStopC2S(), { id, round }),
};

/** The player's match of the finals. The manager hears of it also while the player is somewhere else. */
export class PeakDuel extends Duel {
  protected override readonly mode = GAMEMODE.peak_finals;
  protected override readonly messages = messages;

  constructor(private readonly _mgr: PeakBattleMgr) {
    super();
  }

  protected override async ask(): Promise<PeakFinalsState> {
    // What was told before a lost connection may be out of date.
    let isTold = false;
    while (!isTold) isTold = await this._mgr.Running();
    return this._mgr.peakFinalsState;
  }
  protected override async fetch(state: PeakFinalsState): Promise<boolean> {
    const { _mgr: mgr } = this;
    const isPreparing = state === PeakFinalsState.prepare;
    const isAnswered = isPreparing
      ? await mgr.ReqPrepareData()
      : await mgr.ReqFightData(mgr.battleSessionId, mgr.peakBattleState.round, PeakFightDataType.self);
    const held = isPreparing ? this.preparation : this.fight;
    return isAnswered && state === mgr.peakFinalsState && held?.round === mgr.peakBattleState.round;
  }
}
