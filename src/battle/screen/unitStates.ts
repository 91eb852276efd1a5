import { TowerBossPlant } from '#src/battle/tower/TowerBossPlant';
import type { Plant, Power } from '#src/battle/units/Plant';
import { FoodType } from '#src/enums/skill';
import { disguiseOf, holds } from './unitMarks';

const hasAgave = (unit: Plant): boolean => !unit.isHaveSilence() && unit.agaveSputtering?.isValid === true;
const has =
  (power: Power) =>
  (unit: Plant): boolean =>
    unit.powers.includes(power);
const splashes = (unit: Plant): boolean =>
  has('splash')(unit) || hasAgave(unit) || (!unit.isHaveSilence() && unit.getFoodDataIsHaveType(FoodType.xiguazi));

/** A unit that is only just becoming super has no crown yet. */
export const isCrowned = (unit: Plant): boolean => unit.isSuperPlant() && !unit.isLevelUp;

/** Parts of a unit's node that show while something lasts. */
export const states: readonly (readonly [path: string, shows: (unit: Plant) => boolean])[] = [
  ['ske/eggEff', (unit) => unit.posture === 'egg'],
  ['rageEff', has('rage')],
  ['weaknessEff', has('weakness')],
  ['ske/fireEff', has('fire')],
  ['ske/lightningEff', has('lightning')],
  ['ske/shieldEff', (unit) => !unit.isShellDue && unit.looksShelled()],
  ['ske/guardEff', (unit) => unit.getProtectHP() > 0 || (unit.isGuarded() && !unit.isHaveGuoKeBuff())],
  ['ske/armourEff', (unit) => unit instanceof TowerBossPlant && unit.mthj_count > 0],
  ['ske/goldenbellcoverEff', (unit) => unit.getFoodDataIsHaveType(FoodType.goldenbellcover)],
  ['agaveEff', hasAgave],
  ['jcyjEff', holds(FoodType.guantou_jcyj)],
  ['hdcyEff', (unit) => disguiseOf(unit) !== undefined],
  ['lhljEff', holds(FoodType.guantou_lhlj)],
  ['ske/freezeboss', (unit) => unit.getUnfreeState()],
  ['ske/webEff', (unit) => unit.spider_harm_times.times > 0],
  ['ske/burningEff', (unit) => unit.isHaveBurning() || unit.fire_mark.count > 0],
  ['ske/bloodingEff', (unit) => unit.isHaveBlooding()],
  ['ske/superPlant', isCrowned],
  ['levelUpEff', isCrowned],
  ['silenceEff', (unit) => unit.isHaveSilence()],
  ['info/fire', (unit) => unit.isHaveZhongDuBuff()],
  ['info/zw_att/mark', (unit) => !splashes(unit)],
  ['info/zw_att1', splashes],
  ['info/zw_dun', (unit) => unit.getProtectHP() !== 0],
];

/** Seconds in which a part comes and goes. */
export interface Fade {
  comes?: number;
  goes?: number;
}

/** The other parts are there at once, and gone at once. */
export const fades: Readonly<Record<string, Fade>> = {
  'ske/guardEff': { comes: 0.3 },
  'ske/armourEff': { goes: 0.5 },
  'ske/goldenbellcoverEff': { comes: 0.3 },
  'ske/freezeboss': { comes: 0.6, goes: 0.4 },
};
