import {
  Button,
  type ClickEvent,
  type Component,
  type ComponentClass,
  type Handler,
  methodOf,
  type Node,
  services,
  Toggle,
} from '#engine';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { gg } from '#src/framework/gg';
import { PanelComponent, type ShowRequest } from '#src/framework/panels/PanelComponent';

/** How long a clicked button ignores further clicks, in milliseconds of real time. */
const DOUBLE_CLICK_GUARD = 200;

export const CLICK_SOUND = SoundConfig.btn;

/** What a button calls by its name: "_btChoose#1$" calls `_onBtChoose` with "1". */
export function handlerOf(buttonName: string): { handler: string; data?: string } | null {
  if (!buttonName.startsWith('_bt')) return null;
  const [action, data] = buttonName.slice('_bt'.length).replace(/\$$/, '').split('#');
  return { handler: `_onBt${action!.charAt(0).toUpperCase()}${action!.slice(1)}`, data };
}

/**
 * The base of most panels, and of list cells. Buttons of the prefab find their method by name: `_btName#data$` calls
 * `_onBtName(event, 'data')`, a final "$" adds the click sound. Nodes whose names begin with "_" are found by `$`.
 */
export class BaseClass<Data = unknown> extends PanelComponent<Data> {
  static override readonly className: string = 'BaseClass';

  m_nodePool = new Map<string, Node>();
  m_isInit = false;
  /** Warns of buttons without a handler. */
  m_isOpenTips = false;

  override __preload(): void {
    if (!this.m_isInit) this.bind();
  }

  /** Panels on this base register for the low-memory warning themselves. */
  override onLoad(): void {}

  show(request: ShowRequest<Data>): void {
    request.onShowed();
  }

  /** The node of a name that begins with "_", or its component of a kind. */
  $(name: string): Node | null;
  $<T extends Component>(name: string, kind: ComponentClass<T>): T | null;
  $<T extends Component>(name: string, kind?: ComponentClass<T>): Node | T | null {
    if (!this.m_isInit) this.bind();
    const node = this.m_nodePool.get(name) ?? null;
    return kind ? (node?.getComponent(kind) ?? null) : node;
  }

  bind(): void {
    this.m_isInit = true;
    this.m_nodePool = this.bindThor(this.node, this);
  }

  /** Wires the buttons below `root` to the methods of `target` and answers the named nodes. */
  bindThor(root: Node, target: Component): Map<string, Node> {
    const buttons = root.getComponentsInChildren(Button);
    for (const button of buttons) {
      const { node } = button;
      if (node.name.endsWith('$') && this.bindEvent(button, '_onBtSound', target)) node.name = node.name.slice(0, -1);
    }
    for (const button of buttons) {
      const call = handlerOf(button.node.name);
      if (!call) continue;
      this.bindEvent(button, call.handler, target, call.data);
      this.bindEvent(button, '_onBtDoubleClick', target);
    }
    const named = new Map<string, Node>();
    for (const node of root.walk()) {
      if (node !== root && node.name.startsWith('_') && !named.has(node.name)) named.set(node.name, node);
    }
    return named;
  }

  /** Attaches one click handler; false when it is there already or when `target` has no such method. */
  bindEvent(button: Button, handler: string, target: Component, text?: string): boolean {
    const component = (target.constructor as ComponentClass).className;
    const isBound = (other: Handler): boolean => other.handler === handler && other.component === component;
    if (handler !== '_onBtClose' && button.handlers.some(isBound)) return false;
    if (!methodOf(target, handler)) {
      if (this.m_isOpenTips) console.warn(`${component}脚本下无${handler}函数,绑定点击事件失败!`);
      return false;
    }
    button.handlers = [...button.handlers, { target: target.node, component, handler, text }];
    return true;
  }

  /** Any value on a node, shared by all its components; null clears it. */
  saveData(data: unknown, holder: Component = this): void {
    holder.node.data = data ?? undefined;
  }

  getData<T>(holder: Component = this): T | undefined {
    return holder.node.data as T | undefined;
  }

  /** The cell's component `levels` steps above a clicked node. */
  getJs<T extends BaseClass = BaseClass>(node: Node, levels = 1): T | null {
    let above: Node | null = node;
    for (let i = 0; i < levels; i++) above = above?.parent ?? null;
    return (above?.getComponent(BaseClass) as T | null) ?? null;
  }

  _onBtSound(): void {
    gg.audioMgr?.playEffect(CLICK_SOUND);
  }

  /** For handlers that a prefab names itself. */
  onBtSound(): void {
    this._onBtSound();
  }

  /** Tabs may be clicked in quick succession, buttons may not. */
  _onBtDoubleClick({ target }: ClickEvent): void {
    const button = target.getComponent(Button);
    if (!button || target.getComponent(Toggle)) return;
    button.enabled = false;
    services.wall.setTimeout(() => {
      if (button.isValid) button.enabled = true;
    }, DOUBLE_CLICK_GUARD);
  }
}
