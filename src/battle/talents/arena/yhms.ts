import { CanTalent } from './CanTalent';

/** The unit that eats its can is given up: the player gets sunshine, and another unit its strength. */
export class yhms extends CanTalent {
  protected override readonly can = 'guantou_yhms';
  protected override readonly glows = false;
}
