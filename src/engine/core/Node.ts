import { refreshActivity } from './activity';
import {
  applySettings,
  type Component,
  type ComponentClass,
  type ConcreteComponentClass,
  dispose,
  invalidate,
  isKind,
} from './Component';
import { type Drawing, director } from './Director';
import { Emitter } from './Emitter';
import { type Color, clamp, type Size, type Vec2, WHITE } from './math';
import type { Task } from './Task';
import type { Timer } from './Timer';
import { takeOut } from './takeOut';

/** Events of a node. Widgets add theirs by declaration merging, beside their class. */
export interface NodeEvents {
  moved: [];
  /** The node's box has changed relative to its anchor point. */
  resized: [];
  /** The node was switched on or off in the whole tree. */
  activity: [on: boolean];
  childAdded: [child: Node];
  childRemoved: [child: Node];
  /** Order, activity, size or scale of a child changed: a layout places its children again. */
  childChanged: [child: Node];
  destroyed: [];
}

/** What changed since a node was last drawn. `motion`: only the parts of a drawable have moved. */
export const Dirty = { place: 1, look: 2, children: 4, content: 8, motion: 16, all: 15 } as const;

/** What the drawing layer keeps on a node. Without one (headless), changes cost nothing. */
export interface NodeView {
  changed(node: Node, what: number): void;
}

/** The last sibling index, however many siblings there are. */
export const LAST = Number.POSITIVE_INFINITY;

/**
 * A place in the tree: it holds children and components, is placed relative to its parent's anchor point, and tells
 * when it changes. Outside the tree it is legal too: it can be moved, listened to and animated.
 */
export class Node extends Emitter<NodeEvents> {
  /** One slot for any value, shared by all components of the node. Not copied. */
  data: unknown = undefined;
  /**
   * While true, looping clips and skeletons on this node and below it stand still, so that nothing has to be drawn
   * again.
   */
  still = false;

  /** @internal */ view: NodeView | null = null;
  /** @internal */ readonly tasks: Task[] = [];
  /** @internal */ readonly timers: Timer[] = [];
  /** @internal The top of the tree is active without a parent. */ isRoot = false;

  private _parent: Node | null = null;
  private _children: Node[] = [];
  private _components: Component[] = [];
  private _valid = true;
  private _active = true;
  private _activeInTree = false;
  private _switchedIn: Drawing | null = null;
  private _x = 0;
  private _y = 0;
  private _angle = 0;
  private _scaleX = 1;
  private _scaleY = 1;
  private _width = 0;
  private _height = 0;
  private _anchorX = 0.5;
  private _anchorY = 0.5;
  private _opacity = 255;
  private _tint: Color = WHITE;
  private _zIndex = 0;

  constructor(public name = '') {
    super();
  }

  /** Whether this node or one above it is `still`. */
  get standsStill(): boolean {
    return this.still || (this._parent?.standsStill ?? false);
  }

  get isValid(): boolean {
    return this._valid;
  }

  get activeInTree(): boolean {
    return this._activeInTree;
  }
  /** @internal Only the engine sets it, as the tree changes. */
  set activeInTree(on: boolean) {
    if (on === this._activeInTree) return;
    this._activeInTree = on;
    this._switchedIn = director.drawing;
  }

  /**
   * When the player first saw that the node had been switched on or off in the whole tree, in milliseconds as
   * `performance.now()` counts them. `Infinity` as long as that isn't drawn.
   */
  get switchedAt(): number {
    return this._switchedIn?.at ?? 0;
  }

