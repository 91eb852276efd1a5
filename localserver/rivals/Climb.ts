import { settingOf } from '#content/globalConfig';
import { adventureRounds } from '#content/modes/rounds';
import { towerRobotConfig } from '#content/modes/tower/floors';
import { standOnFloor, withBoss } from '#src/battle/tower/floors';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { RoundResult } from '#src/enums/RoundResult';
import { FLOORS_PER_LEVEL, GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { FULL_LIVES } from '#src/player/runs/adventureRules';
import { type Customer, Shopper } from './Shopper';

const COSTS: Readonly<Record<RoundResult, number>> = {
  [RoundResult.lost]: 3,
  [RoundResult.drawn]: 1,
  [RoundResult.won]: 0,
};
const START_SUNSHINE = settingOf(GlobalSetting.towerStartSunshine).globalNum!;
const INCOME = settingOf(GlobalSetting.towerRoundSunshine).globalNum!;

interface Plan {
  /** The big level, from 1. */
  level: number;
  /** The boss at the end of the big level. */
  boss?: number;
  helper?: number | null;
}

/** A big level of the tower, from an empty row to its boss, simulated without the game's screens. */
export class Climb extends Shopper {
  /** Floors won, 0 to 10. */
  floor = 0;

  constructor(
    customer: Customer,
    private readonly _plan: Plan,
    seed: number,
  ) {
    super(customer, adventureRounds, seed, undefined, GAMEMODE.tower);
    this.tower.helper = _plan.helper ?? null;
    this.lives = FULL_LIVES;
    this.openShop(START_SUNSHINE);
  }

  get isOver(): boolean {
    return this.lives <= 0 || this.floor === FLOORS_PER_LEVEL;
  }

  /** Plays the fight for the next floor, and opens the shop of the next round. */
  fight(): RoundResult {
    const { battle, tower } = this;
    const { boss, level } = this._plan;
    const row = withBoss(towerRobotConfig[(level - 1) * FLOORS_PER_LEVEL + this.floor]!, boss);
    tower.floor = row;
    battle.options.isBossLevel = row.boss === 1;
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    this.settle();
    this.sunshine = 0;
    standOnFloor(battle, row);
    const result = this.fightOut();
    this.round++;
    this.lives -= COSTS[result];
    if (result === RoundResult.won) this.floor++;
    this.returnToShop(INCOME);
    return result;
  }
}
