import {
  type Aim,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitMark,
} from '#src/battle/units/kit';
import { shootAt } from '#src/battle/units/reaching';
import { challenger, Difficulty } from './ChallengeBossPlant';

/** Seconds until the first seed leaves. */
const FIRST_SHOT = 0.5;

/** Opens the fight with a volley of seeds. On the hardest difficulty it weakens the row first. */
export class lianpengboss extends challenger(['shots', 'harm'], { lunatic: ['percent', 'shots', 'harm'] }) {
  override skillTime = [SkillTime.GameBegin];
  override size = 1.6;
  lp_cnt = 3;
  private _left = 0;

  override onInitOver(): void {
    if (this.difficulty !== Difficulty.hard) this.lp_cnt = this.s.shots;
    this._left = this.lp_cnt;
  }

  override plan(_call: SkillCall): Plan | null {
    if (this.isDie) return null;
    const targets = Array.from({ length: this.lp_cnt }, () => this.randomFoes(1)).flat();
    return { targets, harm: this.s.harm };
  }

  override *perform({ targets, harm }: Aim): Steps {
    const { percent } = this.s;
    if (percent > 0) yield* this._wither(percent);
    yield this.playFaGuangAni();
    this.battle.clock.run(this._fire(targets.length));
    const land = (target: Plant): Steps<number> => {
      this.sound('fruit/boom');
      return this.strike(target, harm, { look: 'bossSeedEff', tellsHurt: false });
    };
    yield shootAt(this, targets, land, { look: 'bossSeedEff', delay: FIRST_SHOT });
    for (const target of new Set(targets)) target.emitHunt(harm);
  }

  /** Shows how the seeds leave it, one after the other. */
  private *_fire(count: number): Steps {
    this.playSkillSkeAni('kill_input');
    yield FIRST_SHOT;
    for (let shot = 0; shot < count; shot++) {
      this._left--;
      this.refreshUI();
      yield 0.2;
    }
    this.playSkillSkeAni('kill_output');
  }

  /** Weakens all enemies, but kills none. */
  private *_wither(percent: number): Steps {
    const loss = (value: number): number => Math.ceil((value * (100 - percent)) / 100);
    yield this.together(this.foes(), (foe: Plant) => {
      const [hp, att] = [Math.min(loss(foe.getHp()), foe.getHp() - 1), loss(foe.getAtt())];
      foe.addTempData(-hp, -att);
      return Math.max(foe.effect('bossWitherEff'), this.battle.stage.labels(foe, -hp, -att));
    });
  }

  override ownMark(): UnitMark | null {
    return this._left > 0 ? { picture: 'buff_seed', count: this._left } : null;
  }
}
