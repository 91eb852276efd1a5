import { isRunning, PeakFinalsState } from '#src/network/messages/matches';
import { MatchStatus, PeakBattleOpenType } from '#src/network/messages/tournament';
import { ProtoEventType } from '#src/network/proto/ProtoEventType';
import { type Telling, tell } from '../socket/answering';
import { noticeOf } from '../socket/notices';
import type { Session } from '../socket/Session';
import { placeOf } from './finals';
import { resultOf, type Scene } from './scene';
import { endOf, type OwnStatus, statusOf } from './status';
import { tellReady, type Watcher } from './Watcher';

const {
  ProtoChampionshipsNoticeOpenS2C: STAGE,
  ProtoChampionshipsNoticeQualifierS2C: QUALIFIED,
  ProtoChampionshipsNoticeStopRankS2C: PLACE,
  ProtoChampionshipsResDataS2C: HALL,
  ProtoChampionshipsResResultS2C: RESULT,
  ProtoChampionshipsSyncStatusS2C: STATUS,
  ProtoChatNoticeS2C: NOTICE,
} = ProtoEventType;

const isSame = (a: OwnStatus, b: OwnStatus): boolean => a.id === b.id && a.round === b.round && a.status === b.status;

const tellStatus = ({ isFresh: _, match: __, ...fields }: OwnStatus, isBack: boolean): Telling =>
  tell(STATUS, { ...fields, isBack });

/** A connected player, and what they have been told. Whatever differs from it is news. */
export class Listener {
  isInHall = false;
  watcher: Watcher | null = null;
  private _stage = '';
  /** Whether the round of that stage was still waiting to begin. */
  private _waited = false;
  private _results = new Set<number>();
  /** How the player's own match stood the last time; null before the first one. */
  private _status: OwnStatus | null = null;
  private _ready: boolean[] = [];
  /** The week whose final place the player has been told. */
  private _place = 0;

  constructor(private readonly _session: Session) {}

  /** Returns the messages that the player hasn't got yet: first what has ended, then the stage, then the status. */
  *news(scene: Scene): Iterable<Telling> {
    if (this.isInHall) yield* this._tellResults(scene);
    yield* this._tellEnd(scene);
    yield* this._tellStage(scene);
    yield* this._tellStatus(scene);
    yield* this._tellPlace(scene);
    const watched = this.watcher && scene.week.matches.find(({ id }) => id === this.watcher!.match);
    if (watched) yield* this.watcher!.news(scene, watched, this._session);
  }

  joinHall(scene: Scene): Telling {
    this.isInHall = true;
    this._results = new Set(scene.week.matches.filter(scene.isOver).map(({ id }) => id));
    return tell(HALL, scene.tellHall(this._session.userId));
  }

  private *_tellResults(scene: Scene): Iterable<Telling> {
    for (const match of scene.week.matches) {
      if (this._results.has(match.id) || !scene.isOver(match)) continue;
      this._results.add(match.id);
      yield tell(RESULT, { id: match.id, result: resultOf(match), status: MatchStatus.over });
    }
  }

  /** Players in the hall ask for its list again when they are told of a new stage. */
  private *_tellStage(scene: Scene): Iterable<Telling> {
    const { rounds, stage } = scene.week;
    const isWaiting = scene.round.some(({ begin }) => begin === null);
    const hasBegun = this._waited && !isWaiting;
    const isNew = scene.key !== this._stage;
    const isFirst = this._stage === '';
    this._stage = scene.key;
    this._waited = isWaiting;
    if (isNew) {
      // Told before the stage, which would make it old news. Shortly before the player's match, its status is told
      // instead.
      if (scene.hasQualified(this._session) && !statusOf(scene, this._session.userId)) yield tell(QUALIFIED, {});
      yield tell(STAGE, { rounds, status: stage });
      const champion = scene.entrants[scene.week.out.at(-1) ?? -1];
      if (!isFirst && stage === PeakBattleOpenType.battleEnd && champion)
        yield tell(NOTICE, noticeOf('champion', champion.guest.name));
    } else if (hasBegun && this.isInHall) yield this.joinHall(scene);
  }

  /** Tells how the player's match has ended, even if the next one is announced already. */
  private *_tellEnd(scene: Scene): Iterable<Telling> {
    const last = this._status;
    const end = last && isRunning(last.status) && endOf(scene, this._session.userId, last.id);
    if (!end) return;
    this._status = end;
    yield tellStatus(end, false);
  }

  private *_tellStatus(scene: Scene): Iterable<Telling> {
    const status = statusOf(scene, this._session.userId);
    if (!status) return;
    const last = this._status;
    const isNew = !last || !isSame(last, status);
    const isOver = status.status === PeakFinalsState.over;
    // Players who weren't there aren't told of a match that is over.
    if (isOver ? isNew && status.isFresh : isNew || status.stopTime > last.stopTime) {
      this._ready = [];
      yield tellStatus(status, false);
    }
    this._status = status;
    if (status.status === PeakFinalsState.prepare)
      yield* tellReady(scene, status.match, scene.see(status.match), this._ready);
  }

  /** The status message for a player who comes back to the game. A match of an earlier week counts as over. */
  comeBack(scene: Scene): Telling {
    const status = statusOf(scene, this._session.userId);
    if (status) return tellStatus(status, true);
    return tell(STATUS, { rounds: scene.week.rounds, status: PeakFinalsState.over, isBack: true });
  }

  /** Tells the final place once in each connection, until the player has confirmed it. */
  private *_tellPlace(scene: Scene): Iterable<Telling> {
    const { store, week } = scene;
    const { player, userId } = this._session;
    if (this._place === week.number || week.out.length === 0) return;
    const ranking = placeOf(week, scene.find(userId));
    if (!ranking) return;
    this._place = week.number;
    if (!store.tournaments.hasReceived(week.number, player!)) yield tell(PLACE, { ranking });
  }
}
