/** Every drawable in its states, to look at while working on the drawing layer. */
import { pictures } from 'virtual:pictures';
import {
  Box,
  type BoxStyle,
  type Component,
  type ConcreteComponentClass,
  director,
  Label,
  Mask,
  MOTIONS,
  type MotionName,
  Node,
  Particles,
  type Picture,
  RichText,
  Skeleton,
  SkeletonData,
  Sprite,
} from '#engine';
import { bootBrowser } from '#src/engine/browser/bootBrowser';

const { renderer } = await bootBrowser('#game', { pictures });
const screen = director.scene!;

/** Places are counted from the upper left corner, as in a sketch. */
function put<T extends Component>(
  kind: ConcreteComponentClass<T>,
  [x, y, width, height]: [number, number, number, number],
  settings: Partial<T>,
  parent: Node = screen,
): T {
  const node = new Node(kind.className);
  node.setSize(width, height);
  node.setPosition(x + width / 2, screen.height - y - height / 2);
  const component = node.addComponent(kind, settings);
  parent.addChild(node);
  return component;
}

const button = (top: number, bottom: number, lip: number): BoxStyle => ({
  fill: [top, bottom],
  radius: 20,
  edge: { color: 0xffffff, width: 4, alpha: 0.75 },
  lip: { color: lip, height: 6 },
});
const card = (edge: number): BoxStyle => ({
  fill: [0xfffdf2, 0xffeec2],
  radius: 16,
  edge: { color: edge, width: 5 },
  shadow: { color: 0x1b120a, alpha: 0.2, y: -5, blur: 0 },
});
const picture = (path: string, size: number): Picture => ({ path, width: size, height: size });
const coin = picture('resComm/textures/currency/JB', 48);
const edged = { outline: { color: 0x6b3f12, width: 5 }, bold: true };

put(Box, [0, 0, 1280, 720], { style: { fill: [0x8fd8f8, 0xc9f0ff] } });
put(Box, [300, 130, 680, 470], {
  style: {
    fill: 0xfff6dc,
    radius: 28,
    edge: { color: 0xc98f3d, width: 6 },
    inner: { color: 0xffe9b0, width: 4 },
    shadow: { color: 0x1b120a, alpha: 0.35, y: -10, blur: 14 },
  },
});
put(Box, [529, 102, 222, 66], {
  style: {
    fill: [0xffb63b, 0xf48a1d],
    radius: 24,
    edge: { color: 0xfff2c9, width: 5 },
    lip: { color: 0xb85c10, height: 5 },
  },
});
const shade = (color: number) => ({ color, x: 0, y: -2 });
put(Label, [640, 137, 0, 0], { text: '获得奖励', size: 30, bold: true, shadow: shade(0xa8500c) });
[0x5aa6e8, 0xa667e0, 0x7cc653, 0xf0b429].forEach((color, i) => {
  const x = 366 + i * 146;
  put(Box, [x, 206, 120, 120], { style: card(color) });
  put(Sprite, [x + 24, 222, 72, 72], { keepSize: true, picture: coin, grey: i === 3 });
  put(Label, [x + 80, 304, 0, 0], { text: `x${500 - i}`, size: 22, ...edged });
});
put(Label, [640, 370, 0, 0], { text: '今日登录奖励已放入背包', size: 22, bold: true, color: 0x8a5a20 });
put(Box, [366, 398, 556, 30], { style: { fill: 0xe5cf9a, radius: 15 } });
put(Box, [366, 398, 389, 30], { style: { fill: [0xffc94a, 0xf6a51c], radius: 15 } });
put(Box, [386, 476, 230, 76], { style: button(0xffd24a, 0xf6a51c, 0xbb7410) });
put(Label, [521, 516, 0, 0], { text: '双倍领取', size: 26, bold: true, shadow: shade(0x9a5c0a) });
put(Box, [662, 476, 230, 76], { style: button(0x8fdc4b, 0x4fb32b, 0x37821c) });
put(Label, [777, 516, 0, 0], { text: '领取', size: 26, bold: true, shadow: shade(0x2f6d17) });
put(Box, [640, 20, 164, 40], {
  style: { fill: 0x3d2a18, fillAlpha: 0.72, radius: 20, edge: { color: 0xfff3cf, width: 3, alpha: 0.56 } },
});
put(Label, [722, 41, 0, 0], { text: '12.4W', size: 22, bold: true });
put(Box, [1000, 20, 18, 18], { style: { fill: 0xf2392b, radius: 9, edge: { color: 0xffffff, width: 3 } } });

