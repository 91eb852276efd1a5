import type { ActionPlant } from '#src/enums/ActionPlant';
import { RoomTalent } from './RoomTalent';

/** Fills the next shop with the last opponent's plants, once in a preparation and for sunshine. */
export class fuZhiZhe extends RoomTalent {
  static override readonly isSilent = true;
  private _isOrdered = false;

  override refusal(): string | null {
    const { facts, uses } = this.state;
    const [price = 0] = this.numbers;
    if (this.side.shopPlants.some(({ plantData, suo }) => plantData && suo))
      return '商店中有锁定的植物，不能使用该天赋';
    if (uses > 0) return '每回合只能使用一次';
    if (facts.length === 0) return '没有对手植物数据';
    return this.lacks(price) ? '阳光不足' : null;
  }
  override use(): null {
    const [price = 0] = this.numbers;
    this.state.uses++;
    this._isOrdered = true;
    this.pay(price);
    this.act();
    return null;
  }
  override takeCopies(): readonly ActionPlant[] {
    const copies = this._isOrdered ? this.state.facts : [];
    this._isOrdered = false;
    return copies;
  }
}
