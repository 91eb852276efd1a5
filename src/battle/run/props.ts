import { GAMEMODE, RunItem } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { topic } from './topic';

/** How an item may be used now. */
export interface PropUse {
  canUse: boolean;
  propId: number;
  useData: { useTime: number; useAllTime: number };
}

type PerMode<T> = { readonly [M in keyof typeof GAMEMODE]?: T };

/**
 * How often each item may be used: per round and per run, or per run alone. Modes that aren't named have `ANY_MODE` for
 * prop10, and can't use prop11.
 */
const propUseTime = {
  prop8: 0,
  prop9: 1,
  prop10: {
    nomal: [1, 99_999_999],
    worldBoss: [1, 99_999_999],
    forever: [1, 99_999_999],
    chanllenge: [1, 99_999_999],
  } as PerMode<readonly [round: number, run: number]>,
  prop11: {
    nomal: 9_999_999_999,
    worldBoss: 9_999_999_999,
    forever: 99_999_999,
    chanllenge: 99_999_999,
  } as PerMode<number>,
} as const;
const ANY_MODE = [1, 99_999_999] as const;
/** Limits from here on count as none. */
const UNCOUNTED = 99_999;

export const props = topic({
  propUseTime,

  /** May the item be used now, and how often was it? */
  checkCanUseProp(propId: number): PropUse {
    const answer = (canUse: boolean, useAllTime: number, useTime = 0): PropUse => ({
      canUse,
      propId,
      useData: { useTime, useAllTime },
    });
    const mode = GAMEMODE[this._gamemode] as keyof typeof GAMEMODE;
    switch (propId) {
      case RunItem.addLife:
        return answer(this.addLifeTimes < propUseTime.prop8, this.addLifeTimes);
      case RunItem.revive:
        return answer(this.resurgence < propUseTime.prop9, this.resurgence);
      case RunItem.addSunshine: {
        const [round, run] = propUseTime.prop10[mode] ?? ANY_MODE;
        const canUse = this.AllGetYgNum < this.getAllYGKNum(run) && this.RoundGetYgNum < round;
        return answer(canUse, this.AllGetYgNum, this.RoundGetYgNum);
      }
      case RunItem.keepSunshine:
        return answer(this.saveYgNum < (propUseTime.prop11[mode] ?? 0), this.saveYgNum);
      case RunItem.skipVideo:
        return answer(true, 1);
      default:
        return answer(false, 0);
    }
  },

  /** How often a run allows the item in all; null for as often as the player likes. */
  usesInRun(propId: number): number | null {
    const mode = GAMEMODE[this._gamemode] as keyof typeof GAMEMODE;
    const limits: Partial<Record<number, number>> = {
      [RunItem.addLife]: propUseTime.prop8,
      [RunItem.revive]: propUseTime.prop9,
      [RunItem.addSunshine]: this.getAllYGKNum((propUseTime.prop10[mode] ?? ANY_MODE)[1]),
      [RunItem.keepSunshine]: propUseTime.prop11[mode] ?? 0,
    };
    const limit = limits[propId] ?? UNCOUNTED;
    return limit < UNCOUNTED ? limit : null;
  },

  /** Players with the golden card may use twice as many sunshine cards. */
  getAllYGKNum(count: number): number {
    return gg.userMgr.isPayGoldCard() ? 2 * count : count;
  },
});
