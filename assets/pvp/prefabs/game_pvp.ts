import { serverView } from '#src/battle/fight/serverView';
import { GameFighting_pvp } from '#src/features/modes/rooms/round/GameFighting_pvp';

export default serverView(GameFighting_pvp);
