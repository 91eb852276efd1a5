import { Booster } from './Booster';

export class daZhaoHuanShi extends Booster {
  static override readonly deed = 'grand_summon';
}
