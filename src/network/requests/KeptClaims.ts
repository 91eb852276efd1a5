import { gg } from '#src/framework/gg';
import { readMap } from '#src/framework/storage/storedMap';
import type { Fields, OncePath, RequestReply } from '#src/network/messages/requests/index';
import { newRequestId } from '#src/platform/server/GameServerCall';
import { vq_common } from '#src/platform/vq_common';
import { claim } from './claim';

interface Waiting<P extends OncePath> {
  fields: Fields<P>;
  /** Afterwards nobody wants to hear of it; never without one. */
  end?: number;
}

/** What the server has to hear of, even if the game is closed before it has spoken: until then it waits on this device. */
export class KeptClaims<P extends OncePath> {
  /** Settles when the server knows of all. */
  told: Promise<unknown> = Promise.resolve();

  /**
   * `late`: so many milliseconds after its end, a claim still counts. With `isLasting`, one that was granted stays known, for
   * whoever couldn't store what it has brought.
   */
  constructor(
    private readonly _path: P,
    private readonly _name: string,
    private readonly _late = 0,
    private readonly _isLasting = false,
  ) {}

  /** Resolves as `claim` does. */
  add(fields: Fields<P>, end?: number): Promise<RequestReply<P> | null> {
    const id = newRequestId();
    this._keep({ ...this._waiting, [id]: { fields, end } });
    return this._tell(id, fields);
  }

  /** Once in a game: those that the last one has left. */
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
    return `${this._name}${vq_common.mpsdk.openid ?? ''}`;
  }
  private get _waiting(): Record<string, Waiting<P>> {
    return readMap(this._key);
  }
  private _keep(claims: Record<string, Waiting<P>>): void {
    if (Object.keys(claims).length > 0) gg.storage.setItem(this._key, JSON.stringify(claims));
    else gg.storage.removeItem(this._key);
  }
}
