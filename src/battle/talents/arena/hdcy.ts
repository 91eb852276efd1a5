import { Transform } from './Transform';

export class hdcy extends Transform {
  protected override readonly can = 'guantou_pirate';
  protected override readonly into = 'youzi';
}
