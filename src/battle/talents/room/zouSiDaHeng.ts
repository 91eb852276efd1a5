import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { roundNumbers } from '../numbers';
import { RoomTalent } from './RoomTalent';

/** Seconds in which the player is told of the new prices. */
const TELLING = 1.2;

/** Changes the prices of plants and refreshes. */
export class zouSiDaHeng extends RoomTalent {
  static override readonly isSilent = true;

  /** For a plant and for a refresh. A cell of the table that doesn't hold exactly one number changes no price. */
  override get numbers(): readonly number[] {
    const { n, m } = roundNumbers(this.row, this.state.round + 1);
    return this.state.numbers ?? [n, m].map(([change = 0, ...more]) => (more.length > 0 ? 0 : change || 0));
  }
  override surcharge(): { plant: number; refresh: number } {
    const [plant = 0, refresh = 0] = this.numbers;
    return { plant, refresh };
  }
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.BeginBeiZhan && this.state.round === 0 ? this._tellPrices() : null;
  }
  private *_tellPrices(): Steps {
    this.holdPlayer(TELLING);
    yield this.act();
    yield this.battle.stage.prices(this);
  }
}
