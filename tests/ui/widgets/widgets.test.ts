import { beforeEach, expect, test, vi } from 'vitest';
import { Component, type Handler, instantiate, Label, type Picture, Sprite, services, use } from '#engine';
import type { Headless } from '#src/engine/headless/Headless';
import { Preload } from '#src/framework/loading/Preload';
import { scrollArea } from '#src/ui/kit/lists';
import { priceButton } from '#src/ui/kit/prices';
import { FitType, ScreenFit } from '#src/ui/spare/ScreenFit';
import { CustomSprite } from '#src/ui/widgets/CustomSprite';
import { CustomTimer } from '#src/ui/widgets/CustomTimer';
import { CustomToggle } from '#src/ui/widgets/CustomToggle';
import { CustomTouch } from '#src/ui/widgets/CustomTouch';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { headless } from '#tests/kit/headless';

let game: Headless;
beforeEach(() => {
  game = headless();
});

const picture = (path: string): Picture => ({ path, width: 10, height: 10 });

test('an index without a picture shows none', () => {
  const node = instantiate({
    name: 'plate',
    components: [
      use(Sprite, { picture: picture('first') }),
      use(CustomSprite, { spriteFrame: [picture('a'), picture('b')] }),
    ],
  });
  const [sprite, plate] = [node.needComponent(Sprite), node.needComponent(CustomSprite)];
  expect(sprite.picture?.path).toBe('first');
  plate.index = 1;
  expect(sprite.picture?.path).toBe('b');
  plate.index = 5;
  expect([plate.index, sprite.picture]).toEqual([-1, null]);
});

test('of several pictures asked for, the last one shows, whichever arrives last', async () => {
  const answers = new Map<string, (picture: Picture) => void>();
  vi.spyOn(Preload.instance, 'getCachReslPic').mockImplementation(
    (path) => new Promise((resolve) => answers.set(path, resolve)),
  );
  const face = { name: 'face', children: [{ name: 'icon', components: [use(Sprite)] }] };
  const node = instantiate({ name: 'tab', components: [use(CustomToggle)], children: [face, face] });
  const toggle = node.needComponent(CustomToggle);
  toggle.nodes = node.children;
  const shown = () => node.getComponentsInChildren(Sprite).map((sprite) => sprite.picture?.path);

  const asked = [toggle.setAllSpAtr('a', 'icon'), toggle.setAllSpAtr('b', 'icon')];
  answers.get('b')!(picture('b'));
  answers.get('a')!(picture('a'));
  await Promise.all(asked);
  expect(shown()).toEqual(['b', 'b']);
  toggle.setAllSpAtr('c', 'icon');
  toggle.setAllSpAtr('', 'icon');
  answers.get('c')!(picture('c'));
  await game.run(0.05);
  expect(shown()).toEqual([undefined, undefined]);
  vi.restoreAllMocks();
});

test('a price button is empty until it is told what it offers', () => {
  const node = instantiate(priceButton('_btBuy'));
  const seen = () => [node.need('label').needComponent(Label).text, node.need('red').active];
  expect(seen()).toEqual(['', false]);
  node.needComponent(PriceButton).offer = 'free';
  expect(seen()).toEqual(['免费', true]);
});

test('a new price never stands beside the picture of the old one', async () => {
  const answers = new Map<string, (picture: Picture) => void>();
  vi.spyOn(Preload.instance, 'getCachReslPic').mockImplementation(
    (path) => new Promise((resolve) => answers.set(path.split('/').at(-1)!, resolve)),
  );
  const node = instantiate(priceButton('_btBuy'));
  const [button, icon] = [node.needComponent(PriceButton), node.need('icon').needComponent(Sprite)];
  const arrive = async (name: string): Promise<string | undefined> => {
    answers.get(name)!(picture(name));
    await game.run(0.05);
    return icon.picture?.path;
  };
  button.offer = { item: 1, num: 30 };
  expect(await arrive('itemaward1')).toBe('itemaward1');
  button.offer = { item: 1, num: 60 };
  expect(icon.picture?.path).toBe('itemaward1');
  button.offer = { item: 2, num: 60 };
  expect(icon.picture).toBeNull();
  expect(await arrive('itemaward2')).toBe('itemaward2');
  vi.restoreAllMocks();
});

