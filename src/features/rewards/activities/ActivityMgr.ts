import type { RedPoints } from '#src/framework/events/RedPoints';
import { gg } from '#src/framework/gg';
import type { Fields, FreePath, OncePath, RequestReply } from '#src/network/messages/requests/index';
import { askLater, lookUp } from '#src/network/requests/askServer';
import { isOfToday } from '#src/network/requests/booked';
import { claim } from '#src/network/requests/claim';
import { vq_common } from '#src/platform/vq_common';

/**
 * What the game knows of an activity: its home record, as the server has told it last. Each activity adds its end, its
 * rows and what the player can claim. `P` is the path of the home record.
 */
export abstract class ActivityMgr<P extends FreePath> {
  protected abstract readonly homePath: P;
  /** The red points that are announced when the record has changed. */
  protected abstract readonly news: RedPoints;

  private _home: RequestReply<P> | null = null;
  /** How often the server has sent the record. */
  private _heard = 0;
  private _loading: Promise<boolean> | null = null;
  private _changes = 0;

  constructor() {
    gg.eventManager.on('TransskyUpdate', this._dayBegan, this);
  }

  /** Called on a new day. An answer that is still on its way is of yesterday, too, and is dropped. */
  private _dayBegan(): void {
    this._changes++;
    this.renew();
  }

  /** When the activity ends; 0 if that isn't known, or never. */
  get end(): number {
    return 0;
  }

  /** Asks for the new day's record. For an activity that ended with the old day the server refuses to send one. */
  protected renew(): void {
    const isOver = this.end > 0 && this.end <= vq_common.servertime.now;
    if (this._home && !isOver) void this.load();
  }

  /** Null before the first reply. */
  get home(): RequestReply<P> | null {
    return this._home;
  }

  /** Asks for the record again. False when the server doesn't answer; the old record stays then. */
  load(): Promise<boolean> {
    const loading: Promise<boolean> = this._ask().then((isThere) =>
      this._loading === loading ? isThere : this._loading!,
    );
    this._loading = loading;
    return loading;
  }

  /** Loads all that the activity's page shows: some have tables beside the record. False if anything is missing. */
  loadAll(): Promise<boolean> {
    return this.load();
  }

  private async _ask(): Promise<boolean> {
    for (;;) {
      const changes = this._changes;
      const reply = await lookUp(this.homePath, {} as Fields<P>);
      if (!reply) return askLater(this.load, this);
      // Something was claimed while the reply was on its way, or a day began: the reply is out of date.
      if (changes !== this._changes) continue;
      this._home = reply;
      this._heard++;
      this.tell();
      return true;
    }
  }

  /** Claims, and notes in the record what the reply tells of it. Null when the server refuses. */
  protected async take<Q extends OncePath>(
    path: Q,
    fields: Fields<Q>,
    changed: (reply: RequestReply<Q>, home: RequestReply<P>) => Partial<RequestReply<P>>,
  ): Promise<RequestReply<Q> | null> {
    const note = this.noting(changed);
    const reply = await claim(path, fields);
    if (reply) await note(reply);
    return reply;
  }

  /** Called before the server is asked: returns a function that notes in the record what the reply tells. */
  protected noting<R extends object>(
    changed: (reply: R, home: RequestReply<P>) => Partial<RequestReply<P>>,
  ): (reply: R) => Promise<void> {
    const heard = this._heard;
    return async (reply) => {
      if (isOfToday(reply) && heard === this._heard) this.change((home) => changed(reply, home));
      // A record that came meanwhile may contain the change already, so the page draws itself from a new one.
      else await this.load();
    };
  }

  /**
   * Loads the record again after something was won or paid. That isn't added to the old record, which may contain it
   * already: then some of it could be spent twice.
   */
  protected loadAnew(): void {
    this._changes++;
    void this.load();
  }

  /**
   * Shows a purchase at once, so that the player doesn't buy it twice. When the answer comes late, the record may
   * contain the purchase already, or be of another day, so it is loaded again.
   */
  protected noteBought(changed: (home: RequestReply<P>) => Partial<RequestReply<P>>): void {
    this.change(changed);
    void this.load();
  }

  /** Notes in the record what was bought or claimed, until the server sends the whole record again. */
  protected change(changed: (home: RequestReply<P>) => Partial<RequestReply<P>>): void {
    this._changes++;
    if (this._home) this._home = { ...this._home, ...changed(this._home) };
    this.tell();
  }

  protected tell(): void {
    gg.eventManager.emit('OnUpdateRedPot', this.news);
  }
}
