import { Component, convertPoint, type Node, type NodeSpec, use, type Vec2 } from '#engine';
import { group, icon } from '#src/ui/kit/basic';

const DOTS = 7;
/** A way that isn't straight is seen better. */
const BEND = 46;

/** Leads from a card in the hand to the unit that will take it in. */
export class MergeTrail extends Component {
  static override readonly className: string = 'MergeTrail';

  /** Null for nowhere. */
  show(from: Node | null, to: Node | null): void {
    this.node.active = from !== null && to !== null;
    if (!from || !to) return;
    const start = convertPoint(from, this.node);
    const end = convertPoint(to, this.node, { x: 0, y: 60 });
    for (const [i, dot] of this.node.children.entries()) {
      const ratio = (i + 1) / (DOTS + 1);
      dot.position = pointOn(start, end, ratio);
      dot.scale = 0.5 + 0.5 * ratio;
    }
  }
}

const pointOn = (from: Vec2, to: Vec2, ratio: number): Vec2 => ({
  x: from.x + (to.x - from.x) * ratio,
  y: from.y + (to.y - from.y) * ratio + BEND * 4 * ratio * (1 - ratio),
});

export const mergeTrail = (name: string): NodeSpec =>
  group(
    name,
    { active: false, extra: [use(MergeTrail)] },
    Array.from({ length: DOTS }, (_, i) => icon(`dot${i}`, 'resLaterLoad/textures/eff/star', { size: [34, 34] })),
  );
