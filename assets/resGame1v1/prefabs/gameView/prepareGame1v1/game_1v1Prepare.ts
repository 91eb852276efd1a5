import { levelView } from '#src/battle/fight/level/levelView';
import { GameFighting_1v1Prepare } from '#src/features/modes/arena/lineups/GameFighting_1v1Prepare';
import { stadium } from '#src/features/modes/arena/stadium';

export default levelView(GameFighting_1v1Prepare, { ground: stadium });
