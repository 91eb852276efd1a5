import { type Aim, named, type Plan, Plant, SkillTime, type Steps } from '#src/battle/units/kit';
import { noStats, type Stats } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import { TowerHelpPlant } from './TowerHelpPlant';

/** The unit into which a whole row merges for one fight. It has strength from all of them, and no skill. */
export class Mecha extends Plant {
  override isMergeMecha = true;
  override _isClone = true;

  override getCopyActionType(): ActionPlant {
    return ActionPlant.tower_helpGtMachine;
  }
}

const PARTS = { look: 'towerMechaEff', seconds: 0.4 } as const;
/** Units that step aside for a fight: nobody takes it for a death. */
const ASIDE = { isAnimated: false, tellsOwnDeath: false };

/**
 * Merges the row for the coming fight: a `Mecha` takes the place of the strongest unit. The units of the row only step
 * aside, so that all of them are back afterwards as they were, foods and all.
 */
export class tower_helpGtMachine extends named(TowerHelpPlant, ['att', 'hp']) {
  override skillTime = [SkillTime.EndBeiZhan];

  override plan(): Plan | null {
    const row = this.team();
    if (row.length < 2) return null;
    const core = row.reduce((best, unit) => (unit.strength > best.strength ? unit : best));
    const others = row.filter((unit) => unit !== core);
    const part = (stat: keyof Stats): number => {
      const sum = others.reduce((all, unit) => all + (stat === 'hp' ? unit.getHp() : unit.getAtt()), 0);
      return Math.ceil((sum * this.s[stat]) / 100);
    };
    return { targets: [core, ...others], hp: part('hp'), att: part('att') };
  }

  override *perform({ att, hp, targets }: Aim): Steps {
    const [core, ...others] = targets;
    if (!core) return;
    this.playHelpAni();
    this.sound('tower/caiBuffLv4');
    yield this.together(others, (unit, i) => this._collect(unit, i));
    const { left, stage } = this.battle;
    yield stage.shot(this, core, PARTS);
    // Some units are stronger in their shells.
    core.removeGuoKeBuff(0, { isSeen: false });
    const mecha = this._build(core, { hp: core.getHp() + hp, att: core.getAtt() + att });
    const { place } = core;
    yield* core.chuSi(null, ASIDE);
    left.addTempBuyedItemData(place, mecha);
    stage.appear(mecha, core.x);
    yield 1;
  }

  /** The unit leaves its place, and comes to the helper in parts. */
  private *_collect(unit: Plant, i: number): Steps {
    unit.effect('towerMechaEff');
    yield 0.79;
    yield* unit.chuSi(null, ASIDE);
    yield this.battle.stage.shot(unit, this, { ...PARTS, delay: 0.05 * i });
  }

  private _build(core: Plant, baseData: Stats): Plant {
    const { battle } = this;
    const mecha = new Mecha(battle, ++battle.unitCount);
    const record = {
      name: core.name,
      baseData,
      // `baseData` already holds what the talent of `core` has added to its strength.
      baseOtherData: noStats(),
      plantSkin: 0,
      hurtSubPercent: core.getSelfHurtSubPercent(),
      protectHP_forever: core.protectHP_forever,
      agaveSputtering: core.agaveSputtering,
    };
    mecha.initData(core.plantType, record, this.isLeft);
    mecha.runeList = [];
    mecha.setBaseDataForZombie(baseData.hp, baseData.att, false);
    return mecha;
  }
}
