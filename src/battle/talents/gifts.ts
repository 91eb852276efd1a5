import type { Plant } from '#src/battle/units/Plant';
import type { Stats } from '#src/battle/units/records';

const IN_PERCENT = '2';

/** What the numbers of a talent come to for a unit. */
export function gainOf(unit: Plant, mode: string, [att = 0, hp = 0]: readonly number[]): Stats {
  if (mode !== IN_PERCENT) return { hp, att };
  return { hp: Math.round((unit.getHp() * hp) / 100), att: Math.round((unit.getAtt() * att) / 100) };
}

/** A gain for the run, that goes again with its giver. */
export function lend(unit: Plant, giver: Plant, { hp, att }: Stats): void {
  unit.gain(hp, att, 'baseOtherData');
  unit.talentGifts.push({ from: giver.plantType, hp, att });
}

/** Who is let out again still has what he was given before. */
export const holdsGiftOf = (unit: Plant, giver: Plant): boolean =>
  unit.talentGifts.some(({ from }) => from === giver.plantType);

export function takeBack(unit: Plant, giver: Plant): void {
  const gift = unit.talentGifts.findLast(({ from }) => from === giver.plantType);
  if (!gift) return;
  unit.talentGifts = unit.talentGifts.filter((other) => other !== gift);
  unit.addBaseOtherData(-gift.hp, -gift.att);
}
