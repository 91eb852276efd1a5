import { challenge } from '#content/battle/bosses/index';
import { adventureRounds } from '#content/modes/rounds';
import type { Cards } from '#localserver/rivals/collection';
import { playRound } from '#localserver/rivals/plainPlayer';
import { Shopper } from '#localserver/rivals/Shopper';
import { bosses as rules } from '#src/battle/run/modes/bosses';
import { bossLineup } from '#src/battle/run/opponents/bossLineup';
import { type ActionPlant, plantNameOf } from '#src/enums/ActionPlant';
import { RoundResult } from '#src/enums/RoundResult';
import { SkillTime } from '#src/enums/skill';

/** A level of the boss challenge without a game around it: always the same shop and the same boss, until one side has lost. */
export class BossRun extends Shopper {
  constructor(
    cards: Cards,
    private readonly _boss: ActionPlant,
    private readonly _condition: number,
    seed: number,
  ) {
    super({ cards }, [adventureRounds[rules.onlyRow! - 1]!], seed);
    this.battle.options.isBossLevel = true;
    this.lives = challenge.lives;
    this.openShop(challenge.sunshine);
  }

  /** Plays the level, and returns how many rounds the victory took; 0 for a defeat. */
  play(): number {
    let result: RoundResult = RoundResult.lost;
    while (result === RoundResult.lost && this.lives > 0) {
      playRound(this);
      result = this._fight();
      if (result !== RoundResult.won) this.lives--;
      this.round++;
    }
    this.battle.destroy();
    return result !== RoundResult.lost && this.lives > 0 ? this.round - 1 : 0;
  }

  private _fight(): RoundResult {
    const { battle } = this;
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    this.settle();
    // The strength of some bosses depends on the sunshine that was spent in the round.
    Object.assign(battle.world.run, { costYgNum: { [this.round - 1]: this.tower.spent } });
    this.tower.spent = 0;
    const record = { eatNum: 0, cultivateLV: 1, challengeBoss_condition: this._condition };
    battle.setRow(bossLineup(plantNameOf(this._boss)!, record), false);
    const result = this.fightOut();
    this.returnToShop(challenge.sunshine);
    return result;
  }
}
