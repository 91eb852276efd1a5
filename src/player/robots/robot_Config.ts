import { services } from '#engine';
import { gg } from '#src/framework/gg';
import { type RobotRow, serverTables } from '#src/tables/server/index';

type Key = string | number;

const SLICES = 10;
const SLICE_MS = 20;

/** Look-ups over the robot lineups. */
export class robot_Config {
  /** The rows by round; null until `initMap`. */
  static cfgMap: Map<number, RobotRow[]> | null = null;

  static GetDataList(): RobotRow[] {
    return serverTables.RobotConfigData;
  }

  static getDataByKey(value: Key, field: keyof RobotRow = 'id'): RobotRow | null {
    return this.GetDataList().find((row) => String(row[field]) === String(value)) ?? null;
  }

  /**
   * Sorts the rows by round, in slices, since a battle panel is opening meanwhile. Undefined when that is done or under
   * way.
   */
  static initMap(): Promise<0> | undefined {
    if (this.cfgMap) return undefined;
    const map = new Map<number, RobotRow[]>();
    this.cfgMap = map;
    const rows = this.GetDataList();
    const size = Math.ceil(rows.length / SLICES);
    return new Promise((resolve) => {
      const timer = services.wall.setInterval(() => {
        for (const row of rows.splice(0, size)) {
          // some servers write the round as a text
          const round = Number(row.itemType);
          const known = map.get(round);
          if (known) known.push(row);
          else map.set(round, [row]);
        }
        if (rows.length > 0) return;
        services.wall.clear(timer);
        resolve(0);
      }, SLICE_MS);
    });
  }

  /** The rows of a round whose field holds the value, without the lineups of one school. */
  static getDatasByKeyForRound(itemType: number, field: keyof RobotRow, value: Key, excludeSchool = -2): RobotRow[] {
    return select(this.cfgMap?.get(itemType) ?? [], field, value, excludeSchool);
  }

  /** Like `getDatasByKeyForRound`, over the rows of all rounds. */
  static getDatasByKey(value: Key, field: keyof RobotRow = 'id', excludeSchool = -2): RobotRow[] {
    return select(this.GetDataList(), field, value, excludeSchool);
  }
}

function select(rows: readonly RobotRow[], field: keyof RobotRow, value: Key, excludeSchool: number): RobotRow[] {
  return rows.filter(
    (row) =>
      String(row[field]) === String(value) &&
      (excludeSchool === -2 || gg.gameMgr.getSyutTypeWithPlants(unitIds(row)).type !== excludeSchool),
  );
}

const unitIds = ({ team }: RobotRow) => team.split('|').map((entry) => Number(entry.split(',')[0]));
