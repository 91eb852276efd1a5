import { Component, type ComponentClass, Label, type Node, Sprite } from '#engine';
import { Preload } from '#src/framework/loading/Preload';

/** Shows one of several nodes, such as the faces of a tab. */
export class CustomToggle extends Component {
  static override readonly className: string = 'CustomToggle';
  static override readonly settings: readonly string[] = ['nodes', 'index'];

  nodes: readonly Node[] = [];
  private _index = 0;
  /** The picture that was asked for last; earlier ones that arrive later are dropped. */
  private _url = '';

  /** Until it is first set, the nodes stay as they were built. */
  get index(): number {
    return this._index;
  }
  set index(value: number) {
    this._index = value;
    this.nodes.forEach((node, i) => {
      node.active = i === value;
    });
  }

  getCurrNode(): Node | null {
    return this.nodes[this._index] ?? null;
  }

  /** Calls `callback` with the component of each node's child `childName`. */
  getComponentsByName<T extends Component>(
    childName: string,
    componentType: ComponentClass<T>,
    callback: (component: T) => void,
  ): void {
    for (const child of this._childrenOf(childName)) {
      const component = child.getComponent(componentType);
      if (component) callback(component);
    }
  }

  setAllActiveAtr(active: boolean, childName: string): void {
    for (const child of this._childrenOf(childName)) child.active = active;
  }

  setAllLabAtr(value: string | number, childName: string): void {
    this.getComponentsByName(childName, Label, (label) => {
      label.text = String(value);
    });
  }

  /** Shows a picture on each node's child of that name; an empty path clears the pictures. */
  async setAllSpAtr(path: string, childName: string): Promise<void> {
    this._url = path;
    const picture = path ? await Preload.instance.getCachReslPic(path) : null;
    if (path !== this._url || !this.isValid) return;
    this.getComponentsByName(childName, Sprite, (sprite) => {
      sprite.picture = picture;
    });
  }

  private _childrenOf(name: string): Node[] {
    return this.nodes.flatMap((node) => node.child(name) ?? []);
  }
}
