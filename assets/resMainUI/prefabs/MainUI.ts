import { Button, TouchBlocker, use } from '#engine';
import { MainUI } from '#src/features/lobby/MainUI';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { checkBox, closeButton, symbolButton } from '#src/ui/kit/buttons';
import { priceTag } from '#src/ui/kit/cards';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { counter, progress } from '#src/ui/kit/meters';
import { garden } from '#src/ui/kit/scenery';
import { spirit } from '#src/ui/kit/spirits';
import { dim, titlePlate } from '#src/ui/kit/windows';

const { white } = color;

const player = box(
  'player',
  { ...boxes.pill, radius: 20 },
  {
    size: [290, 84],
    at: [-479, 306],
    extra: [atEdge({ left: 16, top: 12 })],
  },
  [
    box(
      'headPlate',
      { fill: 0xffe9b0, radius: 36, edge: { color: color.gold, width: 4 } },
      { size: [72, 72], at: [-102, 0] },
      [spirit('sunFlower', { at: [0, -34], scale: 0.48 })],
    ),
    text('_name', '', { color: white, align: 'left', at: [-54, 18], box: [124, 32] }),
    text('_level', '', { font: textSize.small, color: 0xffdf80, align: 'right', at: [130, 18] }),
    progress('_exp', { size: [182, 24], at: [38, -16], tone: 'green', dark: true }),
    text('_expText', '', { font: textSize.tiny, color: white, at: [38, -16], box: [170, 22] }),
  ],
);

const currency = 'resComm/textures/currency';
const wallet = group('wallet', { size: [700, 60], at: [290, 320], extra: [atEdge({ right: 0, top: 10 })] }, [
  counter('_gold', `${currency}/JB`, { at: [-240, 0] }),
  counter('_diamonds', `${currency}/Jewel`, { at: [-60, 0] }),
  counter('_stamina', `${currency}/TL`, { at: [120, 0] }),
  text('_staminaTime', '', { font: textSize.tiny, outlined: true, at: [130, -34] }),
  symbolButton('_btSettings$', 'resMainUI/textures/button/gameSettingPanel', 'plain', {
    size: [64, 64],
    at: [300, -6],
  }),
]);

const settings = group('_settings', { size: [1280, 720], active: false, extra: [fill] }, [
  dim(),
  box('content', boxes.window, { size: [460, 320], extra: [use(TouchBlocker)] }, [
    checkBox('_music', '背景音乐', { at: [-60, 22], font: 26 }),
    checkBox('_sound', '游戏音效', { at: [-60, -58], font: 26 }),
    titlePlate('设置', { at: [0, 155] }),
    closeButton({ at: [219, 149] }, '_btCloseSettings$'),
  ]),
]);

const adventure = box(
  '_btAdventure$',
  {
    fill: [0xffc14d, 0xf4861d],
    radius: 26,
    edge: { color: 0xfff2c9, width: 7 },
    shadow: { color: color.dim, alpha: 0.24, y: -10, blur: 0 },
  },
  { size: [256, 316], at: [0, 4], extra: [use(Button)] },
  [
    icon('picture', 'resMainUI/textures/mode/nomal', { size: [164, 164], at: [0, 54] }),
    text('name', '冒险远征', { font: 42, outlined: true, at: [0, -72] }),
    text('_trophies', '', { font: textSize.small, color: white, at: [0, -120] }),
    priceTag('_cost', '', { picture: `${currency}/TL`, size: [92, 40], at: [0, -160] }),
  ],
);

export default group('MainUI', { size: [1280, 720], extra: [fill, use(MainUI), use(TouchBlocker)] }, [
  ...garden({ soil: 110 }),
  group('spirits', { at: [0, -230], size: [1280, 300], extra: [atEdge({ bottom: -20 })] }, [
    spirit('sunFlower', { at: [-560, 70], scale: 1 }),
    spirit('strawberry', { at: [-410, 44], scale: 1.15 }),
    spirit('pear', { at: [420, 56], scale: 1.1 }),
    spirit('broccoli', { at: [-250, -6], scale: 1.4 }),
    spirit('juzi', { at: [256, -6], scale: 1.4 }),
  ]),
  adventure,
  player,
  wallet,
  settings,
]);
