import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';

/** Grows before a fight if any sunshine is left over. */
export class jtg extends named(Plant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan | null {
    const { run } = this.battle.world;
    return run.getJBNum() > 0 || run.hadSunshineLeft ? { targets: [this], ...this.s } : null;
  }

  override *perform({ att, hp }: Aim): Steps {
    const { battle } = this;
    this.sound('game/sellPlant');
    // In matches between players the others wait for the row, so the sun doesn't fly there.
    if (battle.isFightFromServer()) {
      this.gain(hp, att, 'buffData');
      return;
    }
    this.sound('fruit/sun');
    const half = battle.stage.sunTo(this) / 2;
    yield half;
    const skill = this.playSkillSkeAni();
    yield half;
    this.gain(hp, att, 'buffData');
    yield skill - half;
  }
}
