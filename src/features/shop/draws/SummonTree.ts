import { Component, Label, type Node, once, Particles, stopTweens, tween } from '#engine';
import { PlantRareType } from '#src/tables/rows/rarities';
import { rarityColor } from '#src/ui/kit/look';

const { rare, superRare } = PlantRareType;

/** Seconds until the tree has woken, and from then until each seed lights up, from the middle outwards. */
const WAKE = 0.75;
const waves = [0.25, 0.2, 0.15, 0.1, 0.05, 0, 0.05, 0.1, 0.15, 0.2];

/**
 * Seconds that a seed's light takes to tell what is in it, by rarity: blue is quick, purple lingers, gold takes its
 * time.
 */
const glowing: Readonly<Record<number, number>> = { 1: 0.45, 2: 0.95, 3: 1.5 };
const glowOf = (quality: number): number => glowing[quality] ?? glowing[1]!;
const HOLD = 0.25;

/** The summoning tree: asleep, or woken by a draw that is ripening in its seeds. */
export class SummonTree extends Component {
  static override readonly className: string = 'SummonTree';

  private _find(name: string): Node {
    return this.node.need(name);
  }

  private get _center(): Node {
    return this._find('crown/centerSeed/fruit');
  }
  private get _seeds(): Node[] {
    return this._find('crown/ndSeed').children.map((seed) => seed.need('fruit'));
  }

  /** Puts the tree back to sleep and ends all animations of a draw. */
  rest(): void {
    // A draw that was skipped would still come to its end, and reveal the next one too early.
    stopTweens(this);
    this._wake(false);
    const crown = this._find('crown');
    for (const node of [crown, this._find('veil'), this._find('dawn'), this._find('flash'), this._find('word')])
      stopTweens(node);
    crown.angle = 0;
    crown.scale = 1;
    for (const name of ['veil', 'dawn', 'flash', 'word']) this._find(name).opacity = 0;
    for (const fruit of [this._center, ...this._seeds]) {
      for (const node of [fruit, fruit.need('light'), fruit.need('kernel')]) stopTweens(node);
      fruit.need('light').opacity = 0;
      fruit.need('kernel').scale = 1;
      fruit.scale = 1;
      fruit.angle = 0;
    }
  }

  /** Lets the tree grow a little when the player comes. */
  greet(): void {
    const crown = this._find('crown');
    crown.scale = 0.86;
    tween(crown).to(0.6, { scale: 1 }, 'backOut').start();
  }

  private _wake(isAwake: boolean): void {
    this._find('awake').active = isAwake;
    this._find('asleep').active = !isAwake;
  }

  /** Wakes the tree with the tap that starts a draw. It sways until the answer comes. */
  stir(): void {
    this._wake(true);
    const crown = this._find('crown');
    const sway = tween(crown)
      .to(0.25, { angle: 1.5 }, 'sineOut')
      .to(0.5, { angle: -1.5 }, 'sineInOut')
      .to(0.25, { angle: 0 }, 'sineIn');
    tween(crown).forever(sway).start();
  }

  /** Lights up a seed for each plant, in the colour of its rarity. `done` runs when they are about to open. */
  ripen(qualities: readonly number[], word: string, done: () => void): void {
    this.rest();
    this._shake();
    const seeds = qualities.length === 1 ? [this._center] : this._seeds;
    const best = Math.max(...qualities);
    const ends = seeds.map((fruit, i) => {
      const quality = qualities[i] ?? 0;
      const begin = WAKE + (seeds.length === 1 ? 0 : waves[i]!);
      this._light(fruit, quality, begin, seeds.length === 1 ? 1.6 : 1.35);
      return begin + glowOf(quality);
    });
    const end = Math.max(...ends);
    this._say(word);
    if (best >= rare) this._dawn(best, end);
    tween(this)
      .delay(end + HOLD)
      .call(once(done, this))
      .start();
  }

  private _shake(): void {
    this._wake(true);
    const crown = this._find('crown');
    const sway = tween(crown).to(0.05, { angle: 2.2 }).to(0.1, { angle: -2.2 }).to(0.05, { angle: 0 });
    tween(crown)
      .to(0.08, { scaleX: 1.03, scaleY: 0.94 })
      .to(0.14, { scaleX: 1, scaleY: 1 }, 'backOut')
      .repeat(3, sway)
      .start();
    tween(this._find('veil')).to(0.5, { opacity: 150 }).start();
    this._find('falling').needComponent(Particles).restart();
  }

  /** Lights up a seed: white at first, then in the colour that betrays what comes. */
  private _light(fruit: Node, quality: number, begin: number, size: number): void {
    const light = fruit.need('light');
    light.tint = 0xffffff;
    light.scale = 0.4;
    const seconds = glowOf(quality);
    const pulses = quality >= superRare ? 3 : quality >= rare ? 2 : 0;
    const beat = (seconds * 0.7) / Math.max(1, pulses);
    const pulse = tween(light)
      .to(beat / 2, { scale: 1.15 }, 'sineOut')
      .to(beat / 2, { scale: 0.85 }, 'sineInOut');
    tween(light)
      .delay(begin - 0.25)
      .to(0.2, { opacity: 200, scale: 0.6 })
      .call(() => {
        light.tint = rarityColor(quality);
      })
      .to(seconds * 0.3, { opacity: 255, scale: 1 }, 'backOut')
      .repeat(pulses, pulse)
      .start();
    const trembling = tween(fruit).to(0.04, { angle: 7 }).to(0.08, { angle: -7 }).to(0.04, { angle: 0 });
    tween(fruit)
      .delay(begin)
      .to(seconds * 0.3, { scale: size }, 'backOut')
      .repeat(Math.round((seconds * 0.7) / 0.16), trembling)
      .start();
  }

  /** Gives the sky the colour of the best plant's rarity; gold fills the screen. */
  private _dawn(best: number, end: number): void {
    const dawn = this._find('dawn');
    dawn.tint = rarityColor(best);
    dawn.scale = 0.5;
    const seconds = glowOf(best);
    tween(dawn)
      .delay(end - seconds * 0.7)
      .to(seconds * 0.7, { opacity: best >= superRare ? 255 : 150, scale: best >= superRare ? 1.5 : 0.9 }, 'cubicIn')
      .start();
    if (best < superRare) return;
    tween(this._find('flash'))
      .delay(end - 0.1)
      .to(HOLD + 0.1, { opacity: 255 }, 'quadIn')
      .start();
  }

  private _say(word: string): void {
    const plate = this._find('word');
    plate.need('label').needComponent(Label).text = word;
    plate.scale = 0.4;
    if (word) tween(plate).delay(0.45).to(0.28, { opacity: 255, scale: 1 }, 'backOut').start();
  }
}
