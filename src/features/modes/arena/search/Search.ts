import { services, type WallTimer } from '#engine';
import { gg } from '#src/framework/gg';
import { MatchStatus } from '#src/network/messages/arena';
import type { MatchPlayer } from '#src/network/messages/matches';
import type { PassState } from '#src/network/messages/passes';
import type { GivenRow } from '#src/network/messages/rooms';
import type { LoginResult, ResMatchStatus, ResSoloArenaMatchResult } from '#src/network/proto/messages';
import type { ServerAnswer } from '#src/network/proto/ProtoEventS2C';
import { ReqCancelMatchC2S, ReqSoloArenaMatchC2S, ReqSoloArenaMatchResultC2S } from '#src/network/proto/ProtoSoloArena';
import { NetMgr } from '#src/network/socket/NetMgr';
import { readRow } from '../match/records';

/** What is shown of the rival. */
export interface Found {
  player: MatchPlayer;
  score: number;
  division: number;
  pass: PassState;
  row: GivenRow;
}

/** After this time, a cancellation needs no answer: the server forgets the search with the connection. */
const PATIENCE_MS = 3000;
/** Before a search that has ended begins anew: some servers answer each one so. */
const AGAIN_MS = 1000;
/** After such a silence of the server the player is told: some networks let the game through, but no socket. */
const SILENCE_MS = 10_000;
/** The head box that every player has from the start. Rivals who wear none are shown with it. */
const FIRST_FRAME = 101;

/** Searches until a rival is found: when the search ends otherwise, such as by a lost connection, it starts again. */
export class Search {
  private _cancelled: ((isCancelled: boolean) => void) | null = null;
  private _patience: WallTimer | null = null;
  private _again: WallTimer | null = null;
  private _silence: WallTimer | null = null;

  constructor(
    /** Place of the row that goes into the match, from 1. */
    private readonly _team: number,
    private readonly _found: (found: Found) => void,
  ) {}

  begin(): void {
    const { eventManager } = gg;
    eventManager.on('ProtoSoloArenaResMatchStatusS2C', this._onStatus, this);
    eventManager.on('ProtoSoloArenaResSoloArenaMatchResultS2C', this._onFound, this);
    eventManager.on('ProtoAccountLoginResultS2C', this._onLogin, this);
    this._ask();
    this._silence = services.wall.setInterval(() => gg.tzUtils.showToast('网络异常!'), SILENCE_MS);
  }
  /** For a player who has turned to something else: otherwise a match would begin without them. */
  drop(): void {
    NetMgr.instance.send(new ReqCancelMatchC2S());
    this._end(true);
  }

  private _ask(): void {
    NetMgr.instance.send(Object.assign(new ReqSoloArenaMatchC2S(), { team: this._team }));
  }

  /**
   * Cancels the search. Resolves to false when a rival was found in the same moment, and when the search is being
   * cancelled already.
   */
  cancel(): Promise<boolean> {
    if (this._cancelled) return Promise.resolve(false);
    services.wall.clear(this._again);
    NetMgr.instance.send(new ReqCancelMatchC2S());
    return new Promise((resolve) => {
      this._cancelled = resolve;
      this._patience = services.wall.setTimeout(() => this._end(true), PATIENCE_MS);
    });
  }
  /** Ends the search for good. `isCancelled` is false when a rival was found. */
  private _end(isCancelled: boolean): void {
    gg.eventManager.offTarget(this);
    for (const timer of [this._again, this._patience, this._silence]) services.wall.clear(timer);
    const cancelled = this._cancelled;
    this._cancelled = null;
    cancelled?.(isCancelled);
  }

  private _onStatus({ errorCode, obj }: ServerAnswer<ResMatchStatus>): void {
    services.wall.clear(this._silence);
    if (errorCode !== 0 || obj.status === MatchStatus.searching) return;
    // The rival is told in a separate message, which may have been lost.
    if (obj.status >= MatchStatus.inMatch) NetMgr.instance.send(new ReqSoloArenaMatchResultC2S());
    else if (this._cancelled) this._end(true);
    else {
      services.wall.clear(this._again);
      this._again = services.wall.setTimeout(() => this._ask(), AGAIN_MS);
    }
  }
  private _onLogin({ errorCode }: ServerAnswer<LoginResult>): void {
    if (errorCode === 0 && !this._cancelled) this._ask();
  }

  private _onFound({ errorCode, obj }: ServerAnswer<ResSoloArenaMatchResult>): void {
    if (errorCode !== 0 || !obj.rivalInfo) return;
    const { avatar, headBox, name, userId } = obj.rivalInfo;
    this._end(false);
    this._found({
      player: { userId, avatar, name, headBox: headBox || FIRST_FRAME },
      score: obj.score,
      division: obj.sectionId,
      pass: obj.rivalPassPayState,
      row: readRow(obj.rivalBattleLineup),
    });
  }
}
