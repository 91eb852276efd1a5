import { imitator } from '#src/battle/units/imitating';
import {
  ActionPlant,
  type Aim,
  named,
  type Plan,
  Plant,
  PlantCategories,
  type SkillCall,
  SkillTime,
  type Steps,
} from '#src/battle/units/kit';

/** Turns into the fruit ahead of it, skill and all. */
export class copy extends imitator(named(Plant, [])) {
  override skillTime = [
    SkillTime.GameBeginPre,
    SkillTime.SelfBorn,
    SkillTime.PlantSelfChangePos,
    SkillTime.SellTeamMate,
    SkillTime.SelfLevelUp,
  ];

  override plan({ skillTime }: SkillCall): Plan | null {
    const { ahead, battle } = this;
    if (this.isDie || !ahead?.isCategories(PlantCategories.Guo, false)) return null;
    if (skillTime === SkillTime.PlantSelfChangePos && battle.getIsOnFight()) return null;
    if (skillTime === SkillTime.SelfLevelUp) this.beizhanSkillCount--;
    return this.takeUse() ? { targets: [ahead], type: 'copy' } : null;
  }

  /** A copied skill that acts at `GameBeginPre` is launched at once, as that moment has already come. */
  override *launchingSkills(call: SkillCall): Steps {
    yield* super.launchingSkills(call);
    const hasCopied = this.getCopyActionType() !== ActionPlant.copy;
    if (hasCopied && this.battle.getIsOnFight() && this.skillTime.includes(SkillTime.GameBeginPre))
      yield* this.launchingSkills({ ...call, repeatIdx: call.repeatIdx + 1 });
  }

  override *perform({ targets: [model] }: Aim): Steps {
    if (!model) return;
    this.sound('fruit/smoke');
    this.imitate(model);
    yield this.effect('copyEff');
  }

  override getBeizhanMaxSkillCount(): number {
    return this.M;
  }
}
