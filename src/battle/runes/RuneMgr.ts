import { services } from '#engine';
import type { OwnedRune, RuneLevelRow, RuneRow } from '#src/battle/runes/rows';
import { single } from '#src/framework/single';
import type { Fields, RequestPath } from '#src/network/messages/requests/index';
import { CommonRequest, type Ok } from '#src/network/requests/CommonRequest';

const RETRY_MS = 2000;

/** The player's runes and the tables about them. */
export class RuneMgr {
  static get INST(): RuneMgr {
    return single(RuneMgr);
  }

  private _rows: readonly RuneRow[] | null = null;
  /** By rune id, in rising order. */
  private readonly _levels = new Map<number, RuneLevelRow[]>();
  private _owned: OwnedRune[] | null = null;

  /** The lobby opens after this, so it goes on asking until both answers are in. */
  initServerData(done?: () => void): void {
    let left = 2;
    const loaded = (): void => {
      if (--left === 0) done?.();
    };
    this.requestUserRunes(loaded);
    this.getAllRuneConfig(loaded);
  }

  getAllRuneConfig(done: () => void): void {
    if (this._rows) {
      done();
      return;
    }
    ask('rune/getConfigV1', {}, ({ runeConfig, runeSkillValueConfig }) => {
      this._levels.clear();
      for (const row of runeSkillValueConfig) {
        const levels = this._levels.get(row.id);
        if (levels) levels.push(row);
        else this._levels.set(row.id, [row]);
      }
      for (const levels of this._levels.values()) levels.sort((a, b) => a.level - b.level);
      this._rows = runeConfig;
      done();
    });
  }

  getRuneConfigs(done: (rows: readonly RuneRow[]) => void): void {
    this.getAllRuneConfig(() => done(this._rows ?? []));
  }

  /** By rune id, each in rising order. */
  getRuneSkillConfigs(done: (levels: ReadonlyMap<number, readonly RuneLevelRow[]>) => void): void {
    this.getAllRuneConfig(() => done(this._levels));
  }

  getRuneAllSkill(id: number): readonly RuneLevelRow[] {
    return this._levels.get(id) ?? [];
  }

  /** A rune of the player's; null when there is none of this number, or none have been loaded. */
  getRuneByIncrementId(incrementId: number | string): OwnedRune | null {
    return this._owned?.find((rune) => rune.incrementId === Number(incrementId)) ?? null;
  }

  requestUserRunes(done: (runes: readonly OwnedRune[]) => void): void {
    if (this._owned) {
      done(this._owned);
      return;
    }
    ask('rune/getV1', {}, ({ userRunes }) => {
      const groups = Object.values(userRunes);
      const runes = new Map<number, OwnedRune>();
      for (const rune of groups.flatMap((group) => Object.values(group).flat())) {
        const incrementId = Number(rune.incrementId);
        runes.set(incrementId, { ...rune, incrementId });
      }
      this._owned = [...runes.values()];
      done(this._owned);
    });
  }
}

/** Asks again until there is an answer. */
function ask<P extends RequestPath>(path: P, fields: Fields<P>, ok: Ok<P>): void {
  const again = (): void => void services.wall.setTimeout(() => ask(path, fields, ok), RETRY_MS);
  CommonRequest.getInstance().toRequest(path, fields, ok, again);
}
