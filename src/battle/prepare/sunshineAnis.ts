import { convertPoint, instantiate, Label, type Node, services, stopTweens, tween, type Vec2 } from '#engine';
import { icon } from '#src/ui/kit/basic';
import { topic } from './topic';

const drop = icon('yg', 'resComm/textures/currency/sunshine', { size: [44, 44] });
const GAINED = 0x97ff69;
const SPENT = 0xffd9a0;
/** Seconds between two drops, and those in which one hops aside. */
const HOP = 0.3;

/** How a drop leaves a talent or a helper: it leaps out, and drifts for a moment before it flies to the counter. */
export interface Leap {
  out: Vec2;
  /** Seconds of the leap; 0.3 when absent. */
  leap?: number;
  drift: Vec2;
  /** Seconds of the flight to the counter. */
  flight: number;
}

/** Animations of sunshine that is gained and spent. */
export const sunshineAnis = topic({
  /** Shows a change beside the counter; spent sunshine falls from it. */
  playSubYgIconAni(change: number): void {
    if (!change) return;
    const { node } = this.ygSubLabel;
    const counter = this.getYgParent();
    this.ygSubLabel.text = change > 0 ? `+${change}` : String(change);
    this.ygSubLabel.color = change > 0 ? GAINED : SPENT;
    stopTweens(node);
    node.active = true;
    node.opacity = 255;
    node.scale = 0.4;
    tween(node)
      .to(0.14, { scale: 1.15 }, 'sineOut')
      .to(0.1, { scale: 1 })
      .delay(0.5)
      .to(0.25, { opacity: 0 })
      .call(() => {
        node.active = false;
      })
      .start();
    for (let i = 0; i < Math.min(-change, 3); i++) {
      const spent = counter.addChild(instantiate({ ...drop, at: [-52 + i * 16, 0], scale: 0.7 }));
      tween(spent)
        .delay(i * 0.06)
        .to(0.1, { y: 14 }, 'sineOut')
        .to(0.35, { y: -58, opacity: 0 }, 'sineIn')
        .call(() => spent.destroy())
        .start();
    }
  },

  /** Ends the animations that a fight covers. After the fight they would seem to belong to the next round. */
  _endSunshineAnis(): void {
    const { node } = this.ygSubLabel;
    stopTweens(node);
    node.active = false;
    for (const spent of this.getYgParent().children.filter(({ name }) => name === drop.name)) spent.destroy();
  },

  /** Lets `count` drops fly from a node to the counter. Some modes show a message that begins with `told` instead. */
  playYGDownAni(count: number, from: Node, _told?: string): void {
    const layer = this.getSenceTopTempNode();
    const counter = this.getYgParent();
    const mark = counter.need('icon');
    const start = convertPoint(from, layer);
    for (let i = 0; i < count; i++) {
      const flying = layer.addChild(instantiate({ ...drop, at: [start.x, start.y], opacity: 0 }));
      tween(flying)
        .delay(i * HOP)
        .to(0, { opacity: 255 })
        .parallel(
          tween(flying).by(HOP, { x: -100 }),
          tween(flying)
            .by(HOP / 2, { y: 80 }, 'sineOut')
            .by(HOP / 2, { y: -120 }, 'sineIn'),
        )
        .to(0.5, convertPoint(mark, layer))
        .call(() => {
          flying.destroy();
          this.popSunshine();
        })
        .start();
    }
  },

  /** The drops that a talent lets fly for so much sunshine. They leap aside: right above it stands the counter. */
  talentLeaps(sunshine: number): readonly Leap[] {
    const { random } = services;
    return Array.from({ length: sunshine }, () => ({
      out: { x: -120 - 30 * random(), y: 100 * random() - 50 },
      drift: { x: 0, y: -35 },
      flight: 0.81,
    }));
  },
  /** The drops that the tower's helper lets fly: they leap out below its picture. */
  helpLeaps(sunshine: number): readonly Leap[] {
    const { random } = services;
    return Array.from({ length: sunshine }, () => ({
      out: { x: 100 * random() - 50, y: 30 * random() - 180 },
      leap: 0.5,
      drift: { x: 0, y: -35 },
      flight: 0.5,
    }));
  },
  /** Lets the sunshine of a talent or a helper fly from its picture to the counter. */
  playTalentSonAni(leaps: readonly Leap[], from: Node): void {
    const layer = this.getSenceTopTempNode();
    const counter = this.getYgParent();
    const mark = convertPoint(counter.need('icon'), layer);
    const start = convertPoint(from, layer);
    for (const [i, { drift, flight, leap = 0.3, out }] of leaps.entries()) {
      const flying = layer.addChild(instantiate({ ...drop, at: [start.x, start.y], scale: 0 }));
      const way = tween(flying)
        .to(leap, { x: start.x + out.x, y: start.y + out.y }, 'quadOut')
        .by(0.5, drift, 'quadOut')
        .to(flight, { ...mark, scale: 0.31 }, 'quadOut')
        .call(() => this.popSunshine())
        .to(0.2, { opacity: 0 })
        .call(() => flying.destroy());
      tween(flying)
        .delay(0.1 * i)
        .parallel(tween(flying).to(0.17, { scale: 1 }), way)
        .start();
    }
  },

  /** Lets the number of the counter leap. */
  popSunshine(): void {
    const { node } = this.getYgParent().need('label').needComponent(Label);
    node.scale = 1;
    tween(node).to(0.1, { scale: 1.2 }, 'sineOut').to(0.1, { scale: 1 }).start();
  },
});
