import { serverView } from '#src/battle/fight/serverView';
import { sideTalents, talentRefs } from '../talents/badgeNodes';
import { PlaybackFight_1v1Battle } from './PlaybackFight_1v1Battle';

export default serverView(PlaybackFight_1v1Battle, { settings: { talents: talentRefs }, more: sideTalents });
