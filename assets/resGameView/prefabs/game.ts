import { GameFighting_Level } from '#src/battle/fight/GameFighting_Level';
import { levelView } from '#src/battle/fight/level/levelView';

export default levelView(GameFighting_Level);
