import type { Battle } from '#src/battle/core/Battle';
import type { BuffCardType } from '#src/enums/BuffCardType';
import type { BuffRow } from '#src/tables/rows/index';

/** How a run keeps a blessing. The record is the save's own, so what changes in it is stored with the next save. */
export interface BuffCardData {
  type: BuffCardType;
  /** Uses that are left; -1 for the whole run. */
  times: number;
  totalTimes: number;
  /** Replaces the number in the card's text once the card has grown; null before. */
  param: number | null;
}

/** A blessing of the run. The class of its kind says what a use brings. */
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

  /** Returns true if it can be used now. */
  isValid(): boolean {
    return true;
  }

  /** Called when it is picked, for the first time or again (`isHeld`). */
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
  /** Does what a use brings. */
  protected act(): void {}
  /** Called when the run no longer holds it. */
  clearBuff(): void {}
}
