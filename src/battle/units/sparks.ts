import type { Steps } from '#src/battle/core/steps';
import { BuffType, FoodSkillTime, FoodType, SkillTime } from '#src/enums/skill';
import { HarmType } from './damage';
import type { Plant } from './Plant';
import { noStats, type Stats } from './records';
import { topic } from './topic';

/** Seconds from when the lightning strikes a unit until the unit is charged. */
const CHARGING = 0.1;

/** Lightning that goes from a dead unit to those who are left. */
export const sparks = topic({
  /** The most charges that this unit allows its row; 0 unless it is a spark plant. */
  get sparkLimit(): number {
    return 0;
  },
  getSDNum(): number {
    return this._sdNum;
  },

  /**
   * Gives the unit one charge, with which it hears of its own death. `isLucky` is what a computed fight says of the
   * giver's talent.
   */
  addSDNum(giver: Plant | null, isLucky = false): void {
    if (this._sdNum === 0) this.skillTime = [...this.skillTime, SkillTime.SelfDie];
    this._sdNum++;
    this._originalSDPlant ??= giver;
    const { talentLv = 0, paramIntArr = [] } = giver?.getTalentParam() ?? {};
    const [chance, times] = talentLv > 0 ? paramIntArr : isLucky ? [1, 1] : [];
    if (chance !== undefined)
      this.setBuffState(BuffType.Temp, {
        foodSkillTime: FoodSkillTime.None,
        foodState: FoodType.criticalHit,
        parameter: [times!, chance, HarmType.attPlant],
      });
    this.battle.stage.refresh(this);
  },

  /** Gives the unit the strength that comes with one charge. */
  takeSDBuff(hp: number, att: number): void {
    this.addTempData(hp, att);
  },

  clearSDNum(): void {
    if (this._sdNum > 0) this.skillTime = this.skillTime.toSpliced(this.skillTime.lastIndexOf(SkillTime.SelfDie), 1);
    this._sdNum = 0;
    this._originalSDPlant = null;
  },

  /** The dead unit's charges pass to team-mates, again for each repeat that a black rose grants. */
  *lunchingSDSkill(): Steps {
    const giver = this._originalSDPlant as Plant | null;
    for (let repeatIdx = 0; ; repeatIdx++) {
      const units = this.battle.spreadSparks(this._sdNum, { self: this });
      yield* this.playSDMoveAni(units, this._sdBuffData ?? noStats(), giver);
      if (!(yield* this.checkDiaoLinLunchTime(repeatIdx))) break;
    }
    this.clearSDNum();
  },

  /** The lightning jumps from unit to unit. A unit that is listed more than once gets as many charges. */
  *playSDMoveAni(units: readonly Plant[], { hp, att }: Stats, giver: Plant | null, isLucky = false): Steps {
    const { battle } = this;
    const charged = [...new Set(units)];
    const each = charged.map((unit) => units.filter((other) => other === unit).length);
    const hasTalent = isLucky || (giver?.getTalentParam().talentLv ?? 0) > 0;
    const askedBy = this._askedBy as Plant | null;
    const plan = { targets: charged, each, hp, att, subType: hasTalent ? 1 : 0, askedBy };
    const over = battle.recorder?.begin({ unit: this, type: 'sd_buff', plan, actsAlone: true });
    if (units.length > 0) {
      yield* this.playDiaoLinAni();
      this.effect('sdShotEff');
    }
    let from: Plant = this;
    for (const [i, unit] of charged.entries()) {
      yield battle.stage.shot(from, unit, { look: 'shandianEff', sound: 'game/shotDian' });
      battle.stage.sound('game/dianAniEff');
      const struck = battle.stage.effect('shandianEff', unit);
      yield CHARGING;
      const count = Math.min(each[i]!, battle.getMaxSDNum(unit.isLeft) - unit.getSDNum());
      for (let charge = 0; charge < count; charge++) {
        unit.addSDNum(giver, isLucky);
        unit.takeSDBuff(hp, att);
      }
      unit._sdBuffData = { hp, att };
      battle.stage.bounce(unit);
      yield struck - CHARGING;
      from = unit;
    }
    over?.();
  },
});
