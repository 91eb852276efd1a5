import { type Aim, type Plan, ROW_SIZE, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger, Difficulty } from './ChallengeBossPlant';

const CONTEMPT = 1;
const PASSED = 2;
const FAILED = 3;

/**
 * Judges the row. It destroys a row with a gap and, on the hardest difficulty, one with too few stars. Every few
 * clashes it adds up the attack of the row, and destroys it if the sum is higher than the boss's own health.
 */
export class boss_yangtao extends challenger(['clashes'], { lunatic: ['clashes', 'stars'] }) {
  override skillTime = [SkillTime.GameBeginPre, SkillTime.Attack];
  override size = 1.8;
  attckCnt = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { clashes, stars } = this.s;
    if (skillTime === SkillTime.Attack)
      return ++this.attckCnt % clashes === 0 && this.attckCnt > 1 ? this._scan() : null;
    const row = this.battle.getAllPlants(!this.isLeft).filter((unit) => unit !== null);
    const steps = row.reduce((sum, unit) => sum + unit.star - 1, 0);
    const isPoor = row.length < ROW_SIZE || steps < stars;
    return isPoor ? { targets: this.foes(), subType: CONTEMPT } : this._scan();
  }

  private _scan(): Plan | null {
    const targets = this.foes();
    if (this.difficulty === Difficulty.normal && targets.length < 2) return null;
    const total = targets.reduce((sum, unit) => sum + unit.getAtt(), 0);
    return { targets, times: total, subType: total <= this.getHp() ? PASSED : FAILED };
  }

  override *perform({ targets, times, subType }: Aim): Steps {
    const { stage } = this.battle;
    yield this.playFaGuangAni();
    if (subType !== CONTEMPT) {
      this.sound('fruit/bossyt00');
      yield stage.judge(times, this.getHp(), this.playSkillSkeAni('skill2'));
      if (subType === PASSED) return;
    }
    this.sound('fruit/bossyt01');
    yield this.playSkillSkeAni();
    yield this.wipe(targets, { killer: this, tellsOwnDeath: subType === FAILED, look: 'bossYTEff' });
  }
}
