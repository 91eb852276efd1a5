import { RoomTalent } from './RoomTalent';

/** Plants and refreshes have prices of their own. */
export class zouSiDaHeng extends RoomTalent {
  override surcharge(): { plant: number; refresh: number } {
    const [plant = 0, refresh = 0] = this.numbers;
    return { plant, refresh };
  }
}
