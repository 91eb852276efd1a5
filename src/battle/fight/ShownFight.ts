import type { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import type { Steps } from '#src/battle/core/steps';
import { SkillTime } from '#src/enums/skill';

/** The panel that shows a fight and may hold it up. */
interface Host {
  /** Called once both rows stand. */
  lunchFightSkill(): void;
  /** Called before the first skills, which wait for `goOn`. */
  _beginTurnLuncher(goOn: () => void): void;
  /** Called when the winners begin to cheer. */
  restSpeed(): void;
}

export class ShownFight extends Fight {
  constructor(
    battle: Battle,
    private readonly _host: Host,
  ) {
    super(battle);
  }

  protected override *land(): Steps {
    yield* super.land();
    this._host.lunchFightSkill();
  }

  protected override *beginWaves(eventTime: SkillTime.GameBeginPre | SkillTime.GameBegin): Steps {
    if (eventTime === SkillTime.GameBeginPre) yield (goOn) => this._host._beginTurnLuncher(goOn);
    yield* super.beginWaves(eventTime);
  }

  protected override *celebrate(): Steps {
    this._host.restSpeed();
    yield* super.celebrate();
  }
}
