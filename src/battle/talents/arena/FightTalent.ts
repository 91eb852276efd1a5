import { ArenaTalent } from './ArenaTalent';

/** Acts in the fight of the round in which it was picked. */
export abstract class FightTalent extends ArenaTalent {
  override use(): null {
    this.done();
    return null;
  }
}
