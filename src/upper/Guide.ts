import { GUIDETYPE } from '#src/enums/GUIDETYPE';

export class Guide {
  /** False while no tutorial is plugged in: then all players count as taught. */
  readonly isTeaching: boolean = false;
  /** The tutorial on the screen. */
  getGuideType(): GUIDETYPE {
    return GUIDETYPE.NONE;
  }
  getGuideStep(): number {
    return -1;
  }
}
