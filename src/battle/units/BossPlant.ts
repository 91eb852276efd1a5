import type { Steps, Wait } from '#src/battle/core/steps';
import type { Dying } from './dying';
import type { EffectName } from './effects';
import type { Plan } from './Plan';
import { Plant } from './Plant';
import type { UnitRecord } from './records';

const SUMMONED_AT = 339;

interface Wiping extends Dying {
  killer?: Plant | null;
  tellsHurt?: boolean;
  look?: EffectName;
}

/** A boss: what it does to whole rows, and how it comes back after it has split. */
export abstract class BossPlant extends Plant {
  override isBoss = true;
  override readonly size: number = 1.7;
  /** True while small units stand in the boss's place. */
  isSplit = false;
  /** A halo shows while it lives. */
  hasHalo = false;
  /** A light stands behind it whenever it rests. */
  readonly hasLight: boolean = false;

  override setClonePlantPos(): void {
    this.x = SUMMONED_AT;
  }

  /** In its level it stands behind two free places, which its minions fill. */
  override get fixedPlace(): number | null {
    return this.staysPut ? 2 : null;
  }

  addHaloAni_qianCheng(): void {
    this.hasHalo = true;
    this.refreshUI();
  }

  playAoeAni(): void {
    const { clock, stage } = this.battle;
    const place = { isLeft: !this.isLeft };
    stage.effect('burnfruitsEff1', null, place);
    stage.effect('burnfruitsEff2', null, place);
    clock.after(0.67, () => stage.shake());
  }

  /** Strikes every enemy. */
  *attackAll(harm: number, { hitDelay = 1.83, startDelay = 0.88, show = () => this.playAoeAni() } = {}): Steps {
    this.battle.stage.sound('fruit/burnfruits_aoe');
    yield startDelay;
    show();
    yield hitDelay;
    yield this.together(this.foes(), (foe) => this.strike(foe, harm));
  }

  /** Kills the units, whatever protects them. */
  wipe(units: readonly Plant[], { killer = null, tellsHurt = false, look, ...dying }: Wiping = {}): Wait {
    return this.together(units, (unit) => {
      if (look) unit.effect(look);
      unit.skillAttPlantTemp(this, -unit.getHp(), 0, { isPiercing: true, isModified: false, tellsHurt });
      return unit.chuSi(killer, dying);
    });
  }

  /**
   * Drags these enemies to the front, in this order, until the fight is over. Those who stood there take their places.
   */
  *arrange(order: readonly Plant[], speed: number): Steps {
    const { battle } = this;
    const side = battle.side(!this.isLeft);
    for (const [place, unit] of order.entries()) if (unit.place !== place) side.swapInFight(unit, place);
    yield Math.max(0, ...order.map((unit) => battle.stage.slide(unit, battle.placeOf(unit), speed)));
    yield battle.closeUp(!this.isLeft);
  }

  /** Strengthens its own row and weakens the other one, whose units keep at least 1 health and 1 attack. */
  *luncherQianChengSkill([attGain, hpGain, attLoss, hpLoss]: readonly number[]): Steps {
    for (const unit of this.team()) {
      unit.attHpEffect = 1;
      unit.gain(hpGain!, attGain!);
    }
    const foes = this.foes();
    if (foes.length === 0) return;
    yield this.together(foes, (foe) => this._weaken(foe, hpLoss!, attLoss!));
    yield 0.7;
  }

  private *_weaken(foe: Plant, hpLoss: number, attLoss: number): Steps {
    const hp = Math.min(hpLoss, foe.getHp() - 1);
    const att = Math.min(attLoss, foe.getAtt() - 1);
    foe.attHpEffect = -1;
    const hit = foe.skillAttPlantTemp(this, 0 - hp, 0 - att, { isPlantSkill: true });
    if (hit.hasDied) yield* foe.chuSi(this);
    else yield hit.seconds;
  }

  /** The plan that brings a split boss back at full strength once its small units have fallen; null before. */
  planReturn(more?: Plan): Plan | null {
    const records = this.checkSplit();
    return records && { ...more, summons: records.map((record) => ({ ...record, baseData: this.beginFightHpAndAtt })) };
  }

  /** The boss that comes back once the last of its small units has fallen; null until that happens. */
  checkSplit(): UnitRecord[] | null {
    if (!this.isSplit || this.team().length > 0) return null;
    this.isSplit = false;
    return this.getSplitZhData();
  }

  getSplitZhData(): UnitRecord[] {
    return [
      {
        name: this.tool.getPlantIdInMode(this.plantType).name,
        baseName: this.name,
        eatNum: this.getAllEatNum(),
        cultivateLV: this.star,
        challengeBoss_condition: this.challengeBoss_condition,
      },
    ];
  }
}
