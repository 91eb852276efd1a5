import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Each sale strengthens plants of the shop; one may be picked several times. */
export class guoShiZhuanHuaZhe extends RoomTalent {
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.Sell ? this._strengthen() : null;
  }
  private *_strengthen(): Steps {
    const { battle, side } = this;
    const [att = 0, hp = 0, picks = 0] = this.numbers;
    this.act();
    for (let i = 0; i < picks; i++) {
      const pick = side.getRandomShopPlant();
      if (!pick) return;
      yield battle.stage.talent(this.isLeft, 0.3);
      side.strengthenOffer(pick.index, { hp, att });
    }
  }
}
