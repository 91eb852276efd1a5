import { PeakFinalsState } from '#src/network/messages/matches';
import { PeakFightDataType } from '#src/network/messages/tournament';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { type Telling, tell } from '../socket/answering';
import type { MatchNow } from './matchNow';
import { tellRecord } from './records';
import { match as rules } from './rules';
import type { Scene } from './scene';
import type { Viewer } from './told';
import type { Match } from './Week';

const {
  ProtoChampionshipsPlaybackPrepareDataS2C: PREPARATION,
  ProtoChampionshipsSyncBattleLineupS2C: ROWS,
  ProtoChampionshipsSyncPrepareS2C: READY,
} = ProtoEventType;

const { battle, over, prepare } = PeakFinalsState;

/** The messages about players who have become ready since the last time, or aren't any more. */
export function* tellReady(scene: Scene, match: Match, { ready, round }: MatchNow, told: boolean[]): Iterable<Telling> {
  for (const [seat, entrant] of match.seats.entries()) {
    const prepare = ready[seat]!;
    if (prepare === (told[seat] ?? false)) continue;
    const userId = scene.entrants[entrant]!.guest.id;
    yield tell(READY, { id: match.id, round, isLeft: seat === 0, userId, prepare });
    told[seat] = prepare;
  }
}

/**
 * A player who watches a match of others. The clock decides what is shown, but each fight that was begun is shown to
 * its end.
 */
export class Watcher {
  private _round = 0;
  private _state = PeakFinalsState.none;
  private _ready: boolean[] = [];
  /** When the player has seen the current fight, at the latest. */
  private _busyUntil = 0;

  constructor(readonly match: number) {}

  *news(scene: Scene, match: Match, viewer: Viewer): Iterable<Telling> {
    if (this._busyUntil > scene.now && this._busyUntil <= scene.now + rules.fightTime) return;
    const seen = scene.see(match);
    const { id } = match;
    const isNew = seen.state !== this._state || seen.round !== this._round;
    const wasPreparing = this._state === prepare && this._round === seen.round;
    this._state = seen.state;
    this._round = seen.round;
    const [left, right] = seen.rows.map((row) => JSON.stringify(row));
    if (seen.state === over) {
      if (isNew) yield tellRecord(scene, match, seen.round + 1, PeakFightDataType.watchBattle, viewer);
    } else if (isNew && seen.state === prepare) {
      this._ready = [...seen.ready];
      yield tell(PREPARATION, {
        id,
        round: seen.round,
        leftHp: seen.lives[0],
        rightHp: seen.lives[1],
        stopTime: seen.stop,
        leftBattleLineup: left,
        rightBattleLineup: right,
        leftPrepare: seen.ready[0],
        rightPrepare: seen.ready[1],
      });
    } else if (isNew && seen.state === battle && wasPreparing) {
      yield tell(ROWS, { id, round: seen.round, leftBattleLineup: left, rightBattleLineup: right });
    } else if (isNew && seen.state === battle) {
      this.begins(scene.now);
      yield tellRecord(scene, match, seen.round, PeakFightDataType.watchBattle, viewer);
    } else if (seen.state === prepare) yield* tellReady(scene, match, seen, this._ready);
  }

  /** Called when the player has been sent a fight. */
  begins(now: number): void {
    this._busyUntil = now + rules.fightTime;
  }
  /** Called when the player has seen that fight. */
  ends(): void {
    this._busyUntil = 0;
  }
}
