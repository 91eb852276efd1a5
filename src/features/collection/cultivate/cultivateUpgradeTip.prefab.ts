import { type NodeSpec, TouchBlocker, use, WayOut } from '#engine';
import { box, fill, group, icon, richText, text } from '#src/ui/kit/basic';
import { entrance, move } from '#src/ui/kit/clips';
import { boxes, buttonShade, color, textSize } from '#src/ui/kit/look';
import { turningRays } from '#src/ui/kit/scenery';
import { dim } from '#src/ui/kit/windows';
import { CultivateUpgradeTip, ENTRANCE } from './CultivateUpgradeTip';

const symbol = 'resComm/textures/symbol';

const change = (name: string, picture: string, caption: string, y: number): NodeSpec =>
  box(name, { ...boxes.pill, radius: 26 }, { size: [420, 56], at: [0, y] }, [
    icon('icon', picture, { size: [38, 38], at: [-176, 0] }),
    text('caption', caption, { color: color.white, align: 'left', at: [-146, 0] }),
    text('from', '', { font: textSize.big, color: color.white, align: 'right', at: [30, 0] }),
    icon('arrow', `${symbol}/arrow`, { size: [26, 26], at: [66, 0] }),
    text('to', '', { font: 34, color: 0x9be052, align: 'left', at: [98, 0] }),
  ]);

/** One change after the other comes in, `at` seconds after the panel. */
const comes = (name: string, at: number) => move(`changes/${name}`, 'opacity', [0, 0], [at, 0], [at + 0.25, 255]);

export default group('root', { size: [1280, 720], extra: [fill, use(CultivateUpgradeTip)] }, [
  dim('bg', { fillAlpha: 0.86 }),
  turningRays(1200, { at: [-250, 10], opacity: 120 }),
  group(
    'content',
    {
      extra: [
        entrance(
          ENTRANCE,
          move('', 'scale', [0, 0.6, 'backOut'], [0.4, 1]),
          ...[comes('_stars', 0.5), comes('_attack', 0.9), comes('_health', 1.3), comes('skill', 1.7)],
        ),
      ],
    },
    [
      box('banner', boxes.title, { size: [420, 84], at: [0, 270] }, [
        text('title', '升星成功', { font: 46, edge: buttonShade.orange, at: [0, 2] }),
      ]),
      group('_plant', { at: [-250, -150], scale: 1.4 }, [
        group('ditu'),
        group('ske'),
        icon('spr', '', { size: [224, 252], at: [0, 120] }),
      ]),
      text('_name', '', { font: 34, outlined: true, at: [-250, -210] }),
      group('changes', { at: [240, 20] }, [
        change('_stars', `${symbol}/starFull`, '星级', 130),
        change('_attack', `${symbol}/attack`, '攻击', 62),
        change('_health', `${symbol}/heartFull`, '生命', -6),
        box('skill', boxes.toast, { size: [420, 120], at: [0, -108] }, [
          richText('_change', '', { font: textSize.small, align: 'center', width: 380, anchor: [0.5, 0.5] }),
        ]),
      ]),
      text('_hint', '点击任意区域关闭', { outlined: true, at: [0, -300], extra: [use(TouchBlocker), use(WayOut)] }),
    ],
  ),
]);
