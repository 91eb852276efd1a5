import { battleTalentID } from '#src/enums/talents';
import { MatchTalent } from '../MatchTalent';
import { levelNumbers } from '../numbers';

/** A talent of the arena: it is picked in a preparation, and works once. */
export abstract class ArenaTalent extends MatchTalent {
  override get numbers(): readonly number[] {
    const { level, name, numbers } = this.state;
    const row = this.battle.world.tables.arenaTalent(battleTalentID[name as keyof typeof battleTalentID]);
    return numbers ?? levelNumbers(row, level);
  }
}
