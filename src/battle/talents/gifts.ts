import type { Plant } from '#src/battle/units/Plant';
import type { Stats } from '#src/battle/units/records';

const IN_PERCENT = '2';

/** Returns the strength that a talent gives to a unit: fixed, or in percent of the unit's own. */
export function gainOf(unit: Plant, mode: string, [att = 0, hp = 0]: readonly number[]): Stats {
  if (mode !== IN_PERCENT) return { hp, att };
  return { hp: Math.round((unit.getHp() * hp) / 100), att: Math.round((unit.getAtt() * att) / 100) };
}

/** Gives a unit strength for the run, which it loses again when the giver goes. */
export function lend(unit: Plant, giver: Plant, { hp, att }: Stats): void {
  unit.gain(hp, att, 'baseOtherData');
  unit.talentGifts.push({ from: giver.plantType, hp, att });
}

/** Returns true if the unit has a gift of this giver. One that was swallowed and let out again still has its gifts. */
export const holdsGiftOf = (unit: Plant, giver: Plant): boolean =>
  unit.talentGifts.some(({ from }) => from === giver.plantType);

export function takeBack(unit: Plant, giver: Plant): void {
  const gift = unit.talentGifts.findLast(({ from }) => from === giver.plantType);
  if (!gift) return;
  unit.talentGifts = unit.talentGifts.filter((other) => other !== gift);
  unit.addBaseOtherData(-gift.hp, -gift.att);
}
