import { serverView } from '#src/battle/fight/serverView';
import { LIVES, sides } from '#src/features/modes/arena/match/brought';
import { GameFighting_1v1Battle } from '#src/features/modes/arena/match/GameFighting_1v1Battle';
import { stadium } from '#src/features/modes/arena/stadium';

export default serverView(GameFighting_1v1Battle, { ground: stadium, heartCount: LIVES, more: sides });
