import { type Aim, FoodSkillTime, type Plan, SkillTime, type Steps, type UnitRecord } from '#src/battle/units/kit';
import { challenger, Difficulty } from './ChallengeBossPlant';

const PEPPERS = 5;

/** Its poisonous blows kill, and it bursts into as many peppers as there is room for. */
export class boss_dlj extends challenger([], { hard: ['att', 'hp'] }) {
  override skillTime = [SkillTime.SelfDie];

  override onInitOver(): void {
    this.addZhongDuBuff(false, false);
  }

  override plan(): Plan {
    const { att, hp } = this.s;
    const isLunatic = this.difficulty === Difficulty.lunatic;
    const pepper: UnitRecord = {
      name: 'pepper',
      cultivateLV: 1,
      ...(this.difficulty !== Difficulty.normal && { baseData: { hp, att } }),
      ...(isLunatic && {
        isHaveGuoKe: true,
        tempFoodBuff: [{ foodSkillTime: FoodSkillTime.PlantDie, foodState: 'shiZiJia' }],
      }),
    };
    return this.leave(Array.from({ length: PEPPERS }, () => pepper));
  }

  override *perform({ index, summons }: Aim): Steps {
    const { stage } = this.battle;
    stage.skeleton(this, 'boom');
    stage.effect('bossPepperEff', this);
    stage.shake();
    stage.vanish(this, 0.3);
    yield* this.ZhaoHuan(index, summons, { staysWhole: true });
  }

  /** It bursts where it stands, except in missions, where it has no skill. */
  override *playDieAni(): Steps {
    if (this.battle.isSilent) yield* super.playDieAni();
    else yield this.battle.stage.clip(this, 'attack_hl');
  }
}