// Sprites
const spirit = picture('resIconBigPlant/none', 90);
put(Sprite, [10, 10, 90, 60], { keepSize: true, picture: spirit });
const sprites: Partial<Sprite>[] = [
  {},
  { grey: true },
  { mode: 'filled', fill: 0.6 },
  { mode: 'filled', fill: 0.4, fillFrom: 'bottom' },
  { mode: 'filled', fill: 0.7, fillFrom: 'radial' },
  { corners: { topLeft: 0xff0000, topRight: 0x00ff00, bottomLeft: 0x0000ff, bottomRight: 0xffffff } },
  { additive: true },
  { effect: { name: 'sweep', params: { at: 0.5 } } },
  { effect: { name: 'innerGlow', params: { color: 0xff00ff, strength: 1 } } },
  { effect: { name: 'softMask', params: { from: 0.2, to: 0.8 } } },
];
sprites.forEach((settings, i) => {
  put(Sprite, [10 + (i % 4) * 68, 90 + Math.floor(i / 4) * 68, 64, 64], { keepSize: true, picture: coin, ...settings });
});
put(Sprite, [150, 230, 130, 64], { keepSize: true, picture: coin, mode: 'tiled' });
const turned = put(Sprite, [20, 310, 64, 64], { keepSize: true, picture: coin });
turned.node.angle = 30;
turned.node.scaleX = -1;
turned.node.tint = 0xff8080;
put(Label, [60, 0, 0, 0], { text: '子' }, turned.node).node.setPosition(0, 0);

// Masks
(['rect', 'rounded', 'ellipse'] as const).forEach((shape, i) => {
  for (const inverted of [false, true]) {
    const place: [number, number, number, number] = [10 + i * 90, inverted ? 480 : 400, 76, 60];
    const mask = put(Mask, place, { shape, inverted, radius: 16 });
    const inside = new Node('inside');
    inside.setSize(90, 76);
    inside.addComponent(Box, { style: { fill: [0xff8a70, 0xe8492f] } });
    mask.node.addChild(inside);
  }
});

// Texts
put(RichText, [1130, 200, 0, 0], {
  size: 22,
  maxWidth: 260,
  text: '普通 <b>粗体</b> <i>斜体</i> <color=#e8492f>红色</c> <outline color=#6b3f12 width=2>描边</outline><br/><size=34>大字</size> and some words that wrap',
});
put(Label, [1000, 300, 260, 60], {
  grow: 'shrink',
  text: '这是一段很长的文字，需要缩小才能放得下，不然就会超出去了',
  size: 30,
  color: 0x5a3b1a,
});
put(Label, [1130, 420, 0, 0], { text: '冒险远征', size: 40, bold: true, outline: { color: 0x8a4a10, width: 8 } });
put(Label, [1130, 470, 0, 0], { text: '灰色', size: 30, ...edged, grey: true });
put(Particles, [1130, 600, 10, 10], { style: { burst: 30, colors: [0xffd24a, 0xff8a70], speed: [40, 160] } });
put(Particles, [200, 640, 10, 10], { picture: coin, style: { scale: [0.6, 0.2], spin: [-90, 90] } });

// Skeletons
const spiritOf = (name: string): SkeletonData => {
  const path = `resPlantSkin/skin1/${name}_ske`;
  const slots = (['shadow', 'feet', 'body', 'face', 'blink'] as const).map((part) => {
    return { name: part, part, x: 0, y: 72, picture: { path: `${path}#${part}`, width: 128, height: 144 } };
  });
  const motions = Object.keys(MOTIONS) as MotionName[];
  return new SkeletonData(name, {
    slots,
    animations: Object.fromEntries(motions.map((motion) => [motion, { motion }])),
  });
};
['idle', 'walk', 'attack', 'joy'].forEach((animation, i) => {
  const skeleton = put(Skeleton, [330 + i * 130, 560, 128, 144], { data: spiritOf('caomei'), grey: i === 3 });
  skeleton.node.setPosition(330 + i * 130, 20);
  skeleton.play(animation, 0);
});

Object.assign(globalThis, { director, renderer, screen });
