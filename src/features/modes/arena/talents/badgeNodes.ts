import { type BoxStyle, type NodeSpec, use } from '#engine';
import { group, icon, type Place } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { rarityColor } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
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

/** `TalentBadge.show` fills it. `tell` is the position of the talent's description. */
export const talentBadge = (
  name: string,
  { side = 64, tell = [0, 0], extra = [], ...place }: Place & { side?: number; tell?: readonly [number, number] } = {},
): NodeSpec =>
  group(name, { size: [side, side], active: false, ...place, extra: [use(TalentBadge), ...extra] }, [
    plate('glow', glows, { size: [side, side], active: false }),
    plate('frame', talentFrames, { size: [side, side] }),
    icon('icon', '', { size: [side * 0.72, side * 0.72] }),
    badge('jar', '00', { at: [0, -side / 2], font: 17, active: false }),
    talentInfo('info', { at: tell }),
  ]);
