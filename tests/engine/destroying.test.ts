import { beforeEach, expect, test } from 'vitest';
import * as engine from '#engine';
import {
  Clip,
  ClipPlayer,
  Component,
  director,
  EditBox,
  Label,
  Node,
  Particles,
  ScrollView,
  Skeleton,
  SkeletonData,
  Slider,
  Toggle,
  ToggleGroup,
  touches,
  tween,
  VirtualList,
} from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { headless } from '#tests/kit/headless';

let game: Headless;
beforeEach(() => {
  game = headless();
});

const MIDDLE = { x: 300, y: 300 };

function makePanel(): Node {
  const panel = new Node('panel');
  panel.setPosition(MIDDLE.x, MIDDLE.y);
  panel.setSize(400, 400);
  const view = panel.addChild(new Node('view'));
  view.setSize(400, 400);
  const content = view.addChild(new Node('content'));
  content.setSize(400, 900);
  content.addChild(new Node('row')).setSize(400, 60);
  return panel;
}

const late = (): void => {
  throw new Error('called after the end');
};

class Hooks extends Component {
  static override readonly className: string = 'Hooks';
  call(): void {}
}

const hook =
  (name: '__preload' | 'onLoad' | 'onEnable' | 'start' | 'update' | 'onDisable') =>
  (panel: Node, end: () => void): void => {
    panel.addComponent(Hooks)[name] = end;
    if (name === 'onDisable') director.nextFrame(() => (panel.active = false));
  };

