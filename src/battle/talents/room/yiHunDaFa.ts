import { randomList } from '#src/framework/data/random';
import { giveUp } from '../giveUp';
import type { Plant, Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Gives up a unit of the owner's choice: another one gets its strength, and the owner some sunshine. */
export class yiHunDaFa extends RoomTalent {
  override choices(): readonly Plant[] {
    return this.battle.getAlivePlants(this.isLeft).sort((a, b) => a.strength - b.strength);
  }
  override refusal(): string | null {
    if (!this.isReady) return '天赋已经发动过了!';
    return this.battle.getAlifePlantNum(this.isLeft) < 2 ? '使用本天赋场上至少要有2个精灵' : null;
  }
  override *use(unit: Plant): Steps {
    this.state.uses++;
    this.holdPlayer();
    const { random } = this.battle.world;
    yield this.battle.clock.all([giveUp(unit, (others) => randomList(others, random)), this._thank()]);
  }
  private *_thank(): Steps {
    const [sunshine = 0] = this.numbers;
    this.battle.world.tell('given', sunshine);
    yield Math.max(this.act(), this.earn(sunshine));
  }
}
