import { ResCode } from '#src/network/messages/NSErrorCode';
import type { OwnedRune } from '#src/tables/rows/runes';
import type { ServerTables } from '#src/tables/server/index';
import type { Account } from '../accounts/Account';
import { catchUp } from '../accounts/catchUp';
import { newAccount } from '../accounts/newAccount';
import { upToDate } from '../accounts/upToDate';
import type { PlayerKey, Store } from '../store';
import { Refusal } from './Refusal';

function notLoggedIn(): never {
  throw new Refusal(ResCode.TOKEN_INVALID, '请重新登录');
}

const KEY = /"sessionKey":"([^"]*)"/;

/** One request and the record of the player who sent it. */
export class Call {
  private readonly _stored: string | undefined;
  /** Opened when somebody needs it: half of all requests only ask for the session key. */
  private _opened: Account | null = null;
  /** The newest one before anything was given. */
  private _lastRune = 0;

  constructor(
    readonly tables: ServerTables,
    readonly store: Store,
    readonly now: number,
    /** Null when he hasn't said who he is. */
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
    this._opened = upToDate(JSON.parse(this._stored), this.tables, this.now);
    this._lastRune = this._opened.secrets.lastRune;
    catchUp(this);
    return this._opened;
  }

  /** Changes to it count once the request is answered without a refusal. */
  get account(): Account {
    return this._account ?? notLoggedIn();
  }

  /** How the player's own client names him in a room. */
  get ownKey(): string {
    const [gameId, , serverId] = this.player;
    return (serverId === 'null' ? [gameId, this.openId] : [serverId, gameId, this.openId]).join('_');
  }

  /** As the last login has left it; empty for who has never logged in. */
  get sessionKey(): string {
    return KEY.exec(this._stored ?? '')?.[1] ?? '';
  }

  /** The first number under this name in the stored record, which stays closed. */
  firstNumber(name: string): number | null {
    const found = new RegExp(`"${name}":(\\d+)`).exec(this._stored ?? '');
    return found && Number(found[1]);
  }

  /** True when the player is new. */
  register(): boolean {
    if (!this.sender) throw new Refusal(ResCode.PARAM_ERROR);
    if (this._account) return false;
    this.store.giveUserId(this.player);
    this._opened = newAccount(this.tables, this.now);
    catchUp(this);
    return true;
  }

  /** What any reply tells besides its own: runes are known by numbers that only the server gives. */
  get gains(): { runeList?: readonly OwnedRune[] } {
    const runeList = this._opened?.secrets.runes.filter(({ incrementId }) => incrementId > this._lastRune);
    return runeList?.length ? { runeList } : {};
  }

  /** As it would be stored now; time that has passed changes it, too. Null when it stands as it was. */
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
