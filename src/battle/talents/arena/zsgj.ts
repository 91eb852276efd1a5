import { Transform } from './Transform';

export class zsgj extends Transform {
  protected override readonly can = 'guantou_spider';
  protected override readonly into = 'spider';
}
