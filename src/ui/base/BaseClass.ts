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
  type Touch,
} from '#engine';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { gg } from '#src/framework/gg';
import { PanelComponent, type ShowRequest } from '#src/framework/panels/PanelComponent';

/** How long a clicked button ignores further clicks, in milliseconds of real time. */
const DOUBLE_CLICK_GUARD = 200;

export const CLICK_SOUND = SoundConfig.btn;

/** The method that a button's name stands for, and its argument: "_btChoose#1$" calls `_onBtChoose` with "1". */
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
  /** Whether to log a warning for each button without a handler. */
  m_isOpenTips = false;

  override __preload(): void {
    if (!this.m_isInit) this.bind();
  }

  /** Leaves out what `PanelComponent` does here: panels on this base don't listen for low-memory warnings. */
  override onLoad(): void {}

  show(request: ShowRequest<Data>): void {
    request.onShowed();
  }

  /** Returns the node with this name, which has to begin with "_", or the node's component of the given kind. */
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

  /**
   * Binds the buttons below `root` to the methods of `target`. Returns the nodes whose names begin with "_", by name.
   */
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

  /** Stores any value on the node of `holder`, shared by all the node's components; null clears it. */
  saveData(data: unknown, holder: Component = this): void {
    holder.node.data = data ?? undefined;
  }

  getData<T>(holder: Component = this): T | undefined {
    return holder.node.data as T | undefined;
  }

  /** Returns the `BaseClass` of the node `levels` steps above `node`, such as the cell around a clicked button. */
  getJs<T extends BaseClass = BaseClass>(node: Node, levels = 1): T | null {
    let above: Node | null = node;
    for (let i = 0; i < levels; i++) above = above?.parent ?? null;
    return (above?.getComponent(BaseClass) as T | null) ?? null;
  }

  _onBtSound(): void {
    gg.audioMgr?.playEffect(CLICK_SOUND);
  }

  /** Plays the click sound, for prefabs that name a button's handler themselves. */
  onBtSound(): void {
    this._onBtSound();
  }

  /**
   * Disables a clicked button for a moment, so that a double click doesn't act twice, nor reach what lies below. Tabs
   * stay enabled.
   */
  _onBtDoubleClick({ target }: ClickEvent): void {
    const button = target.getComponent(Button);
    if (!button || target.getComponent(Toggle)) return;
    const keep = (touch: Touch): void => touch.stop();
    button.enabled = false;
    target.on('touchStart', keep);
    services.wall.setTimeout(() => {
      target.off('touchStart', keep);
      if (button.isValid) button.enabled = true;
    }, DOUBLE_CLICK_GUARD);
  }
}
