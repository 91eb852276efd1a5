import type { Plant } from '#src/battle/units/Plant';
import type { playerMgr } from './side/playerMgr';
import { topic } from './topic';

const isAlive = (unit: Plant | null): unit is Plant => unit !== null && !unit.isDie;

export interface Picking {
  /** True to pick from the player's row, false for the opponent's; without it, the row of `self` counts. */
  isLeft?: boolean;
  /** The unit that picks; it isn't picked itself unless `withSelf` says so. */
  self?: Plant | null;
  withSelf?: boolean;
  fits?: (unit: Plant) => boolean;
  /** Only units with more health than this. */
  minHp?: number;
}

/** Finds units by where they stand, and those that a skill may reach. Place 0 is the front. */
export const queries = topic(['_leftMaxSDNum', '_rightMaxSDNum'], {
  side(isLeft: boolean): playerMgr {
    return isLeft ? this.left : this.right;
  },

  /** The row itself, not a copy. */
  getAllPlants(isLeft = true): (Plant | null)[] {
    return this.side(isLeft).buyedPlants;
  },

  getAlivePlants(isLeft = true): Plant[] {
    return this.getAllPlants(isLeft).filter(isAlive);
  },

  /** The unit's place; 0 also for a unit that isn't in the row. */
  getPlantIndex(unit: Plant, isLeft = true): number {
    return Math.max(0, this.getAllPlants(isLeft).indexOf(unit));
  },

  getAlifePlantNum(isLeft = true): number {
    let count = 0;
    for (const unit of this.getAllPlants(isLeft)) if (isAlive(unit)) count++;
    return count;
  },

  getAlifeLastPlantIndex(isLeft = true): number {
    return Math.max(0, this.getAllPlants(isLeft).findLastIndex(isAlive));
  },

  /** The nearest living unit in front of this one. */
  getRightOnePlant(unit: Plant, isLeft?: boolean): Plant | null {
    const row = this.getAllPlants(isLeft ?? unit.isLeft);
    const place = row.indexOf(unit);
    for (let i = (place < 0 ? row.length : place) - 1; i >= 0; i--) if (isAlive(row[i]!)) return row[i]!;
    return null;
  },

  /** The nearest living unit behind this one. */
  getLeftOnePlant(unit: Plant, isLeft?: boolean): Plant | null {
    const row = this.getAllPlants(isLeft ?? unit.isLeft);
    const place = row.indexOf(unit);
    if (place < 0) return null;
    for (let i = place + 1; i < row.length; i++) if (isAlive(row[i]!)) return row[i]!;
    return null;
  },

  getMaxLeftOnePlant(isLeft = true): Plant | null {
    return this.getAllPlants(isLeft).findLast(isAlive) ?? null;
  },

  getMaxRightOnePlant(isLeft = true): Plant | null {
    return this.side(isLeft).getFristLifePlant();
  },

  getFristLifePlant(isLeft = true): Plant | null {
    return this.side(isLeft).getFristLifePlant();
  },

  isHavePlant(unitId: number, isLeft = true): Plant | null {
    return this.side(isLeft).isHavePlant(unitId);
  },

  /** The place of the first unit of this kind that stays in the player's row; -1 when there is none. */
  getTeamActionIndex(unitId: number): number {
    return this.left.buyedPlants.findIndex((unit) => unit?.plantType === unitId && !unit.nextHost);
  },

  /** Draws different living units: `count` of them, or fewer when there aren't as many. */
  getRandomPlant(count: number, picking: Picking): Plant[] {
    const left = this._candidates(picking);
    const picked: Plant[] = [];
    while (picked.length < count && left.length > 0)
      picked.push(...left.splice(Math.floor(this.world.random() * left.length), 1));
    return picked;
  },

  /** Draws `count` living units. When there are fewer, some come more than once. */
  getRandomCheckNumPlant(count: number, picking: Picking): Plant[] {
    const picked = this.getRandomPlant(count, picking);
    while (picked.length > 0 && picked.length < count)
      picked.push(picked[Math.floor(this.world.random() * picked.length)]!);
    return picked;
  },

  /** The units that `count` spark charges go to. A unit is listed once for each charge that it gets. */
  spreadSparks(count: number, picking: Picking): Plant[] {
    const units = this._candidates({ ...picking, fits: (unit) => unit.getSDNum() < this.getMaxSDNum(unit.isLeft) });
    const { random } = this.world;
    for (let i = units.length - 1; i > 0; i--) {
      const k = Math.floor(random() * (i + 1));
      [units[i], units[k]] = [units[k]!, units[i]!];
    }
    const rooms = units.map((unit) => this.getMaxSDNum(unit.isLeft) - unit.getSDNum());
    const picked: Plant[] = [];
    while (picked.length < count) {
      const start = Math.floor(random() * units.length);
      let at = rooms.findIndex((room, i) => i >= start && room > 0);
      if (at < 0) at = rooms.findIndex((room) => room > 0);
      if (at < 0) break;
      rooms[at]!--;
      picked.push(units[at]!);
    }
    return picked;
  },

  _candidates(picking: Picking): Plant[] {
    const { self = null, isLeft = self?.isLeft ?? true, withSelf = false, fits, minHp = 0 } = picking;
    return this.getAllPlants(isLeft).filter(
      (unit): unit is Plant =>
        isAlive(unit) && unit.getHp() > minHp && (withSelf || unit !== self) && (!fits || fits(unit)),
    );
  },

  /** Whether one of the player's units is just growing into a super unit. */
  checkPlantIsLevelUp(): boolean {
    return this.left.buyedPlants.some((unit) => unit?.isLevelUp);
  },

  /** Each unit of a row can hold as many spark charges as the row's best spark plant allows. */
  setMaxSDNum(): void {
    const limit = (isLeft: boolean): number =>
      Math.max(0, ...this.getAllPlants(isLeft).map((unit) => unit?.sparkLimit ?? 0));
    this._leftMaxSDNum = limit(true);
    this._rightMaxSDNum = limit(false);
  },

  getMaxSDNum(isLeft: boolean): number {
    return (isLeft ? this._leftMaxSDNum : this._rightMaxSDNum) || MOST_SPARKS;
  },

  resetAllPlantProtectHP(): void {
    for (const side of [this.left, this.right]) for (const unit of side.buyedPlants) unit?.resetProtectHp();
  },
});

const MOST_SPARKS = 30;
