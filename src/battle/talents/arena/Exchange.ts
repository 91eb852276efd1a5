import type { Aim, Plant, Steps } from '../kit';
import { FightTalent } from './FightTalent';

/** Some enemies go, and another unit comes in their place. */
export abstract class Exchange extends FightTalent {
  override *perform(unit: Plant, { index, summons, targets }: Aim): Steps {
    yield this.send(targets, (target) => this.takeAway(target), { look: 'dieSmokeEff' });
    // Records tell a summons by the unit through which it comes.
    yield* unit.ZhaoHuan(index, summons, { isLeft: !unit.isLeft, staysWhole: true });
  }
}
