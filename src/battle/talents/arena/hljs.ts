import { Transform } from './Transform';

export class hljs extends Transform {
  protected override readonly can = 'guantou_dragon';
  protected override readonly into = 'pitaya';
}
