import { ResCode } from '#src/network/messages/NSErrorCode';
import type { OwnedRune } from '#src/tables/rows/runes';
import type { Account } from '../accounts/Account';
import { catchUp } from '../accounts/catchUp';
import { newAccount } from '../accounts/newAccount';
import { upToDate } from '../accounts/upToDate';
import type { PlayerKey, Store } from '../store';
import { impossible, Refusal } from './Refusal';

function notLoggedIn(): never {
  throw new Refusal(ResCode.TOKEN_INVALID, '请重新登录');
}

const KEY = /"sessionKey":"([^"]*)"/;

/** One request and the record of the player who sent it. */
export class Call {
  /** By which a change is known when the client sends it again; null if the client has given it none. */
  requestId: string | null = null;
  private readonly _stored: string | undefined;
  /** The player's record. It is parsed only when it is needed: half of all requests only ask for the session key. */
  private _opened: Account | null = null;
  /** `lastRune` of the record before this request has given any runes. */
  private _lastRune = 0;

  constructor(
    readonly store: Store,
    readonly now: number,
    /** Null when the request doesn't say who sent it. */
    readonly sender: PlayerKey | null,
    /** As the client has it; the player's key may hold a shorter one. */
    readonly openId = sender?.[1] ?? '',
  ) {
    this._stored = sender ? store.accounts.get(sender) : undefined;
  }

  get player(): PlayerKey {
    return this.sender ?? notLoggedIn();
  }

  private get _account(): Account | null {
    if (this._opened || !this._stored) return this._opened;
    this._opened = upToDate(JSON.parse(this._stored), this.now);
    this._lastRune = this._opened.secrets.lastRune;
    catchUp(this);
    return this._opened;
  }

  /** The player's record. Changes to it are stored if the request is answered without a refusal. */
  get account(): Account {
    return this._account ?? notLoggedIn();
  }

  /** How the player's own client names the player in a room. */
  get ownKey(): string {
    const [gameId, , serverId] = this.player;
    return (serverId === 'null' ? [gameId, this.openId] : [serverId, gameId, this.openId]).join('_');
  }

  /** The key of the last login; empty for a player who has never logged in. */
  get sessionKey(): string {
    return KEY.exec(this._stored ?? '')?.[1] ?? '';
  }

  /** Returns the first number under this name in the player's stored record, without parsing the record. */
  firstNumber(name: string): number | null {
    const found = new RegExp(`"${name}":(\\d+)`).exec(this._stored ?? '');
    return found && Number(found[1]);
  }

  /** Creates the record of a new player. Returns false if the player has one already. */
  register(): boolean {
    if (!this.sender) impossible();
    if (this._account) return false;
    this.store.giveUserId(this.player);
    this._opened = newAccount(this.now);
    catchUp(this);
    return true;
  }

  /** What every reply tells besides its own fields: the new runes, since only the server knows their numbers. */
  get gains(): { runeList?: readonly OwnedRune[] } {
    const runeList = this._opened?.secrets.runes.filter(({ incrementId }) => incrementId > this._lastRune);
    return runeList?.length ? { runeList } : {};
  }

  /** The record as it would be stored now; null when it hasn't changed. Time that has passed changes it, too. */
  private get _news(): string | null {
    const text = this._opened && JSON.stringify(this._opened);
    return text === this._stored ? null : text;
  }

  get hasChanged(): boolean {
    return this._news !== null;
  }

  save(): void {
    const news = this.sender && this._news;
    if (this.sender && news) this.store.accounts.put(this.sender, news);
  }
}
