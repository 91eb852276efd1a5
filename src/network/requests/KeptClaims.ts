import { gg } from '#src/framework/gg';
import { playerKey } from '#src/framework/storage/playerKey';
import { readMap } from '#src/framework/storage/storedMap';
import type { Fields, OncePath, RequestReply } from '#src/network/messages/requests/index';
import { newRequestId } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { claim } from './claim';

interface Waiting<P extends OncePath> {
  fields: Fields<P>;
  /** Server time in milliseconds after which the claim no longer counts; a claim without it never expires. */
  end?: number;
}

/**
 * Claims that the server has to get even if the game is closed before it answers: until then they wait on this device.
 */
export class KeptClaims<P extends OncePath> {
  /** Settles when the server knows of all claims. */
  told: Promise<unknown> = Promise.resolve();

  /**
   * `late`: for this many milliseconds after its end, a claim is still sent. With `isLasting`, a granted claim is kept,
   * too, since what it has brought may not have been stored.
   */
  constructor(
    private readonly _path: P,
    private readonly _name: string,
    private readonly _late = 0,
    private readonly _isLasting = false,
  ) {}

  /** Sends a claim, and keeps it on this device until the server answers. Resolves as `claim` does. */
  add(fields: Fields<P>, end?: number): Promise<RequestReply<P> | null> {
    const id = newRequestId();
    this._keep({ ...this._waiting, [id]: { fields, end } });
    return this._tell(id, fields);
  }

  /** Sends all waiting claims again, such as those that were left when the game was closed. */
  tellLeft(): Promise<RequestReply<P> | null>[] {
    const { now } = vq_common.servertime;
    const left = Object.entries(this._waiting).filter(([, { end }]) => end === undefined || now < end + this._late);
    this._keep(Object.fromEntries(left));
    return left.map(([id, { fields }]) => this._tell(id, fields));
  }

  private _tell(id: string, fields: Fields<P>): Promise<RequestReply<P> | null> {
    const heard = claim(this._path, fields, id).then((reply) => {
      if (reply && this._isLasting) return reply;
      const { [id]: _, ...others } = this._waiting;
      this._keep(others);
      return reply;
    });
    this.told = Promise.all([this.told, heard]);
    return heard;
  }

  private get _key(): string {
    return playerKey(this._name);
  }
  private get _waiting(): Record<string, Waiting<P>> {
    return readMap(this._key);
  }
  private _keep(claims: Record<string, Waiting<P>>): void {
    if (Object.keys(claims).length > 0) gg.storage.setItem(this._key, JSON.stringify(claims));
    else gg.storage.removeItem(this._key);
  }
}
