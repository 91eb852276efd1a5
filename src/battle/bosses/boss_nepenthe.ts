import {
  ActionPlant,
  type Aim,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';
import { challenger, Difficulty } from './ChallengeBossPlant';

const MEAL = 1;

/** Heals after every few clashes. On harder difficulties it also grows by a share of every unit that its side kills. */
export class boss_nepenthe extends challenger(['clashes', 'heal'], { hard: ['clashes', 'heal', 'percent'] }) {
  override skillTime = [SkillTime.AttackOver, SkillTime.KilledEnemy];
  override size = 1.9;
  _attOverCount = 0;

  override isImmune(unitId: ActionPlant): boolean {
    return unitId === ActionPlant.pineapple;
  }

  override plan({ skillTime, param }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { clashes, heal, percent } = this.s;
    if (skillTime === SkillTime.KilledEnemy) {
      const dead = [param.diePlant, param.dieOtherPlant].filter((unit) => !!unit);
      return percent > 0 ? { targets: dead, ...this._shareOf(dead, percent), subType: MEAL } : null;
    }
    if (++this._attOverCount < clashes) return null;
    this._attOverCount = 0;
    const targets = this.difficulty === Difficulty.lunatic ? this.foes() : [];
    return { targets: [this, ...targets], hp: heal, harm: heal };
  }

  private _shareOf(dead: readonly Plant[], percent: number): { hp: number; att: number } {
    const share = (stat: 'hp' | 'att') =>
      dead.reduce((sum, { _platData: { basicData, buffData } }) => {
        return sum + Math.ceil(((basicData[stat] + buffData[stat]) * percent) / 100);
      }, 0);
    return { hp: share('hp'), att: share('att') };
  }

  override *perform({ targets, harm, hp, att, subType }: Aim): Steps {
    if (subType === MEAL) {
      const { stage } = this.battle;
      yield this.together(targets, (dead) => stage.shot(dead, this, { look: 'bossNepentheEff' }));
      yield this.gain(hp, att);
      return;
    }
    const seconds = this.gain(hp, 0);
    const [, ...foes] = targets;
    if (foes.length === 0) {
      yield seconds;
      return;
    }
    this.playSkillSkeAni(this.isLeft ? 'skill2' : 'skill');
    yield 0.4;
    this.sound('fruit/nepenthe');
    yield this.together(foes, (foe) => foe.effect('bossNepentheEff1'));
    yield this.together(foes, (foe) => this.strike(foe, harm, { hasSmoke: false }));
  }
}
