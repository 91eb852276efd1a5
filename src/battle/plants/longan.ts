import {
  type Aim,
  KePlant,
  named,
  type Plan,
  type Plant,
  PlantCategories,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Hands out shells when its own breaks, first to those who have none. */
export class longan extends named(KePlant, ['count', 'hp', 'att', 'times']) {
  override skillTime = [SkillTime.SelfLoseGuoKe];

  override plan(): Plan | null {
    const { count, hp, att, times } = this.s;
    if (!this.battle.getIsOnFight() || this._skillTimes >= times) return null;
    const mates = (hasShell: boolean, most: number) =>
      this.randomMates(most, (unit) => unit.isCategories(PlantCategories.Ke) && unit.isHaveGuoKeBuff() === hasShell);
    const bare = mates(false, count);
    const targets = [...bare, ...mates(true, count - bare.length)];
    if (targets.length > 0) this._skillTimes++;
    return { targets, hp, att };
  }

  override *perform({ targets, hp, att }: Aim): Steps {
    const land = function* (target: Plant): Steps {
      target.effect('longanEff');
      yield 0.33;
      yield Math.max(target.addGuoKeBuff(), target.gain(hp, att));
    };
    yield this.shoot(targets, land, {
      pose: 'skill',
      delay: 0.67,
      gap: 0,
      look: 'longanShotEff',
      sound: 'fruit/longan',
    });
  }
}
