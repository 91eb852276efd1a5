import {
  type Aim,
  flowerPlant,
  named,
  noStats,
  type Plan,
  type Plant,
  type SkillCall,
  SkillTime,
  type Steps,
  type UnitRecord,
} from '#src/battle/units/kit';
import { liulian } from './liulian';

interface Meal {
  eaten: Plant;
  record: UnitRecord;
  /** The number of hits for which a boss has bewitched it. */
  bewitchCount: number;
}

/** Swallows the unit ahead of it when the fight begins, and lets it out when it dies. */
export class shirenhua extends named(flowerPlant, ['percent', 'mostAtt', 'mostHp']) {
  override skillTime = [SkillTime.GameBegin, SkillTime.SelfDie];
  override repeatsAlone = true;
  private _meal: Meal | null = null;

  override isDiaoLinPlant(): boolean {
    return true;
  }

  override plan({ skillTime }: SkillCall): Plan | null {
    if (skillTime === SkillTime.SelfDie) return this._meal && this.leave([this._meal.record]);
    const { ahead: eaten } = this;
    if (this._meal || this.isDie || !eaten) return null;
    const { percent, mostAtt, mostHp } = this.s;
    const [hp, att] = [eaten.getHp(), eaten.getAtt()];
    const share = (value: number, most: number): number =>
      Math.min(most, Math.max(1, Math.floor((value * percent) / 100)));
    this._meal = { eaten, record: this._keep(eaten), bewitchCount: eaten.bewitchCount };
    return { targets: [eaten], hp: share(hp, mostHp), att: share(att, mostAtt), type: 'swallow' };
  }

  /**
   * When the unit is let out, it gets the strength of its runes again, and a shell plant its shell, so both are left
   * out here. What talents have added isn't given again, and stays in.
   */
  private _keep(eaten: Plant): UnitRecord {
    const rune = eaten.runeBonus();
    const hp = Math.max(1, Math.floor((eaten.getHp() * this.M) / 100));
    const anger = eaten instanceof liulian ? eaten.anger : 0;
    const baseData = { hp: hp - rune.hp, att: eaten.getAtt() - rune.att - anger };
    return {
      name: eaten.name,
      eatNum: eaten.getAllEatNum(),
      cultivateLV: eaten.star,
      baseData,
      baseOtherData: noStats(),
      talentGifts: eaten.talentGifts,
      runes: eaten.runes,
    };
  }
  /** A ghost that it lets out keeps its old strength, without the bonus for summoned ghosts. */
  override strengthenGhost(): void {}

  override *perform({ targets, hp, att, type, index, summons }: Aim): Steps {
    if (type !== 'swallow') {
      const { bewitchCount = 0, eaten } = this._meal ?? {};
      yield* this.ZhaoHuan(index, summons, {
        dead: eaten && [eaten],
        setup: (unit) => {
          unit.bewitchCount = bewitchCount;
        },
      });
      return;
    }
    yield this.playFaGuangAni();
    this.sound('fruit/tun');
    const seconds = this.playSkillSkeAni();
    yield 0.2;
    for (const target of targets) this.battle.stage.slide(target, this.x);
    yield 0.2;
    yield this.together(targets, (target) => target.chuSi(this, { isAnimated: false }));
    yield seconds - 0.4;
    yield this.gain(hp, att);
  }

  override clearOther(): void {
    this._meal = null;
  }
}
