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
  /** What everybody is told when the record has changed. */
  protected abstract readonly news: RedPoints;

  private _home: RequestReply<P> | null = null;
  /** How often the server has told it. */
  private _heard = 0;
  private _loading: Promise<boolean> | null = null;
  private _changes = 0;

  constructor() {
    gg.eventManager.on('TransskyUpdate', this._dayBegan, this);
  }

  /** An answer that is still on its way is of yesterday, too. */
  private _dayBegan(): void {
    this._changes++;
    this.renew();
  }

  /** When it is over; 0 where that isn't known, or never. */
  protected get end(): number {
    return 0;
  }

  /** What was known is of yesterday. The server refuses to tell of what ended with that day. */
  protected renew(): void {
    const isOver = this.end > 0 && this.end <= vq_common.servertime.now;
    if (this._home && !isOver) void this.load();
  }

  /** Null before the first reply. */
  get home(): RequestReply<P> | null {
    return this._home;
  }

  /** Asks anew. False when nobody answers; what was known stays. */
  load(): Promise<boolean> {
    const loading: Promise<boolean> = this._ask().then((isThere) =>
      this._loading === loading ? isThere : this._loading!,
    );
    this._loading = loading;
    return loading;
  }

  private async _ask(): Promise<boolean> {
    for (;;) {
      const changes = this._changes;
      const reply = await lookUp(this.homePath, {} as Fields<P>);
      if (!reply) return askLater(this.load, this);
      // Something was claimed while the reply was on its way, or a day began: it tells of the time before.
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
    const heard = this._heard;
    const reply = await claim(path, fields);
    if (!reply) return null;
    if (isOfToday(reply) && heard === this._heard) this.change((home) => changed(reply, home));
    // a record that came meanwhile may tell of it already; the page draws itself from it
    else await this.load();
    return reply;
  }

  /** Something was won or paid. The record may tell of it already: added to it, some could be spent twice. */
  protected loadAnew(): void {
    this._changes++;
    void this.load();
  }

  /** Shown at once, so that nobody buys it twice. A late answer may tell of what the record knows already, or of yesterday: so that is asked for anew. */
  protected noteBought(changed: (home: RequestReply<P>) => Partial<RequestReply<P>>): void {
    this.change(changed);
    void this.load();
  }

  /** What was bought or claimed, before the server tells the whole record again. */
  protected change(changed: (home: RequestReply<P>) => Partial<RequestReply<P>>): void {
    this._changes++;
    if (this._home) this._home = { ...this._home, ...changed(this._home) };
    this.tell();
  }

  protected tell(): void {
    gg.eventManager.emit('OnUpdateRedPot', this.news);
  }
}
