import { services } from '#engine';

type Key = string | number | null | undefined;

/** Sheets mix numbers and their texts, so "101" finds 101; a missing column equals a missing value. */
function same(a: unknown, b: unknown): boolean {
  if (a == null || b == null) return (a ?? null) === (b ?? null);
  return a === b || (typeof a !== typeof b && a !== '' && b !== '' && Number(a) === Number(b));
}

/**
 * The holder of one sheet: `class Task_Config extends configTable<TaskRow>() {}`. Don't read it before
 * `CONFIG_INIT_OVER`. The list is the table itself, so sort a copy.
 */
export function configTable<Row extends object>() {
  return class {
    protected static _cfgList: readonly Row[] | null = null;

    static GetDataList(): readonly Row[] {
      return this._cfgList as readonly Row[];
    }

    /** The first row whose column holds the value. */
    static getDataByKey(value: Key, field = 'id' as keyof Row): Row | null {
      return this._cfgList?.find((row) => same(row[field], value)) ?? null;
    }

    /** All rows whose column holds the value; `from` and `to` are places in the list, -1 its end. */
    static getDatasByKey(value: Key, field = 'id' as keyof Row, from = 0, to = -1): Row[] {
      const rows = this._cfgList ?? [];
      return rows.slice(from, to === -1 ? rows.length : to).filter((row) => same(row[field], value));
    }

    static InitDataWith(rows: readonly Row[]): void {
      this._cfgList = rows;
    }

    /** Loads the rows from the game's own resources; a failure keeps the old ones. */
    static async InitData(sheet: string): Promise<void> {
      try {
        const bytes = await services.fetchData(`cfgs/${sheet}_${sheet}.json`);
        this.InitDataWith(JSON.parse(new TextDecoder().decode(bytes)));
      } catch (error) {
        console.error('loadLocalCfgs Err:', error);
      }
    }
  };
}

/**
 * A table whose rows are also looked up by one column. There, rows that a later load no longer brings are still found.
 */
export function keyedTable<Row extends object>(key: keyof Row) {
  return class extends configTable<Row>() {
    protected static _cfgMap: Record<string, Row> = {};

    static getDataByCardId(id: string | number): Row | undefined {
      return this._cfgMap[id];
    }

    static override InitDataWith(rows: readonly Row[]): void {
      super.InitDataWith(rows);
      for (const row of rows) this._cfgMap[String(row[key])] = row;
    }
  };
}
