import { Component, type Node, stopTweens, tween } from '#engine';

const PAGE_SECONDS = 5;
const SHRINK = 0.2;

/** Tells who comes for the first time whom he meets and what begins by itself. */
export class RoomGuide extends Component {
  static override readonly className: string = 'RoomGuide';
  static override readonly settings: readonly string[] = ['pages'];

  pages!: Node;
  private _page = -1;
  private _rules: Node | null = null;
  private _over: (() => void) | null = null;

  /** It ends where the player finds the `rules` again; `over` also when he has no time for it any more. */
  begin(rules: Node, over: () => void): void {
    this._rules = rules;
    this._over = over;
    this.node.active = true;
    this.turn();
  }

  /** By itself, or at once for who has read the page. */
  turn(): void {
    if (!this._over) return;
    this.unschedule(this.turn);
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
