import { type RandomSource, seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Phase } from '#src/battle/core/BattleState';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { kinds } from '#src/battle/plants/kinds';
import type { TowerWorld } from '#src/battle/tower/TowerWorld';
import type { Kinds } from '#src/battle/units/kinds';
import type { WornRune } from '#src/battle/units/records';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import type { RoundRow } from '#src/tables/rows/index';
import { tables } from '../fights/tables';
import type { Cards } from './collection';

export interface Customer {
  /** The team: card levels by plant id. */
  cards: Cards;
  /** The runes that the plants wear, by plant id. */
  runes?: ReadonlyMap<number, readonly WornRune[]>;
  /** Number of adventures finished before. */
  finished?: number;
}

/** A player at the shop of a run, simulated without the game's screens. */
export class Shopper {
  readonly battle: Battle;
  readonly random: RandomSource;
  sunshine = 0;
  lives = 0;
  /** From 1. */
  round = 1;
  readonly tower: { -readonly [K in keyof TowerWorld]: TowerWorld[K] } = { floor: null, helper: null, spent: 0 };

  constructor(
    customer: Customer,
    rounds: readonly RoundRow[],
    seed: number,
    plants: Kinds = kinds,
    mode = GAMEMODE.nomal,
  ) {
    const { cards, finished = 0, runes } = customer;
    this.random = seededRandom(seed);
    const world = plainWorld(
      { tables, kinds: plants, random: this.random },
      {
        cards: {
          level: (id) => cards.get(id) ?? 1,
          isInTeam: (id) => cards.has(id),
          runes: (id) => runes?.get(id) ?? [],
        },
        run: {
          getRound: () => this.round - 1,
          getRoundConfig: (round) => rounds[Math.min(round, rounds.length - 1)]!,
          getJBNum: () => this.sunshine,
          subJBNum: ({ plant, skillTimeCostSunShine = true, subNum }) => {
            this.sunshine = Math.max(0, this.sunshine - subNum);
            if (skillTimeCostSunShine)
              this.battle.PlantEvent({ eventTime: SkillTime.CostSunshine, plant, param: subNum });
            this.tower.spent += Math.max(0, subNum);
          },
          getLifeNum: () => this.lives,
          subLifeNum: (lives) => {
            this.lives -= lives;
          },
        },
        customer: { getAllRoundNum: () => finished },
        tower: this.tower,
      },
    );
    this.battle = new Battle(world, { mode });
  }

  /** Begins the first preparation. */
  protected openShop(sunshine: number): void {
    const { battle } = this;
    this.sunshine = sunshine;
    battle.initData({});
    battle.phase = Phase.prepare;
    battle.left.refreshShop();
  }

  /** Fights against the row on the right side, and returns the result. A fight without an end is a draw. */
  protected fightOut(): RoundResult {
    const fight = new Fight(this.battle);
    fight.start(() => {});
    this.settle();
    return fight.result ?? RoundResult.drawn;
  }

  /** Called after a fight: removes units that were summoned for it, and begins the next preparation. */
  protected returnToShop(sunshine: number): void {
    const { battle } = this;
    for (const side of [battle.left, battle.right]) side.clearTempPlant();
    battle.right.clearAllPlant();
    battle.phase = Phase.prepare;
    this.sunshine = sunshine;
    battle.left.refreshShop();
    battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
    this.settle();
  }

  /** Lets every skill that was set off come to its end. */
  settle(): void {
    this.battle.clock.finish(this.battle.clock.now + 600);
  }
}
