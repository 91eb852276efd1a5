import { aimOf } from '#src/battle/units/Plan';
import type { Plant } from '#src/battle/units/Plant';
import { FALL_SECONDS } from '#src/battle/units/splashing';
import { TempSputteringType } from '#src/battle/units/status';
import { ActionPlant } from '#src/enums/ActionPlant';
import { BuffType, FoodType } from '#src/enums/skill';
import type { Steps } from '../steps';
import { layBoards } from './boards';
import type { Turn } from './FightRecord';
import { ACTIONTYPE, type ActionType } from './FightServerState';
import type { Playback } from './Playback';
import { planOf } from './plans';
import { playBlows } from './playedBlows';
import { playMatchTalent, playTalent, playWholeMatchTalent } from './playedTalents';
import { planFor, type Step, skillOf, withBook } from './Step';

/** Plants whose skills reach the whole board: a whole turn is one skill of theirs. */
const _isFilterAllPlant = (unitId: ActionPlant): boolean =>
  [ActionPlant.banana, ActionPlant.yingtao, ActionPlant.papaya].includes(unitId);

/** Plays the unit's own skill. */
function* launch(step: Step): Steps<number> {
  const { index, turn, unit } = step;
  const isWhole = _isFilterAllPlant(unit.getCopyActionType());
  const skill = skillOf(step, isWhole);
  const given = planOf(unit, skill);
  yield* withBook(unit, given, unit.carryOut(given.plan));
  const last = turn.length - 1;
  if (unit.plantType === ActionPlant.papaya && index < last && turn[last]!.type === ACTIONTYPE.WIND_OF_PIRACY)
    return last;
  return isWhole || skill.other ? turn.length : index + 1;
}

function* summon(step: Step): Steps {
  const { action, unit } = step;
  const skill = skillOf(step);
  const { index = 0, summons = [] } = planOf(unit, skill).plan;
  const isRevival = action.type === ACTIONTYPE.RE_LIFE;
  if (isRevival) unit._removeBuffState(FoodType.shiZiJia, BuffType.Temp);
  yield* unit.ZhaoHuan(index, summons, { isLeft: !!skill.left, isRevival });
}

function* splash(step: Step): Steps {
  const { action, unit } = step;
  yield 0.8;
  const given = planFor(step);
  unit.book = given.book;
  for (const target of given.plan.targets ?? []) unit._splashOne(target, 0, !!action.critical, unit);
  unit.book = null;
  yield FALL_SECONDS;
}

function* storm(step: Step): Steps {
  const { unit } = step;
  const given = planFor(step);
  unit._removeBuffState(FoodType.longjuanfeng, BuffType.Temp);
  yield* withBook(unit, given, unit.luncherLongJuanFeng(given.plan.targets ?? [], 0));
}

/** `each` says how many charges each target gets. */
function* lightning(step: Step): Steps {
  const { action, unit } = step;
  const { askedBy = null, att = 0, each = [], hp = 0, targets = [] } = planFor(step, true).plan;
  const units = targets.flatMap((target, i) => Array<Plant>(each[i] ?? 0).fill(target));
  unit._askedBy = askedBy;
  yield* unit.playSDMoveAni(units, { hp, att }, null, action.subType === 1);
  // A later gain may bring it back, without the charges.
  if (unit.isDie) unit.clearSDNum();
}

function* poison(step: Step): Steps {
  const { targets = [] } = planFor(step).plan;
  yield Math.max(0, ...targets.map((target) => target.addZhongDuBuff(false, false)));
}

function* extinguish(step: Step): Steps<number> {
  const target = planFor(step).plan.targets?.[0];
  if (!target) return step.turn.length;
  yield* step.unit.luncherExtinguisher(target);
  return step.index + 1;
}

function* rune(step: Step): Steps {
  const { unit } = step;
  const own = unit.runeList.find(({ isExclusiveRune }) => isExclusiveRune);
  const given = planOf(unit, skillOf(step, false, false));
  if (own) yield* withBook(unit, given, own.perform(aimOf(given.plan)));
}

function* shell({ action, unit }: Step): Steps {
  yield action.type === ACTIONTYPE.SHELL ? unit.addGuoKeBuff() : unit.removeGuoKeBuff();
}

function* getSplash({ unit }: Step): Steps {
  unit.addSputteringBuff(TempSputteringType.plant, { time: 1, attOff: [1], attNum: 1, maxAtt: -1 }, BuffType.Temp);
  yield 0;
}
function* loseSplash({ unit }: Step): Steps {
  unit.removeSputteringBuff(BuffType.Temp);
  if (unit.agaveSputtering) unit.removeAgaveSputteringBuff(false);
  yield 0;
}
/** Ends the turn: nothing of it is played after the loss of a poison. */
function* losePoison({ turn, unit }: Step): Steps<number> {
  unit.removeZhongDuBuff(true);
  yield 0;
  return turn.length;
}

/** How each type of action is played. If the steps return a number, it is the index at which the turn goes on. */
const plays: Readonly<Record<ActionType, ((step: Step) => Steps<unknown>) | null>> = {
  battle_array: null,
  normal_attack: playBlows,
  sputtering_attack: splash,
  skill_attack: launch,
  summon: launch,
  get_blessings: launch,
  get_shell: shell,
  lose_shell: shell,
  swallow: launch,
  silence: launch,
  get_sputtering: getSplash,
  lose_sputtering: loseSplash,
  get_zhongdu: poison,
  lose_zhongdu: losePoison,
  copy: launch,
  sd_buff: lightning,
  relife: summon,
  mwc_skill: launch,
  percentage: launch,
  niudan: summon,
  zhongzi: summon,
  longjuanfeng: storm,
  douZhanShengFo: playMatchTalent,
  shanDianZhiWang: playMatchTalent,
  juJiZhiWang: playMatchTalent,
  zhiWuDaJiSi: playMatchTalent,
  grand_summon: playMatchTalent,
  shell_be_absorbed: launch,
  get_relife_item: launch,
  parasitic_summon: summon,
  def_power_of_psychic: rune,
  long_life: rune,
  anger_power: rune,
  wind_of_piracy: rune,
  undead_magic: rune,
  scralet_robe: rune,
  summon_soul: rune,
  nether_fire: rune,
  dark_spirit: rune,
  coconut_rune_work: rune,
  talent: playTalent,
  fire_extinguishing: extinguish,
  counter_injury: playMatchTalent,
  shape_shift: playMatchTalent,
  move_trick: playMatchTalent,
  soul_sacrifice: playMatchTalent,
  forbidden_devil: playWholeMatchTalent,
  starsucking_spell: playWholeMatchTalent,
  qiankuang_bag: playMatchTalent,
  polymorph: playMatchTalent,
};

/**
 * Plays an action and returns the index at which the turn goes on. If the unit that acts is missing, the turn is over;
 * unknown types are skipped.
 */
export function* _playOneAction(playback: Playback, turn: Turn, index: number): Steps<number> {
  const { battle } = playback;
  const action = turn[index]!;
  if (action.type === ACTIONTYPE.BATTLE_ARRAY) {
    layBoards(battle, [action]);
    yield* playback.opening();
    return index + 1;
  }
  const unit = battle.getAllPlants(!!action.plantIsLeft)[action.plantIndex ?? -1];
  if (!unit) return turn.length;
  const next = yield* plays[action.type]?.({ playback, unit, action, turn, index }) ?? [];
  return typeof next === 'number' ? next : index + 1;
}
