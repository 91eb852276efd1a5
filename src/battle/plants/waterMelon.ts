import { type Aim, BuffType, FoodType, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { TempSputteringType } from '#src/battle/units/status';

const JUICE = 1;

/** Its blows splash on the enemy behind, and its juice on team-mates, who are hurt a little by it. */
export class waterMelon extends named(Plant, ['percent']) {
  override skillTime = [SkillTime.Attack];

  override onInitOver(): void {
    const { percent } = this.s;
    const held = this.getFoodData(FoodType.xiguazi, BuffType.Permanent);
    // The player's card may have reached a higher level since the run was stored.
    if (held) held.parameter = [-1, percent, 1, -1, TempSputteringType.plant];
    else {
      const splash = { time: -1, attOff: [percent], attNum: 1, maxAtt: -1 };
      this.addSputteringBuff(TempSputteringType.plant, splash, BuffType.Permanent);
    }
  }

  override plan(): Plan {
    const row = this.team();
    const first = row.indexOf(this) + 1;
    return { targets: row.slice(first, first + this.M), harm: JUICE };
  }

  override *perform({ targets, harm }: Aim): Steps {
    this.battle.clock.run(this._squirt());
    yield 0.5;
    yield this.together(targets, (mate) => this.strike(mate, harm, { look: 'juiceEff', isSplash: true }));
  }
  private *_squirt(): Steps {
    yield this.playSkillSkeAni();
    this.sound('fruit/heavy');
    yield 0.809;
    this.sound('fruit/inFruit');
  }
}
