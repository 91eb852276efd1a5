import { PassBook } from '../../books/PassBook';
import { bossBook } from './bossBook';

export class ChallengeBossBook extends PassBook {
  static override readonly className: string = 'ChallengeBossBook';
  protected override readonly mode = bossBook;
  protected override readonly sweeps = 'once';
}
