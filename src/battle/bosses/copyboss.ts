import {
  type Aim,
  type Plan,
  type Plant,
  ROW_SIZE,
  SkillTime,
  type Steps,
  type UnitRecord,
} from '#src/battle/units/kit';
import { challenger } from './ChallengeBossPlant';

/** A copy of the unit with all that it has by now, but without its runes. */
function copyOf(unit: Plant): UnitRecord {
  const { runes: _runes, runePupleCount: _count, ...record } = unit.toRecord();
  const { hp, att } = unit.getPlatData().basicData;
  return unit.isClone() ? { ...record, eatNum: 0, baseData: { hp, att } } : record;
}

/** Dies as the fight begins, and leaves its place to copies of the enemy row. It does so only against a full row. */
export class copyboss extends challenger() {
  override skillTime = [SkillTime.GameBeginPre];
  override size = 1.6;
  override entrance = { way: 'flash', look: 'copyEff' } as const;

  override plan(): Plan | null {
    const row = this.foes();
    return this.isDie || row.length < ROW_SIZE ? null : { summons: row.map(copyOf).reverse() };
  }

  override *perform({ summons }: Aim): Steps {
    yield this.playSkillSkeAni();
    this.effect('bossCopyEff');
    yield* this.chuSi(null);
    yield* this.ZhaoHuan(0, summons, { staysWhole: true });
    // The copies have missed the beginning of the fight. They are queued from back to front, each before the one queued
    // last, so that the row acts in its order.
    for (const moment of [SkillTime.GameBeginPre, SkillTime.GameBegin])
      for (const unit of this.team().reverse())
        if (unit.skillTime.includes(moment)) this.battle.addToActionList(moment, unit, null, [], true);
  }
}
