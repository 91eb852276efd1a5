import {
  Box,
  type BoxStyle,
  instantiate,
  Label,
  Mask,
  type Node,
  type NodeSpec,
  Particles,
  RichText,
  Sprite,
  use,
} from '#engine';
import { garden } from './kit';

const coin = { path: 'resComm/textures/currency/JB', width: 48, height: 48 };

const boxes: readonly BoxStyle[] = [
  { fill: [0xffd24a, 0xf6a51c], radius: 20, edge: { color: 0xffffff, width: 4, alpha: 0.75 } },
  { fill: 0x8fdc4b, radius: 20, lip: { color: 0x37821c, height: 6 } },
  { fill: 0xfff6dc, radius: 20, edge: { color: 0xc98f3d, width: 6 }, inner: { color: 0xffe9b0, width: 4 } },
  { fill: 0x3d2a18, fillAlpha: 0.5, radius: 30, shadow: { color: 0x1b120a, alpha: 0.5, y: -10, blur: 14 } },
];

const sprites: readonly Partial<Sprite>[] = [
  {},
  { grey: true },
  { mode: 'filled', fill: 0.6 },
  { mode: 'filled', fill: 0.4, fillFrom: 'bottom' },
  { mode: 'filled', fill: 0.7, fillFrom: 'radial' },
  { mode: 'tiled' },
  { corners: { topLeft: 0xff0000, topRight: 0x00ff00, bottomLeft: 0x0000ff, bottomRight: 0xffffff } },
  { additive: true },
  { effect: { name: 'sweep', params: { at: 0.5 } } },
  { effect: { name: 'innerGlow', params: { color: 0xff00ff, strength: 1 } } },
  { effect: { name: 'softMask', params: { from: 0.2, to: 0.8 } } },
];

const masks = (['rect', 'rounded', 'ellipse'] as const).flatMap((shape) =>
  [false, true].map((inverted): Partial<Mask> => ({ shape, inverted, radius: 16 })),
);

const labels: readonly Partial<Label>[] = [
  { text: '冒险', size: 40, bold: true, outline: { color: 0x8a4a10, width: 8 } },
  { text: '灰色', size: 32, outline: { color: 0x6b3f12, width: 5 }, grey: true },
  { text: '影子', size: 32, bold: true, shadow: { color: 0x2f6d17, x: 0, y: -3 } },
  { text: '这段文字太长，要缩小才放得下', size: 32, grow: 'shrink', color: 0x5a3b1a },
];

const rich =
  '普通 <b>粗</b> <i>斜</i> <color=#e8492f>红</c> <outline color=#6b3f12 width=2>边</outline><br/><size=30>大</size> wraps';

const cell = (component: ReturnType<typeof use>, more: Partial<NodeSpec> = {}): NodeSpec => ({
  name: 'cell',
  size: [96, 72],
  components: [component],
  ...more,
});
const content = cell(use(Box, { style: { fill: [0xff8a70, 0xe8492f] } }), { size: [120, 96] });

/** Everything that the engine draws, in its states; spirits have a show of their own. */
export function drawables(stage: Node): void {
  garden(stage);
  const cells = [
    ...boxes.map((style) => cell(use(Box, { style }))),
    ...sprites.map((settings) => cell(use(Sprite, { keepSize: true, picture: coin, ...settings }))),
    cell(use(Sprite, { keepSize: true, picture: coin }), { angle: 30, scale: [-1, 1], tint: 0xff8080 }),
    ...masks.map((settings) => cell(use(Mask, settings), { children: [content] })),
    ...labels.map((settings) => cell(use(Label, settings))),
    cell(use(RichText, { size: 20, maxWidth: 120, text: rich })),
    cell(use(Particles, { style: { burst: 30, colors: [0xffd24a, 0xff8a70], speed: [40, 160] } })),
    cell(use(Particles, { picture: coin, style: { scale: [0.6, 0.2], spin: [-90, 90] } })),
  ];
  cells.forEach((spec, i) => {
    const at = [-540 + (i % 8) * 154, 280 - Math.floor(i / 8) * 140] as const;
    stage.addChild(instantiate({ ...spec, at }));
  });
}
