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

/** What a copy takes over. Runes, shields and what other units have added for the run stay with the original. */
const COPIED = [
  'name',
  'eatNum',
  'buffData',
  'tempData',
  'eatLSJNum',
  'cultivateLV',
  'isHaveGuoKe',
  'isHaveZhongDu',
  'plantSkin',
  'isHaveGuoKe_forever',
  'zengYiGuanTouData',
  'eatNumTmp',
  'eatGrowth',
  'other',
  'foodBuff',
  'tempFoodBuff',
] as const satisfies readonly (keyof UnitRecord)[];

function copyOf(unit: Plant): UnitRecord {
  const record = unit.toRecord();
  const copy = Object.fromEntries(COPIED.map((field) => [field, record[field]])) as unknown as UnitRecord;
  const { hp, att } = unit.getPlatData().basicData;
  return unit.isClone() ? { ...copy, eatNum: 0, baseData: { hp, att } } : copy;
}

/** Dies as the fight begins, and leaves its place to copies of the enemy row. It does so only against a full row. */
export class copyboss extends challenger() {
  override skillTime = [SkillTime.GameBeginPre];
  override size = 1.6;

  override plan(): Plan | null {
    const row = this.foes();
    return this.isDie || row.length < ROW_SIZE ? null : { summons: row.map(copyOf).reverse() };
  }

  override *perform({ summons }: Aim): Steps {
    yield* this.chuSi(null, { isAnimated: false });
    yield* this.ZhaoHuan(0, summons);
    // The copies have missed the beginning of the fight. They are queued from back to front, each before the one queued
    // last, so that the row acts in its order.
    for (const moment of [SkillTime.GameBeginPre, SkillTime.GameBegin])
      for (const unit of this.team().reverse())
        if (unit.skillTime.includes(moment)) this.battle.addToActionList(moment, unit, null, [], true);
  }
}
