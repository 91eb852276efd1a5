import { CanTalent } from './CanTalent';

/** The unit that eats its can becomes super, and stronger. */
export class cjmx extends CanTalent {
  protected override readonly can = 'guantou_lvToSuperFood';

  /** Only the can is seen. */
  protected override act(): number {
    return 0;
  }
}
