import type { Battle } from '#src/battle/core/Battle';
import type { Plant } from '#src/battle/units/Plant';
import type { ShowInfo } from '#src/battle/units/PlantTool';
import type { Stats } from '#src/battle/units/records';
import { FoodType } from '#src/enums/skill';
import type { FightItemRow } from '#src/tables/rows/index';

export type FoodName = keyof typeof FoodType;

/** What a food is made from, and how a run keeps it. */
export interface FoodRecord {
  name: FoodName;
  /** Frozen in its slot of the shop. */
  suo?: boolean;
  /** Stars of the plant that filled a can, from 0; in a can from a talent of the arena, the talent's level. */
  gtlv?: number;
  isSuperPlant?: boolean;
  /** Extra data from the maker of the food. */
  param?: unknown;
}

export interface Eating {
  /** Plays no sound. */
  muteMusic?: boolean;
  /** What a can gives for one fight stays for the run. */
  isChangeTempToBuff?: boolean;
  /** False if a gain that stays is shown by its numbers alone, without an effect. */
  showEff?: boolean;
}

/** Something to feed a unit of the row with. A kind says what comes of it. */
export abstract class Food {
  /** Played after the sound that all foods have. */
  protected readonly sound: string | null = null;
  readonly gtlv: number;
  readonly isSuperPlant: boolean;
  readonly param: unknown;

  constructor(
    protected readonly battle: Battle,
    readonly info: FightItemRow,
    { gtlv = 0, isSuperPlant = false, param = null }: Partial<FoodRecord> = {},
  ) {
    this.gtlv = gtlv;
    this.isSuperPlant = isSuperPlant;
    this.param = param;
  }

  getFoodType(): FoodType {
    return this.info.itemid;
  }
  get name(): FoodName {
    return FoodType[this.getFoodType()] as FoodName;
  }
  /** Cans come from plants and cards; they are free, and other skills answer to them. */
  isGT(): boolean {
    return false;
  }

  /** The numbers of its text, in turn. */
  get skillData(): readonly number[] {
    const { parameter } = this.info;
    return parameter ? String(parameter).split('|').map(Number) : [];
  }
  /** The "m" of its text. */
  get mValue(): number {
    return 0;
  }

  /** Returns whether it can be fed now, and what the player is told if not. */
  eatData(): { canEat: boolean; tip: string } {
    return { canEat: true, tip: '' };
  }

  useFood(unit: Plant, times = 1, options: Eating = {}): void {
    if (!options.muteMusic) {
      unit.sound('fruit/gain');
      if (this.sound) unit.sound(this.sound);
    }
    this.eat(unit, times, options);
  }
  protected abstract eat(unit: Plant, times: number, options: Eating): void;

  /** The strength that its two numbers stand for, multiplied by `times`. */
  protected strength(times = 1): Stats {
    const [att = 0, hp = 0] = this.skillData;
    return { hp: hp * times, att: att * times };
  }

  getShowInfoOb(): ShowInfo {
    const { iteminfo, itemname, rank } = this.info;
    const { gtlv: lv, mValue, skillData: data } = this;
    return { cardname: itemname, categoriesName: '', skillInfo: iteminfo, rank, data, lv, mValue };
  }

  getSaveData(): FoodRecord {
    const { gtlv, isSuperPlant, name, param } = this;
    return { name, suo: false, gtlv, isSuperPlant, param };
  }
}
