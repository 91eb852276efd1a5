import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { battleTalentID } from '#src/enums/talents';
import { MatchTalent } from '../MatchTalent';
import { levelNumbers } from '../numbers';

const USED = '天赋已经发动过了!';

/** A talent of the arena: its player picks it in a preparation, and it works once. */
export abstract class ArenaTalent extends MatchTalent {
  protected override readonly formChannel = SUNCHANGE_CHANNEL.battle1v1Talent;

  override get id(): battleTalentID {
    return battleTalentID[this.state.name as keyof typeof battleTalentID];
  }
  override get numbers(): readonly number[] {
    const { level, numbers } = this.state;
    return numbers ?? levelNumbers(this.battle.world.tables.arenaTalent(this.id), level);
  }

  /** Rounds since it was picked. */
  protected get age(): number {
    return this.battle.world.run.getRound() - this.state.round;
  }
  /** True once it has worked or its time is over: another one may be picked. */
  get isOver(): boolean {
    return this.state.uses > 0 || this.age > 0;
  }
  /** The sunshine in its jar; null for talents without a jar. */
  get saved(): number | null {
    return null;
  }
  override refusal(): string | null {
    return this.isOver ? USED : null;
  }
  /** The talent has worked: `isOver` is true from now on. */
  protected done(): void {
    this.state.uses = 1;
  }
}
