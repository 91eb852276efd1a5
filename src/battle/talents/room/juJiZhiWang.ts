import type { Aim, Plant, Steps, TalentPlan } from '../kit';
import { RoomTalent } from './RoomTalent';

/** The rules among which its owner chooses, in the order of their numbers: the enemy with the highest value is shot. */
const worth: readonly ((unit: Plant) => number)[] = [
  (unit) => -unit.getHp(),
  (unit) => unit.getAtt(),
  (unit) => unit.place,
  (unit) => -unit.place,
];

/** Shoots the enemy that the owner's chosen rule picks; without a choice, the one with the least health. */
export class juJiZhiWang extends RoomTalent {
  static override readonly deed = 'juJiZhiWang';

  /** True until its owner has chosen a rule for this round. */
  override get isReady(): boolean {
    return this.state.count === 0;
  }
  override plan(): TalentPlan {
    const [harm = 0] = this.numbers;
    const rule = worth[this.state.count - 1] ?? worth[0]!;
    const foes = this.battle.getAlivePlants(!this.isLeft);
    return { targets: foes.sort((a, b) => rule(b) - rule(a)).slice(0, 1), harm };
  }
  override *perform(unit: Plant, { harm, targets }: Aim): Steps {
    yield this.send(targets, (target) => this.hit(unit, target, harm), { look: 'talentArrowEff' });
  }
}
