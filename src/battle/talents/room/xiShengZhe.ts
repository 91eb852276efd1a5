import type { Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Trades lives for sunshine. */
export class xiShengZhe extends RoomTalent {
  override refusal(): string | null {
    const [lives = 0] = this.numbers;
    const isEnough = this.battle.world.run.getLifeNum() > lives;
    return super.refusal() ?? (isEnough ? null : `血量不足，至少血量要大于${lives}`);
  }
  override *use(): Steps {
    const [lives = 0, sunshine = 0] = this.numbers;
    this.state.uses++;
    this.holdPlayer();
    this.battle.world.run.subLifeNum(lives);
    yield Math.max(this.act(), this.earn(sunshine));
  }
}
