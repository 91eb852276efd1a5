import { type Color, Digits, instantiate, type Node, stopTweens, tween } from '#engine';
import { text } from '#src/ui/kit/basic';

type Tone = 'plain' | 'strong' | 'own';

const tones: Record<Tone, Color> = { plain: 0xffffff, strong: 0xffd24a, own: 0xff8a70 };
/** Most numbers at a time; more can't be read anyway. */
const MOST = 30;

const word = text('word', '', { font: 32, outlined: true, isLively: true });

/** Numbers that rise and fade. The oldest gives way when too many are seen. */
export class FloatingWords {
  private readonly _words: Node[] = [];
  private _next = 0;

  /**
   * Drawing characters for the first time holds up a frame, so it is done below the screen before the game begins: one
   * word of each tone holds all digits, the others as many characters as they will need.
   */
  constructor(private readonly _layer: Node) {
    const all = Object.keys(tones) as Tone[];
    for (let i = 0; i < MOST; i++) this.show(i < all.length ? '-0123456789' : '-00', all[i % all.length]!, 0, -2000);
  }

  show(content: string, tone: Tone, x: number, y: number): void {
    const place = this._next++ % MOST;
    const node = (this._words[place] ??= this._layer.addChild(instantiate(word)));
    const label = node.needComponent(Digits);
    label.color = tones[tone];
    label.text = content;
    node.setPosition(x, y);
    node.opacity = 255;
    node.scale = tone === 'strong' ? 1.4 : 1;
    stopTweens(node);
    tween(node)
      .to(0.45, { y: y + 34 }, 'quadOut')
      .to(0.2, { opacity: 0 })
      .start();
  }

  clear(): void {
    for (const node of this._words) {
      stopTweens(node);
      node.opacity = 0;
    }
  }
}
