import { type Aim, named, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GIFT, TowerHelpPlant } from './TowerHelpPlant';

const fed: readonly ActionPlant[] = [
  ActionPlant.pitaya,
  ActionPlant.baihe,
  ActionPlant.lianhua,
  ActionPlant.lbh,
  ActionPlant.bwh,
  ActionPlant.lianpeng,
  ActionPlant.whiteMG,
  ActionPlant.redMG,
  ActionPlant.papaya,
  ActionPlant.pineapple,
  ActionPlant.boatfruited,
  ActionPlant.corn,
  ActionPlant.seaweed,
  ActionPlant.burnfruits,
  ActionPlant.jzg,
  ActionPlant.wandou,
];

/** Strengthens units whose skills hurt enemies, for the whole climb. */
export class tower_helpBBSeed extends named(TowerHelpPlant, ['step', 'att', 'hp']) {
  override skillTime = [SkillTime.SkillHurt];

  override plan({ param, skillTime, trigger }: SkillCall): Plan | null {
    if (skillTime !== SkillTime.SkillHurt || !trigger || trigger.isDie || trigger.isLeft !== this.isLeft) return null;
    if (!fed.includes(trigger.getCopyActionType())) return null;
    const { att, hp, step } = this.s;
    const steps = Math.floor((param.skillAttackTimes * param.attNum) / step);
    return steps > 0 ? { targets: [trigger], att: att * steps, hp: hp * steps } : null;
  }
  override *perform({ att, hp, targets }: Aim): Steps {
    this.playHelpAni();
    yield this.shoot(targets, (unit) => unit.gain(hp, att, 'buffData'), { ...GIFT, look: 'bossSeedlingEff' });
  }
}
