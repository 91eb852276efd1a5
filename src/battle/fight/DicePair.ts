import { Component, type Node, type NodeSpec, stopTweens, tween, use } from '#engine';
import { box, group, icon } from '#src/ui/kit/basic';
import { color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';

/** Places of the dots, as on the keys of a number pad, for each face. */
const faces: readonly (readonly number[])[] = [
  [4],
  [2, 6],
  [2, 4, 6],
  [0, 2, 6, 8],
  [0, 2, 4, 6, 8],
  [0, 2, 3, 5, 6, 8],
];
const SIDE = 104;
const STEP = 28;
/** Seconds between two faces while a die rolls. */
const BLUR = 0.07;
/** Seconds in which the dice shrink away, and in which the sign of who begins grows. */
const GONE = 0.3;
const SIGN = 0.2;
/** Seconds for which the sign stays. */
const POINTING = 1.5;

const drawFace = (die: Node, number: number): void => {
  for (const [i, dot] of die.need('_face').children.entries()) dot.active = faces[number - 1]!.includes(i);
};

/** The dice that decide which of the two players begins. */
export class DicePair extends Component {
  static override readonly className: string = 'DicePair';

  private _turns = 0;

  spin(): void {
    const { node } = this;
    stopTweens(node);
    Object.assign(node, { active: true, scale: 0 });
    tween(node).to(0.2, { scale: 1 }, 'backOut').start();
    for (const die of node.children) {
      die.need('first').active = false;
      die.need('_face').scale = 1;
      tween(die.need('_face')).by(0.7, { angle: 720 }, 'quadOut').to(0, { angle: 0 }).start();
    }
    this.schedule(this._blur, BLUR);
  }

  private _blur(): void {
    this._turns++;
    for (const [i, die] of this.node.children.entries()) drawFace(die, ((this._turns * (i + 2)) % 6) + 1);
  }

  settle(...numbers: readonly [own: number, other: number]): void {
    this.unschedule(this._blur);
    for (const [i, die] of this.node.children.entries()) drawFace(die, numbers[i]!);
  }

  /**
   * Takes the dice away and points with a hand at the player who begins. Returns the seconds until the hand is there; it
   * goes by itself a little later.
   */
  pointAt(first: 0 | 1): number {
    for (const [i, die] of this.node.children.entries()) {
      tween(die.need('_face')).to(GONE, { scale: 0 }).start();
      const sign = die.need('first');
      sign.active = i === first;
      sign.scale = 0;
      tween(sign).delay(GONE).to(SIGN, { scale: 1 }, 'backOut').start();
    }
    tween(this.node)
      .delay(GONE + SIGN + POINTING)
      .call(() => this.clear())
      .start();
    return GONE + SIGN;
  }

  clear(): void {
    this.unschedule(this._blur);
    stopTweens(this.node);
    this.node.active = false;
  }
}

const die = (name: string, x: number): NodeSpec =>
  group(name, { at: [x, 0] }, [
    box(
      '_face',
      {
        fill: [0xffffff, 0xf1e4c8],
        radius: 24,
        edge: { color: color.wood, width: 5 },
        lip: { color: 0xa8743a, height: 7 },
      },
      { size: [SIDE, SIDE] },
      Array.from({ length: 9 }, (_, i) =>
        box(
          `dot${i}`,
          { fill: color.red, radius: 11 },
          { size: [22, 22], at: [((i % 3) - 1) * STEP, (1 - Math.floor(i / 3)) * STEP + 3], active: false },
        ),
      ),
    ),
    group('first', { active: false }, [
      badge('word', '先手', { color: color.green, font: 42 }),
      icon('hand', 'resFirstLoadHalvex/textures/guide/finger', { size: [90, 90], at: [0, -76], angle: 180 }),
    ]),
  ]);

/** The player with the higher number begins. */
export const dicePair: NodeSpec = group('dice', { at: [0, 70], active: false, extra: [use(DicePair)] }, [
  die('own', -150),
  die('other', 150),
]);
