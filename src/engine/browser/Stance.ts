/** Gap between a text field and the keyboard, in CSS pixels. */
const MARGIN = 8;
/** How long the keyboard may take to go away when the player has finished typing. */
const PATIENCE_MS = 1000;

const HELD = ['inset', 'width', 'height', 'transform', 'transform-origin'];

const pageSize = (): string => `${window.innerWidth} ${window.innerHeight}`;

/**
 * Some browsers shrink the page for the keyboard, which would squeeze the game into a strip or turn it. So the game
 * keeps its size and direction while the player types, and only moves up until the text field is visible.
 */
export class Stance {
  private _isTyping = false;
  private _page: string | null = null;
  private _top = 0;
  private _patience = 0;

  constructor(private readonly _game: HTMLElement) {
    window.addEventListener('resize', () => this._look());
  }

  hold(): void {
    this._isTyping = true;
    clearTimeout(this._patience);
    if (this._page) return;
    this._page = pageSize();
    const { left, top, width, height, transform, transformOrigin } = getComputedStyle(this._game);
    this._top = Number.parseFloat(top) || 0;
    Object.assign(this._game.style, { inset: `${top} auto auto ${left}`, width, height, transform, transformOrigin });
  }

  show(field: Element): void {
    const { style } = this._game;
    const moved = this._top - Number.parseFloat(style.top);
    const { top, bottom } = field.getBoundingClientRect();
    const seen = window.visualViewport;
    const end = seen ? seen.offsetTop + seen.height : window.innerHeight;
    const up = Math.max(0, Math.min(bottom + moved + MARGIN - end, top + moved));
    if (Math.abs(up - moved) > 0.5) style.top = `${this._top - up}px`;
  }

  /** Ends typing: the game takes the page's size again as soon as the keyboard is gone. */
  letGo(): void {
    this._isTyping = false;
    this._game.style.top = `${this._top}px`;
    this._patience = window.setTimeout(() => this._free(), PATIENCE_MS);
    this._look();
  }

  private _look(): void {
    if (!this._isTyping && this._page === pageSize()) this._free();
  }

  private _free(): void {
    clearTimeout(this._patience);
    this._page = null;
    for (const name of HELD) this._game.style.removeProperty(name);
  }
}