test.each([
  { from: '01:00:01', add: false, seconds: 2, shows: '00:59:59', ended: 0 },
  { from: '00:00:02', add: false, seconds: 5, shows: '00:00:00', ended: 1 },
  { from: '00:00:00', add: false, seconds: 3, shows: '00:00:00', ended: 1 },
  { from: '00:59:59', add: true, seconds: 1, shows: '01:00:00', ended: 0 },
  { from: '99:59:59', add: true, seconds: 1, shows: '100:00:00', ended: 0 },
])('a clock goes from $from to $shows', async ({ from, add, seconds, shows, ended }) => {
  const node = instantiate({
    name: 'clock',
    components: [use(Label, { text: from }), use(CustomTimer, { add, onload: true })],
  });
  const callback = vi.fn();
  node.needComponent(CustomTimer).callback = callback;
  game.root.addChild(node);
  await game.run(seconds + 0.1);
  expect(node.needComponent(Label).text).toBe(shows);
  expect(callback).toHaveBeenCalledTimes(ended);
});

class Hand extends Component {
  static override readonly className: string = 'Hand';
  log: string[] = [];
  tapped(): void {
    this.log.push('tap');
  }
  held(): void {
    this.log.push('long');
  }
}

test('a touch is a tap or a long press, never both, and leaves the size as it was', async () => {
  const node = instantiate({ name: 'card', at: [300, 300], size: [80, 80], scale: 2, components: [use(Hand)] });
  const call = (handler: string): Handler => ({ target: node, component: 'Hand', handler });
  node.addComponent(CustomTouch, { normalCallback: call('tapped'), longTimeCallback: call('held') });
  game.root.addChild(node);
  const press = async (seconds: number, end: () => void) => {
    game.press(node);
    await game.run(seconds);
    end();
    await game.run(0.6);
    return [...node.needComponent(Hand).log.splice(0), node.scale];
  };
  expect(await press(0.3, () => game.release())).toEqual(['tap', 2]);
  expect(await press(0.6, () => game.release())).toEqual(['long', 2]);
  const outside = () => {
    game.moveTo({ x: 900, y: 600 });
    game.release();
  };
  expect(await press(0.3, outside)).toEqual(['tap', 2]);
  const switchOff = () => {
    node.active = false;
    node.active = true;
  };
  expect(await press(0.3, switchOff)).toEqual([2]);
});

test('whoever scrolls a list taps nothing in it', async () => {
  const area = scrollArea('area', { size: [200, 200], at: [300, 300] }, [
    { name: 'card', size: [200, 600], components: [use(Hand)] },
  ]);
  const card = game.root.addChild(instantiate(area)).descendant('card')!;
  card.addComponent(CustomTouch, { normalCallback: { target: card, component: 'Hand', handler: 'tapped' } });
  await game.run(0.1);
  game.press({ x: 300, y: 300 });
  game.moveTo({ x: 300, y: 360 });
  await game.run(0.2);
  game.release();
  await game.run(0.2);
  expect([card.needComponent(Hand).log, card.scale]).toEqual([[], 1]);
});

test.each([
  { fit: FitType.FULL, size: [1280, 960] },
  { fit: FitType.RATIO, size: [1280, 1280] },
  { fit: FitType.FITHEIGHT, size: [3840, 960] },
  { fit: FitType.FITWIDTH, size: [1280, 320] },
  { fit: FitType.SCALE, size: [1280, 320] },
])('fit $fit follows the screen', ({ fit, size }) => {
  const node = instantiate({ name: 'ground', size: [400, 100], components: [use(ScreenFit, { fit })] });
  game.root.addChild(node);
  services.screen.fit(1024, 768);
  expect([node.width, node.height]).toEqual(size);
});
