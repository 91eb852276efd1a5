import { Button, type NodeSpec, Skeleton, seededRandom, TouchBlocker, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { closeButton, greenButton, redButton } from '#src/ui/kit/buttons';
import { boxes, cardStyle, color, textSize } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { dim, titlePlate } from '#src/ui/kit/windows';
import { SKILL_KILL_STEP, WIN_KILL_COUNT } from './Field';
import { FieldView } from './FieldView';
import { Mowing } from './Mowing';

/** The y at which the meadow ends. */
const HORIZON = 108;

const hill = (tint: number, width: number, height: number, x: number): NodeSpec =>
  icon('hill', 'resComm/textures/scene/hill', {
    size: [width, height],
    anchor: [0.5, 0],
    at: [x, HORIZON - 20],
    tint,
  });

/** Tufts of grass: light where the player stands, dark where the zombies come from. */
function grass(): NodeSpec[] {
  const random = seededRandom(3);
  const tufts: NodeSpec[] = [];
  for (let row = 0; row < 10; row++) {
    const y = 70 - row * 56;
    for (let x = -800 + (row % 2) * 55; x < 800; x += 110) {
      const shade = Math.min(1, Math.max(0, (x + 640) / 1280));
      const mixed = [0x7e - 0x3c * shade, 0xbe - 0x36 * shade, 0x4e + 0x06 * shade].map(Math.round);
      const side = 0.62 + row * 0.07;
      tufts.push(
        icon('tuft', 'mowing/textures/grass', {
          size: [34 * side, 28 * side],
          at: [x + Math.round(random() * 60), y + Math.round(random() * 26)],
          anchor: [0.5, 0],
          tint: (mixed[0]! << 16) | (mixed[1]! << 8) | mixed[2]!,
        }),
      );
    }
  }
  return tufts;
}

const LENGTH = 480;

const choice = (number: number, caption: string, picture: string, about: string): NodeSpec =>
  box(
    `_btSelect${number}$`,
    cardStyle(number === 2 ? 3 : 1),
    { size: [200, 250], at: [(number - 2) * 226, -12], extra: [use(Button)] },
    [
      icon('icon', picture, { size: [104, 104], at: [0, 44] }),
      text('label', caption, { box: [180, 34], at: [0, -38] }),
      text('about', about, { font: textSize.tiny, color: color.softInk, box: [176, 44], at: [0, -82] }),
    ],
  );

/** A window inside the panel, hidden at first. */
const inner = (name: string, title: string, size: readonly [number, number], children: readonly NodeSpec[]): NodeSpec =>
  group(name, { size: [1280, 720], active: false, extra: [fill] }, [
    dim(),
    box('content', boxes.window, { size, extra: [use(TouchBlocker)] }, [
      ...children,
      titlePlate(title, { at: [0, size[1] / 2 - 5] }),
    ]),
  ]);

const atTop = atEdge({ top: 20 });

export default group('root', { size: [1280, 720], extra: [fill, use(Mowing), use(TouchBlocker)] }, [
  icon('sky', 'mowing/textures/sky', { size: [1280, 720], extra: [fill] }),
  icon('sun', 'resComm/textures/scene/sun', { size: [120, 120], at: [-490, 230] }),
  icon('cloud', 'resComm/textures/scene/cloud', { size: [110, 110], at: [-170, 236] }),
  icon('cloud', 'resComm/textures/scene/cloud', { size: [140, 140], at: [320, 208], opacity: 150 }),
  hill(0x9fd27c, 1100, 110, -420),
  hill(0x7fae83, 1000, 130, 380),
  icon('wood', 'mowing/textures/wood', { size: [420, 150], anchor: [1, 0], at: [805, HORIZON - 12] }),
  icon('meadow', 'mowing/textures/field', { size: [1700, 640], anchor: [0.5, 1], at: [0, HORIZON] }),
  group('_field', { extra: [use(FieldView)] }, [
    group('_grass', {}, grass()),
    group('_zombieLayer'),
    group('_playerLayer'),
    group('_bulletLayer'),
    group('_uiLayer'),
  ]),
  box('kills', boxes.pill, { size: [LENGTH + 128, 48], at: [0, 316], extra: [atTop] }, [
    icon('icon', 'mowing/textures/whirlwind', { size: [33, 35], at: [-LENGTH / 2 - 36, 0] }),
    progress('_kills', { size: [LENGTH, 18], dark: true }),
    ...Array.from({ length: WIN_KILL_COUNT / SKILL_KILL_STEP - 1 }, (_, i) => {
      const at = [(LENGTH * (i + 1) * SKILL_KILL_STEP) / WIN_KILL_COUNT - LENGTH / 2, 1] as const;
      return group(`_mark${i}`, { at, size: [32, 32] }, [
        icon('off', 'resComm/textures/symbol/starEmpty', { size: [32, 32] }),
        icon('on', 'resComm/textures/symbol/starFull', { size: [32, 32], active: false }),
      ]);
    }),
    text('_count', '0', { color: color.white, box: [44, 34], at: [LENGTH / 2 + 34, 0], isLively: true }),
  ]),
  group('_startGameNode', { size: [1280, 720], extra: [fill] }, [
    text('title', '旋风割草', { font: 64, outlined: true, at: [0, 96] }),
    text('hint', `消灭${WIN_KILL_COUNT}个僵尸，守住草地！`, { outlined: true, at: [0, 28] }),
    greenButton('_btStartGame$', '开始', { size: [240, 78], at: [0, -70] }),
  ]),
  inner(
    '_selectSkill',
    '选择强化',
    [740, 360],
    [
      choice(1, '攻击+1', 'resComm/textures/symbol/sword', '每颗种子更疼'),
      choice(2, '释放旋风', 'mowing/textures/whirlwind', '立刻横扫一行僵尸'),
      choice(3, '穿透+1', 'mowing/textures/pierce', '每颗种子多打一个'),
    ],
  ),
  inner(
    '_gameResult',
    '',
    [560, 400],
    [
      group('_resultSke', { at: [0, -40], scale: 1.25, extra: [use(Skeleton)] }),
      text('_score', '', { color: color.softInk, box: [460, 34], at: [0, -70] }),
      redButton('_btQuit$', '退出', { at: [-120, -134] }),
      greenButton('_btReplay$', '再来一局', { at: [120, -134] }),
    ],
  ),
  // The game can be left at any time, also while a window is open.
  closeButton({ extra: [atEdge({ right: 22, top: 18 })] }),
]);
