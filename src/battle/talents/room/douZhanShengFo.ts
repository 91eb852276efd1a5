import { Booster } from './Booster';

export class douZhanShengFo extends Booster {
  static override readonly deed = 'douZhanShengFo';
}
