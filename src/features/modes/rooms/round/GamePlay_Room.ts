import type { Node } from '#engine';
import type { EventPlaces } from '#src/battle/core/events';
import { GamePlay_Server } from '#src/battle/prepare/GamePlay_Server';
import { type FoodType, SkillTime } from '#src/enums/skill';
import { gg } from '#src/framework/gg';
import { PVPMgr } from '../PVPMgr';

/** Seconds between a skill and the report of the row that it has changed. */
const SETTLE = 0.5;

/** A preparation that reports to the room all that the player does with the row. */
export abstract class GamePlay_Room extends GamePlay_Server {
  static override readonly className: string = 'GamePlay_Room';

  /** Called when the skills that an action has set off are over. */
  onSkillOver({ data, time }: { time: number; data: unknown }): void {
    if (this._isClickStart || !gg.gameMgr.battle.getIsOnBeiZhan()) return;
    const {
      fromShop,
      index_eat,
      index_self,
      plantId = 0,
      s_index = 0,
      sellIndex = 0,
      t_index = 0,
    } = (data ?? {}) as EventPlaces;
    const { reports } = PVPMgr.Inst;
    if (time === SkillTime.Buy || (time === SkillTime.SelfHeCheng && fromShop))
      reports?.tell('room/buyPlant', { plantIndex: t_index, shopIndex: s_index, buyPlantId: plantId });
    else if (time === SkillTime.Sell) reports?.tell('room/sellOutPlant', { plantIndex: sellIndex });
    else if (time === SkillTime.SelfHeChengToDisappear)
      reports?.tell('room/compound', { fromPlantIndex: index_eat ?? 0, toPlantIndex: index_self ?? 0 });
    // The skills of other units may follow.
    else this.scheduleOnce(this._tellStanding, SETTLE, { ignoreSpeed: true });
  }
  protected _tellStanding(): void {
    if (!this._isClickStart) PVPMgr.Inst.reports?.tell('room/refreshShop', {});
  }

  override changePlantPos(from: number, to: number): boolean {
    const isDone = super.changePlantPos(from, to);
    if (isDone) PVPMgr.Inst.reports?.tell('room/changePosition', { fromPlantIndex: from, toPlantIndex: to });
    return isDone;
  }
  override onEatFoodOver(_shopPlace: number, plantIndex: number, _isFree: boolean, itemId: FoodType): void {
    PVPMgr.Inst.reports?.tell('room/useItem', { plantIndex, itemId });
  }
  override plantEatGT(canPlace: number, plantIndex: number): boolean {
    const itemId = gg.gameMgr.battle.left.getGT(canPlace)?.getFoodType();
    const isDone = super.plantEatGT(canPlace, plantIndex);
    if (isDone && itemId) PVPMgr.Inst.reports?.tell('room/useItem', { plantIndex, itemId });
    return isDone;
  }
  /** Reports at once: a reloaded page has the new shop, and mustn't have the sunshine that was paid for it. */
  override clickRefresh(): void {
    this._tellStanding();
  }
  /** Sunshine from plants and their sales is told in a message; all other sunshine is animated. */
  override playYGDownAni(count: number, from: Node, told?: string): void {
    if (told) gg.tzUtils.showToast(`${told}${count}点阳光`);
    else super.playYGDownAni(count, from);
  }
}
