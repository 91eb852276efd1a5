import type { NodeSpec } from '#engine';
import { atEdge, box, icon, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { bossSkillRow } from '../skills/bossSkillRow';

const WIDTH = 340;

/** Health and attack of the boss, in the place of an opponent's head, and the damage that the player has done to it. */
export const bossPlate: readonly NodeSpec[] = [
  box(
    'boss',
    { ...boxes.pill, radius: 22, fill: 0x46392c, fillAlpha: 0.86 },
    { size: [WIDTH, 92], at: [454, 300], extra: [atEdge({ right: 16, top: 14 })] },
    [
      icon('head', '', { size: [80, 80], at: [122, 0] }),
      text('name', '', { font: 22, color: color.white, align: 'left', box: [130, 30], at: [-154, 24] }),
      box('att', boxes.attack, { size: [70, 30], at: [42, 24] }, [
        text('label', '', { font: 18, color: color.white, box: [60, 26] }),
      ]),
      progress('hp', { size: [232, 30], at: [-38, -18], text: '', dark: true, tone: 'green' }),
    ],
  ),
  text('harm', '', {
    font: 22,
    outlined: true,
    align: 'left',
    at: [-614, 240],
    extra: [atEdge({ left: 24, top: 106 })],
  }),
  bossSkillRow('skills', { at: [474, 206], extra: [atEdge({ right: 166, top: 154 })] }),
];
