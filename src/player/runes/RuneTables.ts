import { services } from '#engine';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { CommonRequest, type Ok } from '#src/network/requests/CommonRequest';
import type { RuneLevelRow, RuneRow } from '#src/tables/rows/runes';

const RETRY_MS = 2000;
/** Always the same list: a new one would look like a changed table. */
const NONE: readonly RuneRow[] = [];

/** What the game server's tables say of the runes. */
export abstract class RuneTables {
  private _rows: readonly RuneRow[] | null = null;
  private _levelRows: readonly RuneLevelRow[] = [];
  /** The level rows of each rune by its id, lowest level first. */
  private readonly _levels = new Map<number, RuneLevelRow[]>();

  /** The tables as the server has sent them; empty before the login. */
  get rows(): { runes: readonly RuneRow[]; runeLevels: readonly RuneLevelRow[] } {
    return { runes: this._rows ?? NONE, runeLevels: this._levelRows };
  }

  getAllRuneConfig(done: () => void): void {
    if (this._rows) {
      done();
      return;
    }
    askUntilGood('rune/getConfigV1', {}, ({ runeConfig, runeSkillValueConfig }) => {
      this._levels.clear();
      for (const row of runeSkillValueConfig) {
        const levels = this._levels.get(row.id);
        if (levels) levels.push(row);
        else this._levels.set(row.id, [row]);
      }
      for (const levels of this._levels.values()) levels.sort((a, b) => a.level - b.level);
      this._levelRows = runeSkillValueConfig;
      this._rows = runeConfig;
      done();
    });
  }

  getRuneConfigs(done: (rows: readonly RuneRow[]) => void): void {
    this.getAllRuneConfig(() => done(this._rows ?? []));
  }

  /** Passes on the level rows of each rune by its id, lowest level first. */
  getRuneSkillConfigs(done: (levels: ReadonlyMap<number, readonly RuneLevelRow[]>) => void): void {
    this.getAllRuneConfig(() => done(this._levels));
  }

  getRuneConfig(id: number): RuneRow | null {
    return this._rows?.find((row) => row.id === id) ?? null;
  }

  getRuneAllSkill(id: number): readonly RuneLevelRow[] {
    return this._levels.get(id) ?? [];
  }

  getRuneSkill(id: number, level: number): RuneLevelRow | null {
    return this.getRuneAllSkill(id).find((row) => row.level === level) ?? null;
  }

  /** The numbers of a rune's skill. */
  getRuneSkillData(id: number, level: number): number[] | null {
    return this.getRuneSkill(id, level)?.skillNum.split('|').map(Number) ?? null;
  }
}

/** Asks until a good reply comes, for data that the start of the game needs. */
export function askUntilGood<P extends RequestPath>(path: P, fields: Fields<P>, ok: Ok<P>): void {
  const again = (): void => void services.wall.setTimeout(() => askUntilGood(path, fields, ok), RETRY_MS);
  CommonRequest.getInstance().toRequest(path, fields, ok, again);
}
