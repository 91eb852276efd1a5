import { type Node, stopTweens } from '#engine';

/**
 * Nodes of a layer that are used again and again. Between two uses they stay there hidden, since a node that leaves the
 * tree has to be drawn anew.
 */
export class Spares {
  private readonly _spare = new Map<string, Node[]>();

  constructor(readonly layer: Node) {}

  /** Returns a spare node of this kind, or a new one, in front of all others. */
  take(kind: string, make: () => Node): Node {
    const node = this._spare.get(kind)?.pop() ?? this.layer.addChild(make());
    node.siblingIndex = this.layer.children.length;
    node.opacity = 255;
    node.active = true;
    return node;
  }

  put(kind: string, node: Node): void {
    stopTweens(node);
    node.active = false;
    const spare = this._spare.get(kind);
    if (spare) spare.push(node);
    else this._spare.set(kind, [node]);
  }
}
