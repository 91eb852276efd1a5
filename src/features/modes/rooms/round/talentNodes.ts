import { type BoxStyle, type NodeSpec, use } from '#engine';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { boxes, buttonStyles, color, rarityColor, textSize } from '#src/ui/kit/look';
import { talentInfo } from '../talentInfo';
import { TalentButton } from './TalentButton';

const SIDE = 92;
const round = (style: BoxStyle): BoxStyle => ({ ...style, radius: SIDE / 2 });

/** The look of the button: used up for now, ready, or switched on. */
const plates = [buttonStyles.gray, buttonStyles.blue, buttonStyles.yellow].map(round);
/** For passive talents and for active ones, in the colours of the talents' cards. */
const rings = [1, 3].map(
  (rarity): BoxStyle => ({ fill: color.white, radius: SIDE / 2 + 7, edge: { color: rarityColor(rarity), width: 7 } }),
);

export const talentButton: NodeSpec = group(
  'btnUseTalent',
  { size: [SIDE, SIDE], at: [566, 164], active: false, extra: [use(TalentButton), atEdge({ right: 26 })] },
  [
    plate('ring', rings, { size: [SIDE + 14, SIDE + 14] }),
    plate('plate', plates, { size: [SIDE, SIDE] }),
    icon('icon', '', { size: [62, 62], at: [0, 3] }),
    text('caption', '天赋', { font: 19, outlined: true, at: [0, -46] }),
    box('count', { ...boxes.pill, radius: 16 }, { size: [116, 32], at: [0, 54], active: false }, [
      richText('label', '', { font: textSize.small, color: color.white, align: 'center' }),
    ]),
    talentInfo('info', { at: [-190, 50] }),
  ],
);
