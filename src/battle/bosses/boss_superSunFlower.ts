import { ActionPlant, type Aim, type Plan, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

const TOO_LITTLE = 1;

/**
 * Counts the sunshine that the player has spent in this round. If it was too little, the boss destroys the row.
 * Otherwise the boss grows by it, and on harder difficulties burns the row with it.
 */
export class boss_superSunFlower extends challenger(['sunshine', 'step', 'att', 'hp', 'least'], {
  hard: ['sunshine', 'step', 'att', 'hp', 'flare', 'harm', 'least'],
}) {
  override skillTime = [SkillTime.GameBeginPre];
  override size = 2;
  override actsAlone = true;

  override isImmune(unitId: ActionPlant): boolean {
    return unitId === ActionPlant.pineapple;
  }

  override plan(): Plan | null {
    if (this.isDie) return null;
    const { run } = this.battle.world;
    const { step, att, hp, flare, harm, least } = this.s;
    const spent = run.costYgNum[run.getRound()] ?? 0;
    if (spent <= least) return { targets: this.foes(), subType: TOO_LITTLE };
    const steps = Math.floor(spent / step);
    const flares = flare > 0 ? Math.floor(spent / flare) : 0;
    const targets = flares > 0 ? this.foes() : [];
    return { targets, hp: hp * steps, att: att * steps, harm: harm * flares };
  }

  override *perform({ targets, harm, hp, att, subType }: Aim): Steps {
    if (subType === TOO_LITTLE) {
      yield this.playSkillSkeAni();
      yield this.wipe(targets, { killer: this, tellsOwnDeath: false, look: 'bossSuperSunFlowerEff1' });
      return;
    }
    if (hp + att > 0) {
      yield this.playSkillSkeAni();
      yield this.gain(hp, att, 'tempData', 'rune_superSunFlowerEff');
    }
    if (targets.length === 0) return;
    this.sound('fruit/boss_superSunFlower');
    yield this.battle.stage.effect('bossSuperSunFlowerEff', null);
    yield this.together(targets, (target) =>
      this.strike(target, harm, { look: 'bossSuperSunFlowerEff1', hasSmoke: false }),
    );
  }
}
