import { Node } from '#engine';

/** One full-size node for each layer value, made when the first panel comes to it. */
export class PanelLayers {
  private readonly _nodes = new Map<number, Node>();

  constructor(private readonly _root: Node) {}

  get(layer: number): Node {
    let node = this._nodes.get(layer);
    if (!node) {
      node = new Node();
      node.zIndex = layer;
      const root = this._root;
      const fill = (): void => node?.setSize(root.width, root.height);
      root.on('resized', fill, node);
      fill();
      root.addChild(node);
      this._nodes.set(layer, node);
    }
    return node;
  }

  /** Whether anything is active on one of the layers. */
  hasActive(layers: readonly number[]): boolean {
    return layers.some((layer) => this._nodes.get(layer)?.children.some((child) => child.active));
  }
}
