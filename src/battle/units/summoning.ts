import type { Steps } from '#src/battle/core/steps';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import type { Plant } from './Plant';
import type { UnitRecord } from './records';
import { topic } from './topic';

export interface Summoning {
  /** Whose row; the summoner's own without one. */
  isLeft?: boolean;
  /** Gives the new unit its strength; `offset` counts the places behind the first one. */
  setup?: (unit: Plant, offset: number) => void;
  /** The summoner doesn't wither. */
  staysWhole?: boolean;
  /** The dead unit itself comes back. */
  isRevival?: boolean;
}

const PLACES = 5;

/** Units that come in the middle of a fight. */
export const summoning = topic({
  /** What finds no place is dropped from the end of the list. Answers who came. */
  *ZhaoHuan(index: number, records: readonly UnitRecord[], options: Summoning = {}): Steps<Plant[]> {
    const { battle } = this;
    const { isLeft = this.isLeft, setup, staysWhole = false, isRevival = false } = options;
    const side = battle.side(isLeft);
    const coming = records.slice(0, Math.max(0, PLACES - battle.getAlifePlantNum(isLeft)));
    if (coming.length === 0) return [];
    if (!staysWhole) {
      battle.clock.run(this.playDiaoLinAni());
      yield 0.5;
      if (!this.isValid) return [];
    }
    const units = coming.flatMap((record) => battle.createUnit(record, isLeft) ?? []);
    for (const [k, unit] of units.entries()) {
      unit._isClone = true;
      unit.setClonePlantPos();
      if (setup) {
        if (!isRevival && !battle.isFightFromServer() && unit.isCategories(PlantCategories.Ghost))
          this.strengthenGhost(unit);
        setup(unit, units.length - k - 1);
      }
      unit.onSummoned(this, isRevival);
      unit.checkDie();
      unit.setBeginFightHpAndAtt(unit.getHp(), unit.getAtt());
      side.addTempBuyedItemData(index, unit);
      if (unit.protectHP_forever || unit._shield) unit.resetProtectHp();
      if (isRevival) unit.relife(this);
    }
    yield battle.clock.all(units.map((unit) => this._arrive(unit, isRevival)));
    yield battle.closeUp(isLeft);
    return units;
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
