import { RoomTalent } from './RoomTalent';

/** The first can of a preparation lasts. */
export class guanTouDaShi extends RoomTalent {
  override keepsCan(): boolean {
    return this.state.count++ === 0;
  }
}
