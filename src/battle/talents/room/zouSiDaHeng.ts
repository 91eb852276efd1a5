import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Changes the prices of plants and refreshes. */
export class zouSiDaHeng extends RoomTalent {
  override surcharge(): { plant: number; refresh: number } {
    const [plant = 0, refresh = 0] = this.numbers;
    return { plant, refresh };
  }
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.BeginBeiZhan && this.state.round === 0 ? this._tellPrices() : null;
  }
  private *_tellPrices(): Steps {
    yield this.act();
    yield this.battle.stage.prices(this);
  }
}
