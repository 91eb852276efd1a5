import type { RandomSource, Vec2 } from '#engine';
import type { ActionPlant } from '#src/enums/ActionPlant';
import { buildBoard, type Cell, type Enemy, PLAYER_PLANT_CHAIN, PRINCESS_PLANTS, pickOf } from './board';

/** The result of a fight; `enemy` is the plant that stood on the floor. */
export interface Fight {
  enemy: Enemy;
  isWon: boolean;
}

/** The climb to the princess: a plant that defeats a weaker one adds the other's level to its own. */
export class Climb {
  readonly cells: readonly Cell[];
  readonly princess: ActionPlant;
  level = 20;
  /** Fights that are won. */
  wins = 0;
  state: 'playing' | 'won' | 'lost' = 'playing';

  constructor(random: RandomSource) {
    this.cells = buildBoard(random);
    this.princess = pickOf(PRINCESS_PLANTS, random);
  }

  get plant(): ActionPlant {
    return PLAYER_PLANT_CHAIN[this.wins]!;
  }

  /** The floor on which a plant is dropped: the nearest one whose middle is less than half a floor away. */
  cellAt({ x, y }: Vec2): Cell | null {
    let [found, least]: [Cell | null, number] = [null, Number.POSITIVE_INFINITY];
    for (const cell of this.cells) {
      const [across, up] = [Math.abs(cell.x - x), Math.abs(cell.y - y)];
      const far = Math.hypot(across, up);
      if (across < cell.width / 2 && up < cell.height / 2 && far < least) [found, least] = [cell, far];
    }
    return found;
  }

  /** Fights the enemy on a floor; null if nobody stands there any more, or once the game is over. */
  fight(cell: Cell): Fight | null {
    const { enemy } = cell;
    if (!enemy || this.state !== 'playing') return null;
    const isWon = enemy.level < this.level;
    if (isWon) {
      cell.enemy = null;
      this.wins++;
      this.level += enemy.level;
      if (this.cells.every((other) => !other.enemy)) this.state = 'won';
    } else this.state = 'lost';
    return { enemy, isWon };
  }
}
