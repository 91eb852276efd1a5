import { Button, Layout, type NodeSpec, use } from '#engine';
import { paper, paragraph } from '#src/battle/prepare/infoBox';
import { box, group, icon, type Place, text } from '#src/ui/kit/basic';
import { boxes } from '#src/ui/kit/look';
import { BossSkills } from './BossSkills';

const SIDE = 64;
const WIDTH = 300;

const skill = (number: number, i: number): NodeSpec =>
  box(
    `_btSkill#${number}$`,
    { ...boxes.row, radius: SIDE / 2 },
    { size: [SIDE, SIDE], at: [(i - 1) * (SIDE + 14), 0], extra: [use(Button)] },
    [icon('icon', '', { size: [SIDE - 8, SIDE - 8] })],
  );

/** Up to four round buttons, the second in the middle; the description of the tapped one hangs below it. */
export const bossSkillRow = (name: string, { extra = [], ...place }: Place = {}): NodeSpec =>
  group(name, { ...place, extra: [use(BossSkills), ...extra] }, [
    ...[1, 2, 3, 4].map(skill),
    box(
      '_told',
      paper(0),
      {
        size: [WIDTH, 0],
        anchor: [0.5, 1],
        at: [0, -SIDE / 2 - 8],
        active: false,
        extra: [use(Layout, { kind: 'column', fit: true, spacingY: 7, padding: { top: 12, bottom: 14 } })],
      },
      [text('name', '', { font: 23 }), paragraph('text', 18, WIDTH)],
    ),
  ]);
