import type { Wait } from '#src/battle/core/steps';
import { shootAt } from '#src/battle/units/reaching';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { battleTalentID } from '#src/enums/talents';
import type { Aim, Plant, Steps } from '../kit';
import { MatchTalent } from '../MatchTalent';
import { levelNumbers } from '../numbers';

const USED = '天赋已经发动过了!';

/** A talent of the arena: its player picks it in a preparation, and it works once. */
export abstract class ArenaTalent extends MatchTalent {
  protected override readonly formChannel = SUNCHANGE_CHANNEL.battle1v1Talent;
  /** False if its owner's picture never glows: the player only sees what the talent does. */
  protected readonly glows: boolean = true;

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
  /** Its owner's picture glows while the talent acts already. Each kind is heard at a moment of its own. */
  override *show(unit: Plant, aim: Aim): Steps {
    this.glow();
    yield* this.perform(unit, aim);
  }
  protected override glow(): number {
    return this.glows ? super.glow() : 0;
  }
  /** Lets a light fly from its owner's picture to a unit. */
  protected reach(unit: Plant): Wait {
    return shootAt(this, [unit], () => 0, { look: 'talentEff', delay: 0, seconds: 1 });
  }
  /** The talent has worked: `isOver` is true from now on. */
  protected done(): void {
    this.state.uses = 1;
  }
}
