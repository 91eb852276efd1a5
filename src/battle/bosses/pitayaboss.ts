import { type Aim, type Plan, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';
import { dragonFire } from './dragonFire';

const FROST = 1;

/** Burns the row, and freezes some of it again and again. */
export class pitayaboss extends challenger(['harm', 'first', 'attacks', 'later', 'rounds']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.AttackOver];
  override plantSound = 'fruit/hlgBorn';
  /** Blows that it has struck since it last froze anybody. */
  selfAtkNum = 0;

  override beforeExchange(): void {
    for (const foe of this.foes()) if (foe.getUnfreeState()) foe.unfreeAtkNum++;
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (this.isDie) return null;
    const { harm, first, attacks, later } = this.s;
    if (skillTime === SkillTime.GameBegin) return { targets: this.foes(), harm, times: first };
    const isDue = ++this.selfAtkNum >= attacks;
    if (isDue) this.selfAtkNum = 0;
    return { targets: this.foes(), times: isDue ? later : 0, subType: FROST };
  }

  override *perform(aim: Aim): Steps {
    if (aim.subType === FROST) {
      const seconds = this._freePlant();
      if (aim.times > 0) yield* this.unfree(aim.times);
      else yield seconds;
      return;
    }
    yield* dragonFire(this, aim, 'bossIceFireEff');
    yield* this.unfree(aim.times);
  }

  /** Thaws the units that have been frozen for long enough. The boss may freeze them again at once. */
  private _freePlant(): number {
    const { rounds } = this.s;
    const thawing = this.foes().filter((foe) => foe.getUnfreeState() && foe.unfreeAtkNum >= rounds);
    return Math.max(0, ...thawing.map((foe) => foe.freePlant()));
  }

  private *unfree(count: number): Steps {
    const targets = this.randomFoes(count, (foe) => !foe.getUnfreeState());
    if (targets.length === 0) return;
    this.sound('game/dongjieEff');
    yield this.together(targets, (target) => Math.max(target.effect('freezeboss'), target.unfreePlant()));
  }
}
