import { type Aim, named, type Plan, type SkillCall, SkillTime, type Steps, ZombiePlant } from '#src/battle/units/kit';
import { growVulnerable } from './vulnerable';

/** Heals the boss of its side every few exchanges, and makes the boss's blows poisonous with every few heals. */
export class towerMonsterTotem extends named(ZombiePlant, ['exchanges', 'percent', 'more', 'heals']) {
  override skillTime = [SkillTime.TeamOneAttackOver];
  override isTotem = true;
  private _bossHurtTimes = 0;
  private _recoverBossHpTimes = 0;
  private _hits = 0;

  override plan({ trigger }: SkillCall): Plan | null {
    const { exchanges, percent } = this.s;
    if (!trigger?.isBoss || ++this._bossHurtTimes < exchanges) return null;
    this._bossHurtTimes = 0;
    return { targets: [trigger], hp: Math.ceil((percent / 100) * trigger.beginFightHpAndAtt.hp) };
  }
  override *perform({ hp, targets: [boss] }: Aim): Steps {
    yield this.playFaGuangAni();
    yield boss!.gain(hp, 0);
    if (++this._recoverBossHpTimes < this.s.heals) return;
    this._recoverBossHpTimes = 0;
    boss!.addZhongDuBuff(true);
  }

  override addTempData(hp: number, att: number): boolean {
    if (hp < 0) growVulnerable(this, ++this._hits, this.s.more);
    return super.addTempData(hp, att);
  }
  override clearOther(): void {
    this._bossHurtTimes = 0;
    this._recoverBossHpTimes = 0;
    this._hits = 0;
  }
}
