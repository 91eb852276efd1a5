import { ref } from '#engine';
import { duelView } from '#src/battle/prepare/duel/duelView';
import { atEdge } from '#src/ui/kit/basic';
import { passMark } from '../../seasons/pass/passMark';
import { talentBadge } from '../talents/badgeNodes';
import { TalentBadge } from '../talents/TalentBadge';
import { LIVES } from './brought';
import { GamePlay_1v1Battle } from './GamePlay_1v1Battle';

/** The pass mark on the corner of a portrait, `left` pixels from the screen's left edge. */
const pass = (name: string, left: number) =>
  passMark(name, { at: [left - 640, 300], scale: 0.64, extra: [atEdge({ left, top: 60 })] });

export default duelView(GamePlay_1v1Battle, {
  showsRival: true,
  heartCount: LIVES,
  settings: { talent: ref('ownTalent', TalentBadge) },
  more: [
    pass('ownPass', 109),
    pass('rivalPass', 329),
    talentBadge('ownTalent', { side: 84, at: [566, 176], tell: [-186, 46], extra: [atEdge({ right: 30 })] }),
  ],
});
