import { GUIDETYPE } from '#src/enums/GUIDETYPE';

export class Guide {
  /** The tutorial on the screen. */
  getGuideType(): GUIDETYPE {
    return GUIDETYPE.NONE;
  }
  getGuideStep(): number {
    return -1;
  }
}
