import { getCultivatePlantInfo } from './plantStrength';
import { schoolOfTeam } from './teamSchool';
import { topic } from './topic';

export const plants = topic({
  getCultivatePlantInfo,
  getSyutTypeWithPlants: schoolOfTeam,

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