const touched =
  (name: 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel' | 'touchStartCapture' | 'click' | 'checked') =>
  (panel: Node, end: () => void): void => {
    panel.addComponent(ToggleGroup);
    const button = panel.addChild(new Node('button'));
    button.setSize(400, 400);
    button.addComponent(Toggle);
    button.on(name, end);
    director.nextFrame(() => {
      game.tap(MIDDLE);
      game.drag(MIDDLE, { x: 900, y: 300 });
    });
  };

const scrolled =
  (name: 'scrollBegan' | 'scrolling' | 'scrollEnded') =>
  (panel: Node, end: () => void): void => {
    panel.addComponent(ScrollView);
    panel.on(name, end);
    director.nextFrame(() => game.drag(MIDDLE, { x: 300, y: 400 }));
  };

const attack = new SkeletonData('spirit', {
  slots: [],
  animations: { attack: { motion: 'attack', events: [{ seconds: 0.2, name: 'strike' }] } },
});

test.each<[string, (panel: Node, end: () => void) => void]>([
  ['__preload', hook('__preload')],
  ['onLoad', hook('onLoad')],
  ['onEnable', hook('onEnable')],
  ['start', hook('start')],
  ['update', hook('update')],
  ['onDisable', hook('onDisable')],
  ['a timer', (panel, end) => panel.addComponent(Hooks).schedule(end, 0.01)],
  ['a call of a tween', (panel, end) => tween(panel).parallel(tween(panel).call(end)).call(late).start()],
  ['a value of a tween', (panel, end) => tween(panel).value(1, 0, 1, end).call(late).start()],
  [
    'an event of a clip',
    (panel, end) => {
      panel.addComponent(Hooks).call = end;
      const events = [{ seconds: 0, component: 'Hooks', handler: 'call' }];
      panel.addComponent(ClipPlayer, { clips: [new Clip('x', 0.1, { events })] }).play('x', {}, late);
    },
  ],
  [
    'the end of a clip',
    (panel, end) => {
      panel.on('clipFinished', end);
      panel.addComponent(ClipPlayer, { clips: [new Clip('x', 0.1)] }).play('x', {}, late);
    },
  ],
  [
    'an event of a skeleton',
    (panel, end) => {
      panel.on('skeletonEvent', end);
      panel.addComponent(Skeleton, { data: attack }).play('attack', 1, 1, late);
    },
  ],
  [
    'the end of a skeleton',
    (panel, end) => {
      panel.on('skeletonCompleted', end);
      panel.addComponent(Skeleton, { data: attack }).play('attack', 1, 1, late);
    },
  ],
  [
    'the end of particles',
    (panel, end) => {
      panel.on('particlesEnded', end);
      panel.addComponent(Particles, { style: { duration: 0, burst: 1, life: [0.1, 0.1] } });
    },
  ],
  ['touchStart', touched('touchStart')],
  ['touchStartCapture', touched('touchStartCapture')],
  ['touchMove', touched('touchMove')],
  ['touchEnd', touched('touchEnd')],
  ['touchCancel', touched('touchCancel')],
  ['click', touched('click')],
  ['checked', touched('checked')],
  [
    'a touch of the screen',
    (panel, end) => {
      panel.on('touchStart', late);
      touches.on('touchStart', end);
      director.nextFrame(() => game.tap(MIDDLE));
    },
  ],
  ['scrollBegan', scrolled('scrollBegan')],
  ['scrolling', scrolled('scrolling')],
  ['scrollEnded', scrolled('scrollEnded')],
  [
    'a row of a list',
    (panel, end) => {
      panel.addComponent(ScrollView);
      const list = panel.addComponent(VirtualList);
      list.render = end;
      director.nextFrame(() => (list.count = 50));
    },
  ],
  [
    'a slider',
    (panel, end) => {
      panel.addComponent(Slider);
      panel.on('slid', end);
      director.nextFrame(() => game.drag(MIDDLE, { x: 400, y: 300 }));
    },
  ],
  [
    'a typed text',
    (panel, end) => {
      panel.addComponent(EditBox);
      panel.on('textChanged', end);
      director.nextFrame(() => {
        game.tap(MIDDLE);
        game.type('abc');
      });
    },
  ],
  ['a change of size', (panel, end) => panel.addComponent(Label).node.on('resized', end)],
])('a panel may be destroyed from inside %s, which isn’t called again then', (_, make) => {
  const panel = makePanel();
  let count = 0;
  make(panel, () => {
    count++;
    panel.destroy();
  });
  game.root.addChild(panel);
  director.nextFrame(() => panel.setSize(401, 400));
  game.frames(60);
  expect([count, game.root.children, director.tasks.size, director.timers.size]).toEqual([1, [], 0, 0]);
});

type Fields = Component & Record<string, unknown>;

const other = (value: unknown): unknown => {
  if (typeof value === 'number') return value + 1;
  if (typeof value === 'string') return `${value}x`;
  return typeof value === 'boolean' ? !value : value;
};

/** Reads and sets everything public, and calls what takes no values. */
function use(component: Fields): void {
  for (let p = Object.getPrototypeOf(component); p !== Object.prototype; p = Object.getPrototypeOf(p)) {
    for (const [name, { get, set, value }] of Object.entries(Object.getOwnPropertyDescriptors(p))) {
      if (/^(_|on[A-Z]|constructor|start$|update$)/.test(name)) continue;
      if (get && set) component[name] = other(component[name]);
      else if (get) component[name];
      else if (typeof value === 'function' && value.length === 0) value.call(component);
    }
  }
}

type Kind = new () => Component;
const kinds = Object.values<unknown>(engine).filter(
  (value): value is Kind =>
    typeof value === 'function' && value.prototype instanceof Component && value !== engine.Drawable,
);

test.each(kinds.map((kind) => [kind.name, kind]))('a destroyed %s can be used without harm', (_, kind) => {
  for (const end of [
    (component: Component) => component.node.destroy(),
    (component: Component) => component.destroy(),
  ]) {
    const panel = makePanel();
    const scroll: Component = panel.addComponent(ScrollView);
    const component = scroll instanceof kind ? scroll : panel.addComponent(kind as typeof Hooks);
    game.root.addChild(panel);
    game.frames();
    end(component);
    use(component as unknown as Fields);
    game.frames(2);
  }
});
