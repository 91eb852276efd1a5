import type { SkillCall } from '#src/battle/core/events';
import type { Steps } from '#src/battle/core/steps';
import { GAMEMODE } from '#src/enums/run';
import { SkillTime } from '#src/enums/skill';
import { Plant } from './Plant';

/** A plant with a shell, new before each preparation. Subclasses list only other moments in `skillTime`. */
export abstract class KePlant extends Plant {
  override onCreate(): void {
    this.skillTime = [...this.skillTime, SkillTime.BeginBeiZhan];
  }

  /** Where a server computes the fight, it says who has a shell. */
  override defalutAddGuoKe(): void {
    const { battle } = this;
    const isGiven = battle.mode === GAMEMODE.dispatch || (battle.isFightFromServer() && !battle.getIsOnBeiZhan());
    if (isGiven) super.defalutAddGuoKe();
    else this.addGuoKeBuff({ isSeen: false, tells: false });
  }

  override *launchingSkills(call: SkillCall): Steps {
    if (call.skillTime !== SkillTime.BeginBeiZhan) yield* super.launchingSkills(call);
    else if (!this.battle.isFightFromServer()) this.addGuoKeBuff({ isSeen: false, tells: false });
  }
}
