import { COPIES_FOR_SUPER, getEatAdd } from '#src/battle/units/creation';
import { gg } from '#src/framework/gg';
import { claim } from '#src/network/requests/claim';
import { schoolOfTeam, type TeamSchool } from './teamSchool';
import { topic } from './topic';

export const plants = topic(['_expireTimeCard'], {
  getSyutTypeWithPlants: schoolOfTeam,
  getEatAdd: (card: { rank: number }): number => getEatAdd(card.rank),

  checkSuitType(isLeft?: boolean): TeamSchool {
    return schoolOfTeam(this.battle.getAllPlants(isLeft).flatMap((unit) => unit?.getActionPlant() ?? []));
  },

  /** The level after eating so many copies: 1 for a super unit. All tiers need the same number of copies. */
  eatNumToLv(eaten: number, _rank?: number): number {
    return eaten >= COPIES_FOR_SUPER ? 1 : 0;
  },
  lvToNeedEatNum(level: number, _rank?: number): number {
    return level > 0 ? COPIES_FOR_SUPER : 0;
  },

  /** The row as the server ranks it: for each unit the JSON text of its id, skin and level. */
  getRankPlantIds(isLeft?: boolean): string[] {
    return this.battle.getAllPlants(isLeft).flatMap((unit) => {
      if (!unit || unit.isClone()) return [];
      const id = unit.getActionPlant();
      const level = gg.userMgr.getMyPlant(id)?.level ?? 1;
      return JSON.stringify({ id, plantSkin: gg.userMgr.getCurrPlantSkin(id), level });
    });
  },

  /** Claims the plant that newcomers get; false when the server refuses. */
  getNewUserPlantFuli(plantId: number, done: (isGranted: boolean) => void): void {
    void claim('card/getNewPersonRewardV1', { cardId: plantId }).then((reply) => done(!!reply));
  },

  putToExpireTimeCard(plantId: number): void {
    this._expireTimeCard.push(plantId);
  },

  isHaveExpireTimeCard(plantId: number): boolean {
    return this._expireTimeCard.includes(plantId);
  },

  clearExpireTimeCard(): void {
    this._expireTimeCard = [];
  },
});
