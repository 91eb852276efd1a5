import { CanTalent } from './CanTalent';

/** Whoever eats its can is given up for sunshine and for the strength of another one. */
export class yhms extends CanTalent {
  protected override readonly can = 'guantou_yhms';
}
