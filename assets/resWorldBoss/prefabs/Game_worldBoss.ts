import { levelView } from '#src/battle/fight/level/levelView';
import { bossPlate } from '#src/features/modes/worldBoss/round/bossPlate';
import { GameFighting_worldBoss } from '#src/features/modes/worldBoss/round/GameFighting_worldBoss';

export default levelView(GameFighting_worldBoss, { more: bossPlate });
