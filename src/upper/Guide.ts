import { GUIDETYPE } from '#src/enums/GUIDETYPE';

export class Guide {
  /** While nobody teaches, everybody counts as taught. */
  readonly isTeaching: boolean = false;
  /** The tutorial on the screen. */
  getGuideType(): GUIDETYPE {
    return GUIDETYPE.NONE;
  }
  getGuideStep(): number {
    return -1;
  }
}
