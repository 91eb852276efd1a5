import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';
import type { Bonus, RunSave } from '../record/RunSave';

export type Report = Record<string, unknown>;

/** A unit of the player's board, as far as reports describe it. */
export interface BoardUnit {
  getActionPlant(): number;
  /** True for a unit that was summoned during a fight. */
  isClone(): boolean;
  /** How many parasitic grasses have joined the unit. */
  readonly parasiticTimes: number;
  getCfgInfo(): { cardName: string; rank: number; quality: number; cardType: number };
  getPlatData(): { plantSkin: number; basicData: Bonus };
  getAtt(): number;
  getHp(): number;
  getAllEatNum(): number;
  isSuperPlant(): boolean;
  getSkillData(call: null): unknown;
}

const preserveTypes = ['', '阳光存储罐', '看广告'];
const scoutings = ['没有侦查', '提示但放弃', '提示并看广告侦查', '主动免费侦查', '主动看广告侦查', '提示并免费侦查'];

/** Fields that are copied unchanged from the round's own record. */
const copied = [
  'opponent_formation_in',
  'is_perfect_opening_claimed',
  'initial_sunshines',
  'leftover_sunshines',
  'preserved_sunshines',
  'sunshine_change_info',
  'hp_info',
  'frozen_card_time_between_refreshes',
  'battle_prep_stats_info',
  'battle_bought_heroes_list',
  'battle_bought_items_list',
  'battle_sold_heros_list',
  'battle_speed_multiplier',
  'initial_hp',
  'hp_lost',
  'hp_recovered',
  'hp_recover_reason',
  'battle_stats_info',
  'battle_result',
  'estimated_num_trophies_gained',
  'is_entering_infinite_mode',
  'opponent_info',
  'frozen_for_next_round',
] as const;

const freshRound = (): Report => ({
  preserve_type: 1,
  is_perfect_opening_claimed: false,
  blessing_info: null,
  scout_info: 0,
  battle_bought_heroes_list: [],
  battle_bought_items_list: [],
  sunshine_change_info: [],
  battle_sold_heros_list: [],
  opponent_formation_in: [],
  battle_prep_stats_info: {},
  battle_stats_info: {},
  opponent_info: {},
  estimated_num_trophies_gained: 0,
  is_entering_infinite_mode: false,
  frozen_card_time_between_refreshes: 0,
  frozen_for_next_round: [],
  hp_info: null,
});

/** Describes a row's units for reports. Places count from the front of the row. */
export function describeUnits(units: readonly (BoardUnit | null)[]): Report[] {
  return units.flatMap((unit, i) => {
    if (!unit) return [];
    const { cardName, rank, quality, cardType } = unit.getCfgInfo();
    const { plantSkin, basicData } = unit.getPlatData();
    return {
      slot_id: 5 - i,
      hero_id: unit.getActionPlant(),
      hero_name: cardName,
      hero_rank: rank,
      hero_rarity: quality,
      hero_combat_style: cardType,
      hero_skin: plantSkin,
      hero_base_attack: basicData.att,
      hero_base_health: basicData.hp,
      hero_attack: unit.getAtt(),
      hero_health: unit.getHp(),
      hero_merge_progress: Math.min(unit.getAllEatNum(), gg.gameMgr.lvToNeedEatNum(1, rank)),
      is_alredy_super_hero: unit.isSuperPlant(),
      hero_skill_params: unit.getSkillData(null),
    };
  });
}

/** Reports a finished round and opens the record of the next one. */
export function reportRound(runNumber: number): void {
  const run = gg.gameMgr;
  const report = run.getTDData();
  const formation = describeUnits(run.battle.getAllPlants());
  vq_common.mpsdk.tdReport('melee_round_checkout', {
    ...Object.fromEntries(copied.map((name) => [name, report[name]])),
    melee_id: runNumber,
    round_seq_num: gg.gameMgr.getRound(),
    prev_formation_info: run.getPrevFormationInfo() ?? [],
    formation_in: formation,
    final_hp: gg.gameMgr.getLifeNum(),
    frozen_from_last_round: report.frozen_from_last_round ?? [],
    blessing_info: report.blessing_info ?? { is_blessing_offered: false },
    preserve_type: preserveTypes[Number(report.preserve_type ?? 0)],
    scout_info: scoutings[Number(report.scout_info ?? 0)],
  });
  run.setTDData({ ...report, ...freshRound(), frozen_from_last_round: report.frozen_for_next_round });
  run.setPrevFormationInfo(formation);
}

export function reportRun({ roundData, lifeNum }: RunSave, runNumber: number, teamNumber: number | undefined): void {
  const run = gg.gameMgr;
  const report = run.getMeleeRoundCheckout();
  const count = (result: RoundResult) => roundData.filter((other) => other === result).length;
  vq_common.mpsdk.tdReport('melee_session_checkout', {
    melee_id: runNumber,
    session_stats_info: {
      num_won_rounds: count(RoundResult.won),
      num_lost_rounds: count(RoundResult.lost),
      num_ties_rounds: count(RoundResult.drawn),
    },
    deck_id: teamNumber,
    leftover_hp: lifeNum,
    is_early_checkout: report?.is_early_checkout ?? false,
    total_trophies_gained: report?.total_trophies_gained ?? 0,
    melee_stats_info: report?.melee_stats_info,
    awarded_resources_info: report?.awarded_resources_info,
    formation_end: describeUnits(run.battle.getAllPlants()),
  });
  run.setMeleeRoundCheckout(null, null);
}
