import type { UnitRecord } from '#src/battle/units/records';
import { plantNameOf } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { NoviceLevel_Config } from '#src/tables/configs';
import type { NoviceLevelRow } from '#src/tables/rows/index';
import { topic } from './topic';

const FIRST_LEVEL = 101;
const cells = ['Team1', 'Team2', 'Team3', 'Team4', 'Team5'] as const;

export const teaching = topic(['_teachLv'], {
  /** The number of the lesson, from 0. */
  getTeachLv(): number {
    return this._teachLv;
  },
  setTeachLv(level: number): void {
    this._teachLv = level;
  },

  getTeachConfig(): NoviceLevelRow | null {
    return NoviceLevel_Config.getDataByKey(FIRST_LEVEL + this._teachLv, 'ID');
  },

  /** The row that a new run begins with; null for an empty one. */
  getDefaultLeftData(gameMode?: GAMEMODE): (UnitRecord | null)[] | null {
    const row = (gameMode ?? this._gamemode) === GAMEMODE.teach ? this.getTeachConfig() : null;
    return (
      row &&
      cells.map((cell) => {
        const [id, eatNum, cultivateLV] = row[cell].split('|').map(Number);
        const name = id ? plantNameOf(id) : undefined;
        return name ? { name, eatNum, cultivateLV } : null;
      })
    );
  },
});
