import { CanTalent } from './CanTalent';

/** The unit that eats its can becomes super, and stronger. */
export class cjmx extends CanTalent {
  static override readonly isSilent = true;
  protected override readonly can = 'guantou_lvToSuperFood';
  protected override readonly glows = false;
}