  // Place. Positions are relative to the parent's anchor point, y points up.

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    if (value !== this._x) this.setPosition(value, this._y);
  }

  get y(): number {
    return this._y;
  }
  set y(value: number) {
    if (value !== this._y) this.setPosition(this._x, value);
  }

  get position(): Vec2 {
    return { x: this._x, y: this._y };
  }
  set position(value: Vec2) {
    this.setPosition(value.x, value.y);
  }

  setPosition(x: number, y: number): void {
    if (x === this._x && y === this._y) return;
    this._x = x;
    this._y = y;
    this.view?.changed(this, Dirty.place);
    this.emit('moved');
  }

  /** In degrees, counter-clockwise. */
  get angle(): number {
    return this._angle;
  }
  set angle(value: number) {
    if (value === this._angle) return;
    this._angle = value;
    this.view?.changed(this, Dirty.place);
  }

  /** The horizontal scale; setting it sets both. */
  get scale(): number {
    return this._scaleX;
  }
  set scale(value: number) {
    this.setScale(value, value);
  }

  /** A negative scale mirrors the node. */
  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(value: number) {
    this.setScale(value, this._scaleY);
  }

  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(value: number) {
    this.setScale(this._scaleX, value);
  }

  setScale(x: number, y = x): void {
    if (x === this._scaleX && y === this._scaleY) return;
    this._scaleX = x;
    this._scaleY = y;
    this.view?.changed(this, Dirty.place);
    this._parent?.emit('childChanged', this);
  }

  get width(): number {
    return this._width;
  }
  set width(value: number) {
    this.setSize(value, this._height);
  }

  get height(): number {
    return this._height;
  }
  set height(value: number) {
    this.setSize(this._width, value);
  }

  get size(): Size {
    return { width: this._width, height: this._height };
  }
  set size(value: Size) {
    this.setSize(value.width, value.height);
  }

  setSize(width: number, height: number): void {
    if (width === this._width && height === this._height) return;
    this._width = width;
    this._height = height;
    this.view?.changed(this, Dirty.content);
    this.emit('resized');
    this._parent?.emit('childChanged', this);
  }

  get anchorX(): number {
    return this._anchorX;
  }
  set anchorX(value: number) {
    this.setAnchor(value, this._anchorY);
  }

  get anchorY(): number {
    return this._anchorY;
  }
  set anchorY(value: number) {
    this.setAnchor(this._anchorX, value);
  }

  setAnchor(x: number, y: number): void {
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    this.view?.changed(this, Dirty.content);
    this.emit('resized');
    this._parent?.emit('childChanged', this);
  }

  // Look

  /** 0 to 255; also multiplies the opacity of the children. */
  get opacity(): number {
    return this._opacity;
  }
  set opacity(value: number) {
    const next = clamp(value, 0, 255) || 0;
    if (next === this._opacity) return;
    this._opacity = next;
    this.view?.changed(this, Dirty.look);
  }

  /** Colours what the node itself shows, not its children. */
  get tint(): Color {
    return this._tint;
  }
  set tint(value: Color) {
    if (value === this._tint) return;
    this._tint = value;
    this.view?.changed(this, Dirty.look);
  }

  /** Drawn and touched above siblings with a lower one; equals keep their sibling order. */
  get zIndex(): number {
    return this._zIndex;
  }
  set zIndex(value: number) {
    if (value === this._zIndex) return;
    this._zIndex = value;
    this._parent?.view?.changed(this._parent, Dirty.children);
  }

  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    if (value === this._active) return;
    this._active = value;
    if (!this._valid) return;
    this.view?.changed(this, Dirty.look);
    refreshActivity(this);
    this._parent?.emit('childChanged', this);
  }

  // Tree

  get parent(): Node | null {
    return this._parent;
  }
  set parent(value: Node | null) {
    if (value) value.addChild(this);
    else this.removeFromParent();
  }

  get children(): readonly Node[] {
    return this._children;
  }

  /** Adds a child, last or at `index`. One that had another parent brings along everything that runs on it. */
  addChild(child: Node, index = LAST): Node {
    if (!this._valid || !child._valid) return child;
    for (let n: Node | null = this; n; n = n._parent) {
      if (n === child) throw new Error(`${child.name} can't become its own descendant`);
    }
    const old = child._parent;
    if (old) old._takeOut(child);
    this._children.splice(clamp(index, 0, this._children.length), 0, child);
    child._parent = this;
    this.view?.changed(this, Dirty.children);
    refreshActivity(child);
    if (old !== this) old?.emit('childRemoved', child);
    this.emit('childAdded', child);
    return child;
  }

  removeFromParent(): void {
    const old = this._parent;
    if (!old) return;
    old._takeOut(this);
    refreshActivity(this);
    old.emit('childRemoved', this);
  }

  removeAllChildren(): void {
    for (const child of [...this._children]) child.removeFromParent();
  }

  destroyAllChildren(): void {
    for (const child of [...this._children]) child.destroy();
  }

  get siblingIndex(): number {
    return this._parent ? this._parent._children.indexOf(this) : 0;
  }
  /** `LAST` or anything too high means the last place. */
  set siblingIndex(value: number) {
    const parent = this._parent;
    if (!parent || value === this.siblingIndex) return;
    parent._children.splice(this.siblingIndex, 1);
    parent._children.splice(value < 0 ? parent._children.length : value, 0, this);
    parent.view?.changed(parent, Dirty.children);
    parent.emit('childChanged', this);
  }

  child(name: string): Node | null {
    return this._children.find((c) => c.name === name) ?? null;
  }

  /** Returns a node below this one by child names parted by "/"; null if there is none. */
  find(path: string): Node | null {
    let node: Node | null = this;
    for (const name of path.split('/')) node = node?.child(name) ?? null;
    return node;
  }

  /** Like `find`, but throws: here a missing node is a mistake in the code. */
  need(path: string): Node {
    const node = this.find(path);
    if (!node) throw new Error(`no "${path}" in "${this.name}"`);
    return node;
  }

  /** The first node of the name below this one, parents before children. */
  descendant(name: string): Node | null {
    for (const child of this._children) {
      const found = child.name === name ? child : child.descendant(name);
      if (found) return found;
    }
    return null;
  }

  /** This node and all below it, parents first. */
  *walk(): Generator<Node> {
    yield this;
    for (const child of this._children) yield* child.walk();
  }

  isInside(other: Node): boolean {
    for (let n: Node | null = this; n; n = n._parent) if (n === other) return true;
    return false;
  }

  // Components

  get components(): readonly Component[] {
    return this._components;
  }

  /** On an active node `__preload`, `onLoad` and `onEnable` have run when this returns. */
  addComponent<T extends Component>(kind: ConcreteComponentClass<T>, settings?: Partial<T>): T {
    const component = new kind();
    component.node = this;
    if (settings) applySettings(component, settings);
    this._components.push(component);
    if (this._valid) refreshActivity(this, component);
    this.view?.changed(this, Dirty.content);
    return component;
  }

  getComponent<T extends Component>(kind: ComponentClass<T> | string): T | null {
    for (const c of this._components) if (isKind(c, kind)) return c as T;
    return null;
  }

  getComponents<T extends Component>(kind: ComponentClass<T> | string): T[] {
    return this._components.filter((c) => isKind(c, kind)) as T[];
  }

  /** Like `getComponent`, but throws: here a missing component is a mistake in the code. */
  needComponent<T extends Component>(kind: ComponentClass<T>): T {
    const found = this.getComponent(kind);
    if (!found) throw new Error(`no ${kind.className} on "${this.name}"`);
    return found;
  }

  /** Returns the first component of this kind on the node or below it, inactive nodes included. */
  getComponentInChildren<T extends Component>(kind: ComponentClass<T> | string): T | null {
    for (const node of this.walk()) {
      const found = node.getComponent(kind);
      if (found) return found;
    }
    return null;
  }

  getComponentsInChildren<T extends Component>(kind: ComponentClass<T> | string): T[] {
    return [...this.walk()].flatMap((node) => node.getComponents(kind));
  }

  /** @internal */
  forgetComponent(component: Component): void {
    takeOut(this._components, component);
    this.view?.changed(this, Dirty.content);
  }

  /**
   * Destroys the node with all below it. It leaves its parent at once, and everything that runs on it ends. Nodes below
   * it can still be looked up, so that a callback that comes too late does no harm.
   */
  destroy(): void {
    if (!this._valid) return;
    const all = [...this.walk()];
    const components = all.flatMap((node) => node._components);
    for (const node of all) {
      node._valid = false;
      for (const task of node.tasks) task.over = true;
      for (const timer of node.timers) timer.over = true;
    }
    for (const component of components) invalidate(component);
    const parent = this._parent;
    parent?._takeOut(this);
    for (const node of all) node.activeInTree = false;
    for (const component of components) dispose(component);
    for (const node of all) {
      node.emit('destroyed');
      node.offAll();
      node.view?.changed(node, Dirty.all);
    }
    parent?.emit('childRemoved', this);
  }

  /** @internal Returns a copy of this node with the same place and look, but without children and components. */
  twin(): Node {
    const twin = new Node(this.name);
    twin.still = this.still;
    twin._active = this._active;
    twin._x = this._x;
    twin._y = this._y;
    twin._angle = this._angle;
    twin._scaleX = this._scaleX;
    twin._scaleY = this._scaleY;
    twin._width = this._width;
    twin._height = this._height;
    twin._anchorX = this._anchorX;
    twin._anchorY = this._anchorY;
    twin._opacity = this._opacity;
    twin._tint = this._tint;
    twin._zIndex = this._zIndex;
    return twin;
  }

  override emit<K extends keyof NodeEvents>(name: K, ...values: NodeEvents[K]): void {
    // Most nodes have no listeners, and these events are raised on every move.
    if (this.hears(name)) super.emit(name, ...values);
  }

  private _takeOut(child: Node): void {
    this._children.splice(this._children.indexOf(child), 1);
    child._parent = null;
    this.view?.changed(this, Dirty.children);
  }
}
