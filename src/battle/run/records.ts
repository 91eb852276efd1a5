import { GAMEMODE, GainedBy, isAdventure, SpentOn, SunshineFlow } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import type { Report } from '#src/player/runs/runReports';
import type { KeptRun } from './keeping';
import { topic } from './topic';

export interface ReportRecords {
  prev_formation_info: readonly Report[];
  TDData: Report;
  meleeRoundCheckout: Report;
  TDBattleData: Report;
}

/** What reading a record returns: one entry, or the whole record if no key is given. */
type Read<K> = K extends string ? unknown : Report;

const read = <K extends string | undefined>(record: Report | null, key: K): Read<K> =>
  (key === undefined ? (record ?? {}) : record?.[key] || null) as Read<K>;

const written = (record: Report | null, value: unknown, key: string | null): Report | null =>
  key ? { ...record, [key]: value } : (value as Report | null);

/** The one entry of "melee_stats_info" that is set to true; all others there are counts. */
const PERFECT_OPENING = 'is_perfect_opening_claimed';

/** The words of a sunshine report. */
const reasons: Readonly<Record<SunshineFlow, Readonly<Record<number, string>>>> = {
  [SunshineFlow.gained]: {
    [GainedBy.sale]: '售卖精灵',
    [GainedBy.skill]: 'xx技能',
    [GainedBy.card]: '使用阳光卡',
    [GainedBy.video]: '看广告',
  },
  [SunshineFlow.spent]: {
    [SpentOn.refresh]: '刷新',
    [SpentOn.plant]: '购买精灵',
    [SpentOn.food]: '购买道具',
  },
};

/** What the analytics want to know of a round and of a run, gathered on the way. */
export const records = topic(['_meleeRoundCheckout', '_prevFormationInfo', '_TDBattleData', '_TDData'], {
  /** Reads the record of the round. Missing entries and 0 are returned as null. */
  getTDData<K extends string | undefined = undefined>(key?: K): Read<K> {
    return read(this._TDData, key as K);
  },
  setTDData(value: unknown, key: string | null = null): void {
    this._TDData = written(this._TDData, value, key);
  },

  /** Reads the record of the run. */
  getMeleeRoundCheckout<K extends string | undefined = undefined>(key?: K): Read<K> {
    return read(this._meleeRoundCheckout, key as K);
  },
  setMeleeRoundCheckout(value: unknown, key: string | null = null): void {
    this._meleeRoundCheckout = written(this._meleeRoundCheckout, value, key);
  },

  /** Reads the record of the run's fights. */
  getTDBattleData<K extends string | undefined = undefined>(key?: K): Read<K> {
    const kept = gg.userMgr.getGameData(GAMEMODE.nomal) as Partial<KeptRun> | null;
    this._TDBattleData ??= kept?.TDBattleData ?? null;
    return read(this._TDBattleData, key as K);
  },

  /** The row with which the last round ended. */
  getPrevFormationInfo(): readonly Report[] | null {
    return this._prevFormationInfo;
  },
  setPrevFormationInfo(formation: readonly Report[]): void {
    this._prevFormationInfo = formation;
  },

  setMeleeStatsInfo(key: string): void {
    const stats = (this.getMeleeRoundCheckout('melee_stats_info') ?? {}) as Report;
    const value = key === PERFECT_OPENING || Number(stats[key] ?? 0) + 1;
    this.setMeleeRoundCheckout({ ...stats, [key]: value }, 'melee_stats_info');
  },

  reportHpInfo(key: string, value: unknown): void {
    this.setTDData({ ...(this.getTDData('hp_info') as Report | null), [key]: value }, 'hp_info');
  },

  sunshineChangeInfo(changeType: SunshineFlow, amount: number, reason: GainedBy | SpentOn): void {
    if (amount <= 0 || !isAdventure(this._gamemode)) return;
    const change = {
      change_type: changeType,
      change_num: amount,
      stock_after_change: this.getJBNum(),
      change_reason: reasons[changeType][reason],
    };
    const changes = (this.getTDData('sunshine_change_info') ?? []) as readonly Report[];
    this.setTDData([...changes, change], 'sunshine_change_info');
  },

  /** The records that are stored with the run. */
  _reportRecords(): ReportRecords {
    return {
      prev_formation_info: this._prevFormationInfo ?? [],
      TDData: this.getTDData(),
      meleeRoundCheckout: this.getMeleeRoundCheckout(),
      TDBattleData: this.getTDBattleData(),
    };
  },
});
