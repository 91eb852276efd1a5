import { Transform } from './Transform';

export class lyhm extends Transform {
  protected override readonly can = 'guantou_rose';
  protected override readonly into = 'redMG';
}
