import { ref } from '#engine';
import { duelView } from '#src/battle/prepare/duel/duelView';
import { atEdge } from '#src/ui/kit/basic';
import { talentBadge } from '../talents/badgeNodes';
import { TalentBadge } from '../talents/TalentBadge';
import { GamePlay_1v1Battle } from './GamePlay_1v1Battle';

export default duelView(GamePlay_1v1Battle, {
  showsRival: true,
  settings: { talent: ref('ownTalent', TalentBadge) },
  more: [talentBadge('ownTalent', { side: 84, at: [566, 176], tell: [-186, 46], extra: [atEdge({ right: 30 })] })],
});
