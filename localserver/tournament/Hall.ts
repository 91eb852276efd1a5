import { TALK_FROM, TALK_UNTIL } from '#src/network/messages/tournament';
import type { Session } from '../socket/Session';
import type { Store } from '../store';
import { Listener } from './Listener';
import { Scene } from './scene';

/** Who gets a chat message. */
export interface Audience {
  sessions: readonly Session[];
  /** The match that it is about; 0 for none. */
  match: number;
}

/**
 * Tells connected players what happens in the tournament. What each has been told is kept only in memory, for one
 * connection.
 */
export class Hall {
  private readonly _listeners = new WeakMap<Session, Listener>();

  constructor(
    private readonly _store: Store,
    private readonly _now: () => number,
  ) {}

  scene(): Scene {
    return new Scene(this._store, this._now());
  }

  of(session: Session): Listener {
    let listener = this._listeners.get(session);
    if (!listener) {
      listener = new Listener(session);
      this._listeners.set(session, listener);
    }
    return listener;
  }

  /** Tells players what has changed for them. Call it once the change is on the disk. */
  tell(sessions: readonly Session[]): void {
    let scene: Scene | null = null;
    for (const session of sessions)
      try {
        scene ??= this.scene();
        for (const { data, event } of this.of(session).news(scene)) session.send(event, data);
      } catch (error) {
        console.error('the tournament could not be told:', error);
      }
  }

  /** The player's own session, and those of all who play in or watch the same match. */
  around(session: Session, sessions: readonly Session[]): Session[] {
    const scene = this.scene();
    const match = scene.seatsOf(session.userId)[0]?.match;
    const players = new Set(match?.seats.map((seat) => String(scene.entrants[seat]!.guest.player)));
    const isThere = (other: Session): boolean =>
      players.has(String(other.player)) || this.of(other).watcher?.match === match?.id;
    return sessions.filter((other) => other === session || (match && isThere(other)));
  }

  /** Who gets a message from the hall; null if the player isn't there, or outside the hours for chat. */
  chatRoom(session: Session, sessions: readonly Session[]): Audience | null {
    const date = new Date(this._now());
    const minutes = date.getHours() * 60 + date.getMinutes();
    const isOpen = minutes >= TALK_FROM && minutes < TALK_UNTIL && this.of(session).isInHall;
    return isOpen ? { match: 0, sessions: sessions.filter((other) => this.of(other).isInHall) } : null;
  }

  /** Who gets a message of a player who watches a match: all who watch it. Null if the player watches none. */
  spectators(session: Session, sessions: readonly Session[]): Audience | null {
    const match = this.of(session).watcher?.match;
    return match ? { match, sessions: sessions.filter((other) => this.of(other).watcher?.match === match) } : null;
  }
}
