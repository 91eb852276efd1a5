import { type Aim, named, type Plan, Plant, type SkillCall, SkillTime, type Steps } from '#src/battle/units/kit';

/** Its bell wakes the death skill of a living team-mate. With its talent it grows a shield, which its row shares. */
export class convallaria extends named(Plant, ['calls'], ['shield', 'most']) {
  override skillTime = [SkillTime.Attack, SkillTime.EndBeiZhan, SkillTime.Sell];
  /** The shield that its rune has given it in this fight. */
  runeShield = 0;

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime === SkillTime.Sell) return { targets: this.mates(), isTalent: true };
    if (skillTime !== SkillTime.Attack) {
      const subType = this.protectHP_forever;
      return { targets: this.mates().filter((mate) => mate.protectHP_forever < subType), subType, isTalent: true };
    }
    const targets = this.randomMates(1, (unit) => unit.isDiaoLinPlant());
    if (this.isDie || this._skillTimes >= this.M || targets.length === 0) return null;
    this.countForKind(1);
    const { shield, most } = this.t;
    return { targets, times: this.s.calls, subType: Math.max(0, Math.min(shield, most - this.protectHP_forever)) };
  }

  override *perform({ targets, times, subType, isTalent }: Aim): Steps {
    if (isTalent) {
      // A fight adds the lasting shield itself. Until then, a unit only has what talents of the arena give it.
      for (const mate of targets) mate.protectHP_forever = subType;
      return;
    }
    const { battle, isLeft } = this;
    if (subType > 0) this.updateProtecHP(subType, true);
    this.sound('fruit/convallaria');
    this.playSkillSkeAni();
    // The woken skill follows while the bell still rings.
    yield 0.1;
    // A record lists these skills by themselves.
    if (battle.isPlayingBack()) return;
    const param = { isFromConvallaria: this };
    for (const plant of targets)
      for (let i = 0; i < times; i++)
        battle.PlantEvent({ eventTime: SkillTime.SelfDie, plant, isAendToTop: true, param }, isLeft);
  }

  override relife(dead: Plant): void {
    this._skillTimes = dead._skillTimes;
  }
  override clearOther(): void {
    this.runeShield = 0;
  }
}
