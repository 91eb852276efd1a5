import { services, type WallTimer } from '#engine';
import type { Fields, RequestPath, RequestReply } from '#src/network/messages/requests/index';
import { CommonRequest } from './CommonRequest';

const PAUSE_MS = 500;

/**
 * Tells the server that the player did something `amount` times; calls `answered` once the server has accepted or
 * refused it.
 */
type Send<Kind> = (kind: Kind, amount: number, answered: () => void) => void;

/**
 * Sends a report, for use in a `Send`. Refusals aren't shown, and the next report only goes out when `heard` has done
 * with the reply.
 */
export function tellServer<P extends RequestPath>(
  path: P,
  fields: Fields<P>,
  heard: (reply: RequestReply<P>) => unknown,
  answered: () => void,
): void {
  const done = async (reply: RequestReply<P>): Promise<void> => {
    await heard(reply);
    answered();
  };
  CommonRequest.getInstance().toRequest(path, fields, done, answered, false);
}

/**
 * Counts what the player does for tasks whose progress the server keeps. Each kind is reported separately, half a
 * second after it was last counted. What is counted during a report goes into the next one.
 */
export class TaskReports<Kind> {
  private readonly _waiting = new Map<Kind, number>();
  private readonly _timers = new Map<Kind, WallTimer>();
  /** What was reported, but isn't answered yet. */
  private readonly _told = new Map<Kind, number>();

  constructor(private readonly _send: Send<Kind>) {}

  add(kind: Kind, amount = 1): void {
    this._waiting.set(kind, (this._waiting.get(kind) ?? 0) + amount);
    services.wall.clear(this._timers.get(kind));
    this._timers.set(
      kind,
      services.wall.setTimeout(() => this._tell(kind), PAUSE_MS),
    );
  }

  /** What is counted here, but not yet by the server. */
  pending(kind: Kind): number {
    return (this._waiting.get(kind) ?? 0) + (this._told.get(kind) ?? 0);
  }

  private _tell(kind: Kind): void {
    const amount = this._waiting.get(kind);
    if (!amount || this._told.has(kind)) return;
    this._waiting.delete(kind);
    this._told.set(kind, amount);
    this._send(kind, amount, () => {
      this._told.delete(kind);
      this._tell(kind);
    });
  }
}
