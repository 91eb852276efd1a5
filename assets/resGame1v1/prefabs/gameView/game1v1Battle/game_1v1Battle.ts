import { serverView } from '#src/battle/fight/serverView';
import { sides } from '#src/features/modes/arena/match/brought';
import { GameFighting_1v1Battle } from '#src/features/modes/arena/match/GameFighting_1v1Battle';

export default serverView(GameFighting_1v1Battle, { more: sides });
