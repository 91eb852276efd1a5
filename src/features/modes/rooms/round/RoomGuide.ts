import { Component, type Node, services, stopTweens, tween } from '#engine';
import { isTooNew } from '#src/ui/base/isTooNew';

const PAGE_SECONDS = 5;
const SHRINK = 0.2;

/** Tells a player who is in a ranked room for the first time whom they meet, and that fights begin by themselves. */
export class RoomGuide extends Component {
  static override readonly className: string = 'RoomGuide';
  static override readonly settings: readonly string[] = ['pages'];

  pages!: Node;
  private _page = -1;
  /** When the current page came, in real time. */
  private _since = 0;
  private _rules: Node | null = null;
  private _over: (() => void) | null = null;

  /** At its end, the guide shrinks into the button `rules`. `over` also runs when the fight comes first. */
  begin(rules: Node, over: () => void): void {
    this._rules = rules;
    this._over = over;
    this.node.active = true;
    this.turn();
  }

  /** Called when the player taps. */
  tap(): void {
    if (!isTooNew(this._since)) this.turn();
  }

  /** Turns the page, after some seconds or when the player taps. */
  turn(): void {
    if (!this._over) return;
    this.unschedule(this.turn);
    this._since = services.wall.now();
    this._page++;
    const { children } = this.pages;
    for (const [i, page] of children.entries()) page.active = i === this._page;
    if (this._page < children.length) this.scheduleOnce(this.turn, PAGE_SECONDS, { ignoreSpeed: true });
    else this._shrink();
  }

  private _shrink(): void {
    const { x, y } = this._rules!;
    tween(this.node)
      .to(SHRINK, { scale: 0, x, y }, 'sineIn')
      .call(() => this.end())
      .start();
  }

  end(): void {
    const over = this._over;
    this._over = null;
    stopTweens(this.node);
    this.unschedule(this.turn);
    this.node.active = false;
    over?.();
  }
}
