import type { Session } from '../socket/Session';
import type { Store } from '../store';
import { Listener } from './Listener';
import { Scene } from './scene';

/** Minutes of the day between which the hall talks. */
const [OPENS, CLOSES] = [19 * 60 + 30, 21 * 60];

/** Who hears what somebody says. */
export interface Audience {
  sessions: readonly Session[];
  /** Over which it is said; 0 for none. */
  match: number;
}

/** Tells everybody who is connected what the tournament means to him. It lies in memory: who logs in begins anew. */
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

  /** What has changed, once it is on the disk. */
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

  /** Who plays in a match with somebody, or watches it, and he himself. */
  around(session: Session, sessions: readonly Session[]): Session[] {
    const scene = this.scene();
    const match = scene.seatsOf(session.userId)[0]?.match;
    const players = new Set(match?.seats.map((seat) => String(scene.entrants[seat]!.guest.player)));
    const isThere = (other: Session): boolean =>
      players.has(String(other.player)) || this.of(other).watcher?.match === match?.id;
    return sessions.filter((other) => other === session || (match && isThere(other)));
  }

  /** Who is in the hall talks there in the evening. */
  chatRoom(session: Session, sessions: readonly Session[]): Audience | null {
    const date = new Date(this._now());
    const minutes = date.getHours() * 60 + date.getMinutes();
    const isOpen = minutes >= OPENS && minutes < CLOSES && this.of(session).isInHall;
    return isOpen ? { match: 0, sessions: sessions.filter((other) => this.of(other).isInHall) } : null;
  }

  /** Who watches a match shouts to all who watch it. */
  spectators(session: Session, sessions: readonly Session[]): Audience | null {
    const match = this.of(session).watcher?.match;
    return match ? { match, sessions: sessions.filter((other) => this.of(other).watcher?.match === match) } : null;
  }
}
