import { qualifierRounds } from '#content/modes/rounds';
import { type TrialSettings, trialSettings } from '#content/modes/tournament';
import { bossLineup } from '#src/battle/run/opponents/bossLineup';
import type { Plant } from '#src/battle/units/Plant';
import { plantNameOf } from '#src/enums/ActionPlant';
import { GAMEINITYGNUM } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import type { GivenRow } from '#src/network/messages/rooms';
import { INCOME } from '#src/player/runs/adventureRules';
import type { Cards } from './collection';
import { playRound } from './plainPlayer';
import { Shopper } from './Shopper';

/** The tournament's trial, simulated without the game's screens: always the same boss, and only the damage counts. */
export class Trial extends Shopper {
  /** The damage done in each round. */
  readonly damage: number[] = [];
  /** The row at the beginning of the last fight. */
  row: GivenRow = [];

  private _harm = 0;

  constructor(
    cards: Cards,
    seed: number,
    private readonly _settings: TrialSettings = trialSettings,
  ) {
    super({ cards }, qualifierRounds, seed);
    this.battle.world.tell = (what, ...facts) => {
      const [hp, unit] = facts as unknown as [number, Plant];
      if (what === 'harm' && !unit.isLeft) this._harm -= hp;
    };
    this.battle.options.isBossLevel = true;
    this.battle.options.isTrial = true;
    this.openShop(GAMEINITYGNUM.nomal);
  }

  get total(): number {
    return this.damage.reduce((sum, round) => sum + round, 0);
  }

  play(): this {
    while (this.damage.length < this._settings.rounds) {
      playRound(this);
      this._fight();
    }
    this.battle.destroy();
    return this;
  }

  private _fight(): void {
    const { battle } = this;
    const { attack, boss, health } = this._settings;
    battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
    this.settle();
    this.row = battle.left.buyedPlants.map((unit, place) => unit?.changeToServeData(place) ?? null);
    battle.setRow(bossLineup(plantNameOf(boss)!, { eatNum: 0, cultivateLV: 1, tempData: { hp: 0, att: 0 } }), false);
    const [unit] = battle.getAlivePlants(false);
    unit!.addTempData(health - unit!.getHp(), attack - unit!.getAtt());
    this._harm = 0;
    this.fightOut();
    this.damage.push(this._harm);
    this.round++;
    this.returnToShop(INCOME);
  }
}
