import { Transform } from './Transform';

export class wjlz extends Transform {
  protected override readonly can = 'guantou_lianzi';
  protected override readonly into = 'lianpeng';
}
