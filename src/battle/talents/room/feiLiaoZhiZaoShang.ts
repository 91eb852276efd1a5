import { type BattleEvent, type Plant, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Strengthens the units that stand where a unit fell in the last fight, as long as the row stays as it was. */
export class feiLiaoZhiZaoShang extends RoomTalent {
  static override readonly isSilent = true;

  override get isReady(): boolean {
    return super.isReady && this.state.count === 0;
  }
  override refusal(): string | null {
    const { count, facts, uses } = this.state;
    const [price = 0] = this.numbers;
    if (uses > 0) return '每回合只能使用一次该天赋';
    if (count > 0) return '调整阵容后无法使用该天赋！';
    if (facts.length === 0) return '上回合我方没有死亡的精灵！';
    return this.lacks(price) ? '阳光不足' : null;
  }
  override *use(): Steps {
    const [price = 0, att = 0, hp = 0] = this.numbers;
    const part = (value: number, percent: number): number => Math.ceil((value * percent) / 100);
    const units = this.state.facts.flatMap((place) => this.side.buyedPlants[place] ?? []);
    this.state.uses++;
    this.state.facts = [];
    this.pay(price);
    this.holdPlayer();
    yield this.act();
    const grow = (unit: Plant): number =>
      unit.gain(part(unit.getHp(), hp), part(unit.getAtt(), att), 'buffData', 'talentGrowEff');
    yield this.send(units, grow, { gap: 0 });
  }

  override hear(event: BattleEvent): null {
    const { eventTime } = event;
    const isMoved = eventTime === SkillTime.Sell || eventTime === SkillTime.PlantSelfChangePos;
    if (isMoved || (eventTime === SkillTime.SelfHeCheng && event.param?.fromshop === false)) this.count();
    return null;
  }
}
