import { type Aim, KePlant, named, type Plan, PlantCategories, SkillTime, type Steps } from '#src/battle/units/kit';

const ATTACK_EACH = 3;
/** Seconds in which those without a place reach a shell, those between two shells, and until all is over. */
const HELP = { flight: 1.5, gap: 0.05, all: 2.9 } as const;

/** Leaves small soldiers, the more the stronger it was. Those who find no place strengthen the shells of its row. */
export class peanut extends named(KePlant, ['att', 'hp', 'most', 'moreHp', 'moreAtt']) {
  override skillTime = [SkillTime.SelfDie];
  override actsAlone = true;
  override repeatsAlone = true;

  override isDiaoLinPlant(): boolean {
    return true;
  }

  override plan(): Plan {
    const { att, hp, most, moreHp, moreAtt } = this.s;
    const count = Math.min(most, Math.floor(this.getAtt() / ATTACK_EACH));
    const soldiers = Array.from({ length: count }, () => ({ name: 'zombie5', baseData: { hp, att } }) as const);
    const plan = this.leave(soldiers);
    const homeless = count - plan.summons!.length;
    if (homeless === 0) return plan;
    const gains = { hp: moreHp * homeless, att: moreAtt * homeless };
    return { ...plan, ...gains, targets: this.team(PlantCategories.Ke), times: homeless };
  }

  override *perform({ index, summons, targets, hp, att, times }: Aim): Steps {
    yield this.wither(0.5);
    yield* this.ZhaoHuan(index, summons, { staysWhole: true });
    if (targets.length === 0) return;
    this.battle.stage.float(this, 'word', `x${times}`);
    const shot = { look: 'peanutEff', delay: 0, gap: HELP.gap, seconds: HELP.flight } as const;
    yield this.shoot(targets, (target) => void target.gain(hp, att, 'tempData', 'peanutEff'), shot);
    yield HELP.all - HELP.flight - HELP.gap * (targets.length - 1);
  }
}
