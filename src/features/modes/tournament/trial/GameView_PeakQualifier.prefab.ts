import { prepareView } from '#src/battle/prepare/prepareView';
import { atEdge, box, icon, richText } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';
import { GamePlay_PeakQualifier } from './GamePlay_PeakQualifier';

const harm = box(
  'harm',
  { ...boxes.pill, radius: 20 },
  { size: [376, 96], at: [-352, 298], extra: [atEdge({ left: 96, top: 12 })] },
  [
    icon('boss', '', { size: [86, 86], at: [-142, 0] }),
    richText('tips', '', { font: 17, color: color.white, lineHeight: 22, at: [-94, 20] }),
    progress('bar', { size: [266, 24], at: [42, -28], text: '', dark: true }),
  ],
);

export default prepareView(GamePlay_PeakQualifier, { more: [harm] });
