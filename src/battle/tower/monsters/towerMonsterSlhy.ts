import { named, ZombiePlant } from '#src/battle/units/kit';
import { growVulnerable } from './vulnerable';

/** Every hit that it takes makes the next ones stronger. */
export class towerMonsterSlhy extends named(ZombiePlant, ['percent']) {
  private _hits = 0;

  override addTempData(hp: number, att: number): boolean {
    if (hp < 0) growVulnerable(this, ++this._hits, this.s.percent);
    return super.addTempData(hp, att);
  }
}
