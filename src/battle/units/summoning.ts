import type { ActionType } from '#src/battle/core/record/FightServerState';
import type { Steps } from '#src/battle/core/steps';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import type { EffectName } from './effects';
import type { Plan } from './Plan';
import type { Plant } from './Plant';
import { ROW_SIZE, type UnitRecord } from './records';
import { topic } from './topic';

export interface Summoning {
  /** The row into which the units come; without it, the summoner's own. */
  isLeft?: boolean;
  /** Sets what records can't say; `offset` counts places behind the foremost unit. Not called for a server's units. */
  setup?: (unit: Plant, offset: number) => void;
  /** The summoner doesn't wither. */
  staysWhole?: boolean;
  /** Seconds between the withering and the summons. */
  delay?: number;
  /** What is seen at the place of each unit before it comes. */
  look?: EffectName;
  /** What is seen of each unit as it comes, in place of the usual smoke and its sound. */
  arrival?: readonly EffectName[];
  /** The type of this action in fight records, if it isn't a skill of the unit's own. */
  as?: ActionType;
  /** The dead unit itself comes back. */
  isRevival?: boolean;
  /** The dead units that they come in place of, in order; without it, a revived unit comes in place of the summoner. */
  dead?: readonly Plant[] | null;
}

/** Seconds, at least, in which a row makes room for summoned units. */
const MAKING_ROOM = 0.6;

/** A summoned unit has at least 1 health and 1 attack, whatever its card says. */
export function atLeastOne(unit: Plant): void {
  unit.addBaseData(unit.getHp() === 0 ? 1 : 0, unit.getAtt() === 0 ? 1 : 0);
}

/** How units are summoned in the middle of a fight. */
export const summoning = topic({
  freePlaces(isLeft?: boolean): number {
    return Math.max(0, ROW_SIZE - this.battle.getAlifePlantNum(isLeft ?? this.isLeft));
  },
  /** Plans to summon these units at its own place, as many as there is room for. */
  leave(records: readonly UnitRecord[]): Plan {
    return { summons: records.slice(0, this.freePlaces()), index: this.place };
  },

  /**
   * Brings units into a row, all at one place: the last one ends up there, the first one furthest behind. Those at the
   * end of the list that find no place are dropped. Returns the units that came.
   */
  *ZhaoHuan(index: number, records: readonly UnitRecord[], options: Summoning = {}): Steps<Plant[]> {
    const { battle } = this;
    const { isLeft = this.isLeft, staysWhole = false, delay = 0.5, isRevival = false, look, arrival } = options;
    const coming = records.slice(0, this.freePlaces(isLeft));
    if (coming.length === 0) return [];
    const over = options.as && battle.recorder?.begin({ unit: this, type: options.as });
    if (!staysWhole) yield this.wither(delay);
    if (!this.isValid) return [];
    const units: Plant[] = [];
    for (const [k, record] of coming.entries()) {
      const unit = battle.createUnit(record, isLeft);
      if (!unit) continue;
      units.push(unit);
      unit._isClone = true;
      unit.setClonePlantPos();
      if (record.baseData || options.setup) this._setUp(unit, coming.length - k - 1, options);
      unit.checkDie();
      unit.setBeginFightHpAndAtt(unit.getHp(), unit.getAtt());
      battle.side(isLeft).addTempBuyedItemData(index, unit);
      if (unit.protectHP_forever || unit._shield) unit.resetProtectHp();
      const dead = options.dead ? options.dead[k] : isRevival && this;
      if (dead) unit.relife(dead, isRevival);
      battle.recorder?.summoned(this, unit, index);
    }
    for (const unit of units) {
      unit.x = battle.placeOf(unit);
      if (look) battle.stage.effect(look, unit, { part: 'ground' });
    }
    yield Math.max(MAKING_ROOM, battle.closeUp(isLeft));
    if (!arrival) battle.stage.sound('game/zhaoHuanY');
    yield battle.clock.all(
      units.map((unit) => this._arrive(unit, arrival ?? [isRevival ? 'relifeEff' : 'zhaoHuanSmokeEff'])),
    );
    yield battle.closeUp(isLeft);
    over?.();
    return units;
  },

  /** Adds what the record of a summoned unit can't say: the bonus of ghosts, and what its kind and its summoner set. */
  _setUp(unit: Plant, offset: number, { setup, isRevival = false }: Summoning): void {
    if (this.battle.isPlayingBack()) return;
    if (!isRevival && unit.isCategories(PlantCategories.Ghost)) this.strengthenGhost(unit);
    unit.onSummoned(this, isRevival);
    setup?.(unit, offset);
  },

  /** Summoned ghosts get the same bonus as ghosts from this side's shop. */
  strengthenGhost(unit: Plant): void {
    const { hp, att } = this.battle.side(unit.isLeft).shopGhostAddData;
    unit._platData.buffData.hp += hp;
    unit._platData.buffData.att += att;
  },

  *_arrive(unit: Plant, looks: readonly EffectName[]): Steps {
    const { battle } = this;
    const { stage } = battle;
    stage.appear(unit, battle.placeOf(unit));
    for (const look of looks) stage.effect(look, unit);
    yield unit.showOwnStates();
    yield* unit.onPlantZhanHuan();
    battle.PlantEvent({ eventTime: SkillTime.TeamOneBorn, plant: unit, isAllMgr: true }, unit.isLeft);
    battle.PlantEvent(
      { eventTime: SkillTime.SellZhaoHuanTeam, plant: this, param: { plant: unit }, isAendToTop: true },
      unit.isLeft,
    );
  },

  /** What a summoned unit shows before other units hear of it. */
  *onPlantZhanHuan(): Steps {
    yield this.battle.stage.skeleton(this, 'win', 1, 1.3);
  },
});
