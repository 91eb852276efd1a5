import { Component, convertPoint, type Node, type NodeSpec, use, type Vec2 } from '#engine';
import { group, icon } from '#src/ui/kit/basic';

const DOTS = 7;
/** Height of the trail's arc, which is easier to see than a straight line. */
const BEND = 46;

/** A trail of dots from a card in the hand to the unit with which it will merge. */
export class MergeTrail extends Component {
  static override readonly className: string = 'MergeTrail';

  /** Hides the trail if either end is null. */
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
