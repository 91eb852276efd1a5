import type { Battle } from '#src/battle/core/Battle';
import type { BuffCardType } from '#src/enums/BuffCardType';
import type { BuffRow } from '#src/tables/rows/index';

/** How a run keeps a blessing. The record is the save's own, so what changes in it is stored with the next save. */
export interface BuffCardData {
  type: BuffCardType;
  /** Uses that are left; -1 for the whole run. */
  times: number;
  totalTimes: number;
  /** The number of a card that has grown. */
  param: number | null;
}

/** A blessing of the run. A kind says what a use brings. */
export class BuffCard {
  /** Used as soon as it is picked, or as soon as it can be. */
  readonly isInstant: boolean = false;

  constructor(
    protected readonly battle: Battle,
    readonly buffData: BuffCardData,
    protected readonly row: BuffRow,
  ) {}

  /** The number of its text. */
  get buffParam(): number {
    return this.buffData.param ?? Number(String(this.row.skill).split('|').at(-1));
  }

  /** May its next use come now? */
  isValid(): boolean {
    return true;
  }

  /** Picked, for the first time or again. */
  addBuff(times: number, isHeld: boolean): void {
    if (isHeld) {
      this.buffData.times += times;
      this.buffData.totalTimes += times;
    }
    this.battle.stage.card(this.buffData, !isHeld);
    this.onPick();
    if (this.isInstant && this.isValid()) this.useBuff();
  }

  useBuff(): void {
    const { buffData } = this;
    if (buffData.times > 0) buffData.times--;
    this.act();
    this.battle.stage.card(buffData, false);
  }

  protected onPick(): void {}
  /** What a use brings. */
  protected act(): void {}
  /** The run holds it no more. */
  clearBuff(): void {}
}
