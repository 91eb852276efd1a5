import { skeletonLength } from '#src/battle/core/lengths';
import {
  type Aim,
  type Plan,
  type Plant,
  ROW_SIZE,
  type SkillCall,
  SkillTime,
  type Steps,
  WorldBossPlant,
} from '#src/battle/units/kit';

/** From this round on it throws fire. */
const FIRE_ROUND = 5;
/** Shares of its attack that the first three units of the enemy row take. */
const _hurtArr = [1, 0.5, 0.25];

/** Seconds from the first move of its leap until it lands. */
const LEAP = 2.3;

const FEAST = 1;
const WIPE = 2;
const FIRE = 3;

/** Grows with every kill, for the whole run. It destroys a row with a gap before the first clash. */
export class boss_Nien extends WorldBossPlant {
  override skillTime = [SkillTime.KilledEnemy, SkillTime.GameBeginPre, SkillTime.SelfHunt];
  override size = 2.1;
  _attackedTimes = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const [[growth = 0] = [], [balls = 0, fire = 0] = [], [hurts = 0, percent = 0] = []] = this.skillGroups;
    if (skillTime === SkillTime.KilledEnemy) return { targets: [this], att: growth, subType: FEAST };
    const foes = this.foes();
    if (skillTime === SkillTime.GameBeginPre) {
      if (foes.length < ROW_SIZE) return { targets: foes, att: growth * foes.length, subType: WIPE };
      if (this.battle.world.run.getRound() < FIRE_ROUND) return null;
      const targets = Array.from({ length: balls }, () => this.randomFoes(1)).flat();
      return { targets, harm: fire, subType: FIRE };
    }
    if (++this._attackedTimes < hurts) return null;
    this._attackedTimes = 0;
    const targets = foes.slice(0, _hurtArr.length);
    return { targets, each: targets.map((target, i) => this._harmOf(target, _hurtArr[i]!, percent)) };
  }

  private _harmOf(target: Plant, share: number, percent: number): number {
    return Math.max(1, Math.ceil(this.getAtt() * share) + Math.ceil((percent / 100) * target.getHp()));
  }

  override *perform({ targets, harm, each, att, subType }: Aim): Steps {
    if (subType === FIRE) {
      yield* this._throwFire(targets, harm);
      return;
    }
    if (subType === FEAST) {
      yield* this._feast(att);
      return;
    }
    if (subType === WIPE) {
      yield this.playSkillSkeAni('ui');
      yield this.wipe(targets, { look: 'bossFireworkEff' });
      yield* this._feast(att);
      return;
    }
    this.sound('game/ns_skill3');
    yield this.playSkillSkeAni('skill3', skeletonLength('skill3') / LEAP);
    this.battle.stage.shake(2);
    yield this.together(targets, (target, i) => this.strike(target, each[i]!, { look: 'bossClawEff' }));
  }

  private *_feast(att: number): Steps {
    const seconds = this.playSkillSkeAni('skill1');
    yield 0.2;
    this.sound('fruit/gain');
    yield seconds - 0.2;
    yield this.gain(0, att, 'buffData');
  }

  /** A unit that is hit several times counts as hurt once. */
  private *_throwFire(targets: readonly Plant[], harm: number): Steps {
    yield this.shoot(targets, (target) => this.strike(target, harm, { look: 'bossFireworkEff', tellsHurt: false }), {
      pose: 'skill2',
      look: 'fireBall',
      delay: 0.67,
      landing: 'fruit/boom',
    });
    for (const target of new Set(targets)) if (!target.isDie) target.emitHunt(harm);
  }

  override clearOther(): void {
    this._attackedTimes = 0;
  }
}
