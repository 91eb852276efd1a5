import { Button, type NodeSpec, use } from '#engine';
import { box, group, icon, text } from '#src/ui/kit/basic';
import { redPoint } from '#src/ui/kit/buttons';
import { closedCard } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { color } from '#src/ui/kit/look';
import { garden, sunset, turningRays } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import type { ChallengeEntry } from './ChallengeEntry';
import { CopyActivityEntrance } from './CopyActivityEntrance';
import { entries } from './entries';

const [WIDTH, HEIGHT] = [268, 432];
const STEP = WIDTH + 26;

const breathes = endless(
  2.8,
  move('picture', 'y', [0, 4, 'sineInOut'], [1.4, 12, 'sineInOut'], [2.8, 4]),
  move('picture', 'angle', [0, -2, 'sineInOut'], [1.4, 2, 'sineInOut'], [2.8, -2]),
);

const card = ({ caption, ground, isQuiet, name, picture }: ChallengeEntry, i: number): NodeSpec =>
  group(name, { size: [WIDTH, HEIGHT], at: [(i - (entries.length - 1) / 2) * STEP, -14] }, [
    box(
      `_btEnter#${name}${isQuiet ? '' : '$'}`,
      {
        fill: ground,
        radius: 28,
        edge: { color: 0xfff2c9, width: 7 },
        shadow: { color: color.dim, alpha: 0.24, y: -10, blur: 0 },
      },
      { size: [WIDTH, HEIGHT], extra: [use(Button)] },
      [
        group('dtu', { size: [220, 220], at: [0, 64] }, [
          group('shine', { active: false }, [turningRays(250, { opacity: 170 })]),
          group('living', { extra: [breathes] }, [icon('picture', picture, { size: [176, 176], at: [0, 4] })]),
        ]),
        text('caption', caption, { font: 36, outlined: true, at: [0, -82] }),
        group('told', { at: [0, -150], active: false }, [
          text('tip', '', { font: 19, color: color.white, at: [0, 21], box: [226, 28] }),
          text('numLable', '', { font: 27, outlined: true, at: [0, -13], box: [226, 40] }),
        ]),
        closedCard([WIDTH, HEIGHT], -150, 24),
        redPoint({ at: [WIDTH / 2 - 20, HEIGHT / 2 - 20], scale: 1.3, active: false }),
      ],
    ),
  ]);

export default page('副本挑战', { panel: use(CopyActivityEntrance), ground: garden({ light: sunset }) }, [
  group('content', {}, entries.map(card)),
]);
