import { levelView } from '#src/battle/fight/level/levelView';
import { GameFighting_ChallengeBoss } from '#src/features/modes/bosses/round/GameFighting_ChallengeBoss';

export default levelView(GameFighting_ChallengeBoss);
