import type { ActionType } from '#src/battle/core/record/FightServerState';
import type { Steps } from '#src/battle/core/steps';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import type { Plan } from './Plan';
import type { Plant } from './Plant';
import type { UnitRecord } from './records';
import { topic } from './topic';

export interface Summoning {
  /** Whose row; the summoner's own without one. */
  isLeft?: boolean;
  /** What no record says; `offset` counts the places behind the first one. Not for units that a server sends. */
  setup?: (unit: Plant, offset: number) => void;
  /** The summoner doesn't wither. */
  staysWhole?: boolean;
  /** Seconds between the withering and the summons. */
  delay?: number;
  /** What records of fights call it when it is no skill of the unit's. */
  as?: ActionType;
  /** The dead unit itself comes back. */
  isRevival?: boolean;
  /** Whose places they take, in their order, where that isn't the summoner's. */
  dead?: readonly Plant[] | null;
}

const PLACES = 5;

/** Nobody is called only to fall at once, whatever his card says. */
export function atLeastOne(unit: Plant): void {
  unit.addBaseData(unit.getHp() === 0 ? 1 : 0, unit.getAtt() === 0 ? 1 : 0);
}

/** Units that come in the middle of a fight. */
export const summoning = topic({
  freePlaces(isLeft?: boolean): number {
    return Math.max(0, PLACES - this.battle.getAlifePlantNum(isLeft ?? this.isLeft));
  },
  /** The plan to leave units at its own place, as many as there is room for. */
  leave(records: readonly UnitRecord[]): Plan {
    return { summons: records.slice(0, this.freePlaces()), index: this.place };
  },

  /**
   * Brings units into a row, all at one place: the last one ends up there, the first one furthest behind. What finds no
   * place is dropped from the end of the list. Answers who came.
   */
  *ZhaoHuan(index: number, records: readonly UnitRecord[], options: Summoning = {}): Steps<Plant[]> {
    const { battle } = this;
    const { isLeft = this.isLeft, staysWhole = false, delay = 0.5, isRevival = false } = options;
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
    yield battle.clock.all(units.map((unit) => this._arrive(unit, isRevival)));
    yield battle.closeUp(isLeft);
    over?.();
    return units;
  },

  /** A unit whose summoner says how strong it is. */
  _setUp(unit: Plant, offset: number, { setup, isRevival = false }: Summoning): void {
    if (this.battle.isPlayingBack()) return;
    if (!isRevival && unit.isCategories(PlantCategories.Ghost)) this.strengthenGhost(unit);
    unit.onSummoned(this, isRevival);
    setup?.(unit, offset);
  },

  /** What ghosts in this side's shop are stronger by, its summons are too. */
  strengthenGhost(unit: Plant): void {
    const { hp, att } = this.battle.side(unit.isLeft).shopGhostAddData;
    unit._platData.buffData.hp += hp;
    unit._platData.buffData.att += att;
  },

  *_arrive(unit: Plant, isRevival: boolean): Steps {
    const { battle } = this;
    const { stage } = battle;
    stage.sound('game/zhaoHuanY');
    yield stage.appear(unit, battle.placeOf(unit));
    unit.showOwnStates();
    yield stage.effect(isRevival ? 'relifeEff' : 'zhaoHuanSmokeEff', unit);
    yield battle.closeUp(unit.isLeft);
    yield* unit.onPlantZhanHuan();
    battle.PlantEvent({ eventTime: SkillTime.TeamOneBorn, plant: unit, isAllMgr: true }, unit.isLeft);
    battle.PlantEvent(
      { eventTime: SkillTime.SellZhaoHuanTeam, plant: this, param: { plant: unit }, isAendToTop: true },
      unit.isLeft,
    );
  },

  /** What a new unit does before it is announced. */
  *onPlantZhanHuan(): Steps {
    yield this.battle.stage.skeleton(this, 'win', 1, 1.3);
  },
});
