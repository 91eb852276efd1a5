import { type BoxStyle, type NodeSpec, use } from '#engine';
import { group, icon, type Place, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { endless, move } from '#src/ui/kit/clips';
import { rarityColor } from '#src/ui/kit/look';
import { talentInfo } from '../../rooms/talentInfo';
import { TalentBadge } from './TalentBadge';

const frame = (level: number): BoxStyle => ({
  fill: [0xfffdf2, 0xf3e3b8],
  radius: 18,
  edge: { color: rarityColor(level), width: 6 },
});

/** Blue, purple and gold, from the first level to the third. */
export const talentFrames = [1, 2, 3].map(frame);

/** The light of a talent that was just picked. */
export const glows = [1, 2, 3].map((level): BoxStyle => ({ fill: rarityColor(level), fillAlpha: 0.7, radius: 24 }));

const JAR = { size: [62, 62] } as const;
const rocking = endless(2, move('', 'angle', [0, -5, 'sineInOut'], [1, 5, 'sineInOut'], [2, -5]));

/** Stands below a talent that saves sunshine, with how much it holds. It rocks as long as there is any. */
const jar = (y: number): NodeSpec =>
  group('jar', { at: [0, y], active: false }, [
    icon('empty', 'resGame1v1/textrue/jar', JAR),
    icon('full', 'resGame1v1/textrue/jarOfSuns', { ...JAR, extra: [rocking] }),
    text('label', '0', { font: 26, outlined: true, at: [0, -32] }),
  ]);

/** `TalentBadge.show` fills it. `tell` is the position of the talent's description. */
export const talentBadge = (
  name: string,
  { side = 64, tell = [0, 0], extra = [], ...place }: Place & { side?: number; tell?: readonly [number, number] } = {},
): NodeSpec =>
  group(name, { size: [side, side], active: false, ...place, extra: [use(TalentBadge), ...extra] }, [
    plate('glow', glows, { size: [side, side], active: false }),
    plate('frame', talentFrames, { size: [side, side] }),
    icon('icon', '', { size: [side * 0.72, side * 0.72] }),
    jar(-side / 2 - 36),
    talentInfo('info', { at: tell }),
  ]);
