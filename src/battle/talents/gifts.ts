import type { Plant } from '#src/battle/units/Plant';
import type { Stats } from '#src/battle/units/records';
import { PlantTalentType } from '#src/enums/PlantTalentType';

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

/** Gives all plants of the shop what the unit's talent adds to them at this star, or takes it back. */
export function changeShop(unit: Plant, star: number, sign: 1 | -1): void {
  const { paramIntArr, talentLv } = unit.tool.getPlantLevelTalentParam(unit.plantType, star);
  if (talentLv === 0) return;
  const [, mode, only] = unit.talentSkillIdData.talentStr.split('|');
  const att = only === '1' ? 0 : sign * (paramIntArr[0] ?? 0);
  const hp = only === '2' ? 0 : sign * (paramIntArr[1] ?? 0);
  const change = mode === IN_PERCENT ? { dotAtt: att / 100, dotHp: hp / 100 } : { att, hp };
  unit.battle.side(unit.isLeft).addShopPlantBasic(change, sign > 0);
}

/** For a unit of a stored run: the player may have raised its card since, and with it what its talent adds. */
export function renewShopChange(unit: Plant, starBefore = unit.star): void {
  if (unit.talentSkillIdData.id !== PlantTalentType.shopAddBuff || starBefore === unit.star) return;
  changeShop(unit, unit.star, 1);
  changeShop(unit, starBefore, -1);
}
