import type { SkillCall } from '#src/battle/core/events';
import type { EffectName } from '#src/battle/units/effects';
import { type Aim, BossPlant, type Plant, SkillTime, type Steps, type UnitMark } from '#src/battle/units/kit';
import { byName, type Names, type Numbers } from '#src/battle/units/named';
import type { Stats, UnitRecord } from '#src/battle/units/records';
import { ActionPlant } from '#src/enums/ActionPlant';
import type { TowerBossSkillRow, TowerFloorRow } from '#src/tables/server/index';
import type { BossSkill } from './BossSkill';
import { bossSkills, hasHalo } from './bossSkills';

interface Part {
  skill: BossSkill;
  /** Where its numbers begin among those of the boss. */
  from: number;
}

const texts = (value: string | undefined, separator: string): string[] =>
  value && value !== '0' ? value.split(separator) : [];
const numbersOf = (value: string | undefined, separator: string): number[] => texts(value, separator).map(Number);

/** These bosses stand one place further back, to leave room for the units that they call. */
const FAR_BACK: readonly ActionPlant[] = [ActionPlant.towerBossWluobo2, ActionPlant.towerBossJqh];

/**
 * All bosses of the tower. What one does stands in the tables: a list of skills, the moments at which it wakes, and numbers
 * that the floor raises.
 */
export class TowerBossPlant extends BossPlant {
  override size = 1.6;
  override readonly hasLight = true;
  /** Exchanges that it has survived, and enemies that it has killed itself. */
  _attTime = 0;
  _killNum = 0;
  _relifeTime = 0;
  /** Layers of armour, and how many were lost and have not made it stronger yet. */
  _mthj_count = 0;
  _skill_1000025_loseMthjCount = 0;
  /** Damage that it will fire back. */
  _chongneng_harm = 0;
  /** Exchanges without its shield, and behind it. */
  _skill_1000029_dun_attCount = 0;
  _skill_1000029_zhongdu_attCount = 0;
  _skill_1000030_zhaohuan_count = 0;
  private _parts: readonly Part[] = [];
  private _acting: Part | null = null;
  /** Units that it has just called into its halo. */
  private _inHalo: Plant[] = [];

  override onCreate(): void {
    const { bossSkillId = '' } = this.battle.world.tables.towerBoss(this.plantType) ?? {};
    const ids = texts(bossSkillId, '|').map(Number);
    this._parts = ids.flatMap((id) => {
      let from = 0;
      return (bossSkills[-id] ?? []).map((skill) => {
        const part = { skill, from };
        if (!skill.isLast) from += skill.names.length;
        return part;
      });
    });
    this.skillTime = [...new Set(numbersOf(this.row?.skillTime, ','))];
    if (ids.some((id) => hasHalo(-id))) this.hasHalo = true;
  }

  get row(): TowerBossSkillRow | undefined {
    const { tables } = this.battle.world;
    return tables.towerSkill(tables.towerBoss(this.plantType)?.bossSkillId ?? '');
  }
  get floor(): TowerFloorRow | null {
    return this.battle.world.tower.floor;
  }

  /** Returns the numbers of its skills, with what the floor adds to them. */
  override getSkillData(): readonly number[] {
    const more = numbersOf(this.floor?.bossSkill, '|');
    return super.getSkillData().map((value, i) => value + (more[i] ?? 0));
  }
  numbers<N extends Names>({ skill, from }: Part): Numbers<N> {
    const all = this.getSkillData();
    return byName(skill.names, skill.isLast ? all.slice(-skill.names.length) : all.slice(from)) as Numbers<N>;
  }

  override *launchingSkills(call: SkillCall): Steps {
    if (call.skillTime === SkillTime.AttackOver) this._attTime++;
    if (call.skillTime === SkillTime.KilledEnemy && call.trigger === this) this._killNum++;
    for (const part of this._parts) {
      if (!part.skill.at.includes(call.skillTime)) continue;
      const plan = part.skill.plan(this, this.numbers(part), call);
      if (!plan) continue;
      this._acting = part;
      yield* this.carryOut(plan);
    }
  }
  override *perform(aim: Aim): Steps {
    const part = this._acting;
    if (part) yield* part.skill.perform(this, aim, this.numbers(part));
    this._showHalo();
  }

  /** The units have their gain already; it is seen once they stand there. */
  private _showHalo(): void {
    const { att, hp } = this._haloGain;
    for (const unit of this._inHalo.splice(0)) {
      if (unit.isDie) continue;
      unit.gain(0, 0);
      this.battle.stage.labels(unit, hp, att);
    }
  }
  private get _haloGain(): Stats {
    const [att = 0, hp = 0] = this.getSkillData().slice(-4);
    return { att, hp };
  }

  get mthj_count(): number {
    return this._mthj_count;
  }
  set mthj_count(layers: number) {
    this._mthj_count = Math.max(0, layers);
    this.refreshUI();
  }
  loseArmour(layers: number): void {
    if (this._mthj_count === 0) return;
    this._skill_1000025_loseMthjCount += layers;
    this.mthj_count -= layers;
  }
  get chongneng_harm(): number {
    return this._chongneng_harm;
  }
  set chongneng_harm(harm: number) {
    this._chongneng_harm = harm;
    this.refreshUI();
  }
  override ownMark(): readonly UnitMark[] {
    return [
      { picture: 'buff_mthj', count: this._mthj_count },
      { picture: 'buff_chongneng', count: this._chongneng_harm },
    ].filter(({ count }) => count > 0);
  }

  /** Plays an effect on the whole enemy row, or in the screen's middle, and shakes the screen a little later. */
  storm(look: EffectName, shakeAfter: number, isInMiddle = false): void {
    const { clock, stage } = this.battle;
    stage.effect(look, null, isInMiddle ? {} : { isLeft: !this.isLeft });
    clock.after(shakeAfter, () => stage.shake());
  }

  /** The record of a unit that it calls, with as many copies and stars as it has itself. */
  minion(name: UnitRecord['name']): UnitRecord {
    return { name, eatNum: this.getAllEatNum(), cultivateLV: this.star };
  }

  /** Adds what floor and halo give to a unit that it has called. `place` counts the units that came with it, from 0. */
  addOtherBuff(unit: Plant, place: number, isInHalo = this.hasHalo): void {
    if (isInHalo) {
      const { att, hp } = this._haloGain;
      unit.addTempData(hp, att);
      this._inHalo.push(unit);
    }
    const { bossSkill2, bossSkill3 } = this.floor ?? {};
    const [att = 0, hp = 0] = numbersOf(texts(bossSkill3, ',')[place], '|');
    if (att || hp) unit.addTempData(hp, att);
    if (!('needFixSkill' in unit) || unit.needFixSkill) unit.skillBonus = numbersOf(texts(bossSkill2, '|')[place], ',');
  }

  override get fixedPlace(): number | null {
    if (!this.staysPut && this.plantType !== ActionPlant.towerBossJqh) return null;
    return FAR_BACK.includes(this.plantType) ? 3 : 2;
  }
  /** `towerBossJqh` walks: `closeUp` moves it from where it has landed to its fixed place. */
  override get staysPut(): boolean {
    return super.staysPut && this.plantType !== ActionPlant.towerBossJqh;
  }
}
