import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { battleTalentID } from '#src/enums/talents';
import { MatchTalent } from '../MatchTalent';
import { levelNumbers } from '../numbers';

/** A talent of the arena: it is picked in a preparation, and works once. */
export abstract class ArenaTalent extends MatchTalent {
  protected override readonly formChannel = SUNCHANGE_CHANNEL.battle1v1Talent;

  override get id(): battleTalentID {
    return battleTalentID[this.state.name as keyof typeof battleTalentID];
  }
  override get numbers(): readonly number[] {
    const { level, numbers } = this.state;
    return numbers ?? levelNumbers(this.battle.world.tables.arenaTalent(this.id), level);
  }
}
