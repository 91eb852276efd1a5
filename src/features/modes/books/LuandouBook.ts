import { adventureBook } from './adventureBook';
import { PassBook } from './PassBook';

export class LuandouBook extends PassBook {
  static override readonly className: string = 'LuandouBook';
  protected override readonly mode = adventureBook;
  protected override readonly sweeps = 'once';
}
