import { COPIES_FOR_SUPER } from '#src/battle/units/creation';
import type { Plant } from '#src/battle/units/Plant';
import type { Stats } from '#src/battle/units/records';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { PlantCategories } from '#src/enums/team';
import type { CardHelpRow } from '#src/tables/rows/index';
import type { CardLevel } from '#src/tables/rows/levels';
import type { BattleEvent } from '../events';
import type { Steps } from '../steps';
import type { playerMgr } from './playerMgr';

/** The bond of a school, and what each of its units gets from it in a fight. */
export interface TrammelsData extends Stats {
  type: PlantCategories;
  conf: CardHelpRow;
  energy: number;
  /** The bond's level has risen, and the screen hasn't shown that yet. */
  isLvUp: boolean;
  isAddPrecess: boolean;
}

const { Almighty, Cai, Flower, Ghost, Guo, Ke, Other } = PlantCategories;
const SCHOOLS = [Other, Guo, Flower, Ke, Cai, Ghost, Almighty];
/** All-round units join the largest school, of equal ones the first. */
const JOINED = [Guo, Flower, Ke, Cai, Ghost, Other];

/** Moments after which a row may have other bonds. */
const CHANGES: readonly SkillTime[] = [
  SkillTime.Buy,
  SkillTime.Sell,
  SkillTime.SelfHeChengToDisappear,
  SkillTime.SelfHeCheng,
  SkillTime.SelfLevelUp,
  SkillTime.BeginBeiZhan,
];
const GAP = 0.2;

/** The bonds of one side: units of the same school strengthen each other. */
export class TrammelsMgr {
  /** The row's bonds, in the order in which they came about. */
  trammelsDatas: TrammelsData[] = [];
  /** True until the bonds have strengthened their units in the coming fight. */
  gameBeginFlag = true;

  constructor(private readonly _side: playerMgr) {}

  checkTrammelsValid(): boolean {
    return this._side.battle.mode === GAMEMODE.nomal;
  }

  /** The levels of a school's bond, lowest first. */
  getCardHelpConfigByType(school: PlantCategories): readonly CardHelpRow[] {
    return this._side.battle.world.tables.help(school);
  }

  luncherTrammelsSkill({ eventTime }: BattleEvent): Steps | null {
    if (CHANGES.includes(eventTime)) this.update();
    if (eventTime !== SkillTime.GameBeginPre || !this.gameBeginFlag) return null;
    this.gameBeginFlag = false;
    this.update();
    return this.trammelsDatas.length > 0 ? this._strengthen() : null;
  }

  /** Works out the bonds of the row as it stands. */
  update(): void {
    if (!this.checkTrammelsValid()) return;
    const { battle, isLeft } = this._side;
    // Each round brings another opponent, whose bonds have nothing to do with those before.
    if (!isLeft) this.trammelsDatas = [];
    const joined = this._joinedSchool();
    for (const school of SCHOOLS) this._updateData(school, this._unitsOf(school, joined));
    battle.stage.trammels(isLeft);
  }

  private _unitsOf(school: PlantCategories, joined: PlantCategories | null): Plant[] {
    return this._units.filter(
      ({ plantCategories }) => plantCategories === school || (school === joined && plantCategories === Almighty),
    );
  }

  /** Units that were summoned in a fight don't count. */
  private get _units(): Plant[] {
    return this._side.buyedPlants.filter((unit): unit is Plant => unit !== null && !unit.isClone());
  }

  private _joinedSchool(): PlantCategories | null {
    let joined: PlantCategories | null = null;
    let most = 0;
    for (const school of JOINED) {
      const { length } = this._unitsOf(school, null);
      if (length <= most) continue;
      joined = school;
      most = length;
    }
    return joined;
  }

  /** Energy alone decides the bond's level. With fewer units than that level needs, there is no bond at all. */
  private _updateData(type: PlantCategories, units: readonly Plant[]): void {
    const energy = units.reduce((sum, unit) => sum + this._energyOf(unit), 0);
    const conf = this.getCardHelpConfigByType(type).findLast(({ HelpEnergy }) => HelpEnergy <= energy);
    const held = this.trammelsDatas.find((data) => data.type === type);
    if (units.length === 0 || !conf || conf.Help > units.length) {
      if (held) this.trammelsDatas.splice(this.trammelsDatas.indexOf(held), 1);
      return;
    }
    const [att = 0, hp = 0] = conf.AttackHp.split('|').map(Number);
    if (!held) {
      this.trammelsDatas.push({ type, hp, att, conf, energy, isLvUp: false, isAddPrecess: false });
      return;
    }
    held.isLvUp ||= conf.lvHelp > held.conf.lvHelp;
    held.isAddPrecess ||= energy > held.energy;
    Object.assign(held, { hp, att, conf, energy });
  }

  private _energyOf(unit: Plant): number {
    const { quality, rank } = unit.getCfgInfo();
    const energy = (tier: number): number =>
      this._side.battle.world.tables.energy(tier, quality)?.[`energy${unit.star as CardLevel}`] ?? 0;
    const eaten = unit.isSuperPlant() ? COPIES_FOR_SUPER : unit.getAllEatNum();
    return energy(0) + (eaten > 0 ? energy(rank) * eaten : 0);
  }

  /** Gives the units of each school their bonuses, one after the other. */
  private *_strengthen(): Steps {
    const { clock, stage } = this._side.battle;
    const joined = this._joinedSchool();
    let delay = 0;
    const flights: Steps[] = [];
    for (const [k, { att, hp, type }] of this.trammelsDatas.entries()) {
      const units = this._unitsOf(type, joined).filter((unit) => !unit.isDie);
      // The more units a school has, the later it begins; only the first one never waits.
      if (k > 0) delay += GAP * units.length;
      if (units.length > 0) clock.after(delay, () => stage.bondBegins(type, this._side.isLeft));
      for (const [i, unit] of units.entries()) flights.push(this._reach(unit, type, { hp, att }, delay + GAP * i));
    }
    yield clock.all(flights);
  }

  private *_reach(unit: Plant, school: PlantCategories, { hp, att }: Stats, delay: number): Steps {
    yield delay;
    yield this._side.battle.stage.bond(school, unit);
    if (unit.isValid) unit.gain(hp, att);
  }
}
