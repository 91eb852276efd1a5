import { fightView } from '#src/battle/fight/fightView';
import { GameFighting } from '#src/battle/fight/GameFighting';

export default fightView(GameFighting);
