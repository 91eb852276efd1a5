import { serverView } from '#src/battle/fight/serverView';
import { GameFighting_1v1Battle } from '#src/features/modes/arena/match/GameFighting_1v1Battle';
import { sideTalents, talentRefs } from '#src/features/modes/arena/talents/badgeNodes';

export default serverView(GameFighting_1v1Battle, { settings: { talents: talentRefs }, more: sideTalents });
