import { randomList } from '#src/framework/data/random';
import { ActionPlant, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

const cans = [
  ['guantou_tomato', ActionPlant.tomato],
  ['guantou_tudou', ActionPlant.potato],
  ['guantou_bocai', ActionPlant.spinach],
  ['guantou_suan', ActionPlant.dasuan],
] as const;

/** Sells a can in each round. The first can of a round that gives strength lasts. */
export class guanTouDaShi extends RoomTalent {
  override refusal(): string | null {
    const [price = 0] = this.numbers;
    if (!this.isReady) return '每回合只能使用一次';
    if (this.lacks(price)) return `阳光不足${price}个，无法使用`;
    return this.side.freeCanPlace >= 0 ? null : '备战席罐头数量已满';
  }
  override *use(): Steps {
    const { cards, random } = this.battle.world;
    const [price = 0] = this.numbers;
    const [name, plant] = randomList(cans, random)!;
    const place = this.side.putGT({ name, gtlv: Math.max(0, cards.level(plant) - 1) });
    this.state.uses++;
    this.pay(price);
    yield Math.max(this.act(), this.battle.stage.can(place, this));
  }
  override keepsCan(): boolean {
    return this.state.count++ === 0;
  }
}
