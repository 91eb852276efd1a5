import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { color } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { passMark } from '../../seasons/pass/passMark';
import { lifeStyles } from './lifeLevels';
import { PlayerList, STEP } from './PlayerList';

const SEATS = 6;
const RING = 62;

const ring = (edge: number): BoxStyle => ({
  fill: [0xfffdf2, 0xf3e3b8],
  radius: RING / 2,
  edge: { color: edge, width: 6 },
});
/** Grey for players who are out, gold for the player, blue for the others. */
const rings = [0x8a8f99, 0xf0a51c, 0x2f93de].map(ring);

const head = (i: number): NodeSpec =>
  group(
    `_btHead#${i}$`,
    { size: [STEP - 4, 100], at: [(i + 0.5 - SEATS / 2) * STEP, 0], active: false, extra: [use(Button)] },
    [
      box('own', { fill: 0xffe27a, fillAlpha: 0.45, radius: 16 }, { size: [STEP - 6, 100], active: false }),
      plate('ring', rings, { size: [RING, RING], at: [0, 16] }),
      icon('talent', '', { size: [42, 42], at: [0, 16] }),
      icon('dead', 'resComm/textures/symbol/close', { size: [46, 46], at: [0, 16], active: false }),
      icon('fighting', 'resComm/textures/symbol/sword', { size: [30, 30], at: [32, 36], active: false }),
      icon('preparing', 'resComm/textures/symbol/clock', { size: [26, 26], at: [32, 36], active: false }),
      badge('foe', '对手', { at: [-26, 42], font: 17, active: false }),
      passMark('pass', { at: [-38, -15], scale: 0.58 }),
      plate('lives', lifeStyles, { size: [52, 25], at: [0, -15] }, [
        icon('heart', 'resComm/textures/symbol/heartFull', { size: [17, 17], at: [-14, 0] }),
        text('label', '', { font: 18, color: color.white, box: [28, 24], at: [9, 0] }),
      ]),
      text('name', '', { font: 17, outlined: true, box: [STEP - 8, 22], at: [0, -38] }),
      text('news', '', { font: 29, outlined: true, active: false }),
    ],
  );

export const playerList: NodeSpec = group(
  'playList',
  { size: [SEATS * STEP, 100], at: [-214, 302], extra: [use(PlayerList), atEdge({ left: 96, top: 8 })] },
  Array.from({ length: SEATS }, (_, i) => head(i)),
);
