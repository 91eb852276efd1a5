import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Each sale strengthens plants of the shop, one after the other; one may be picked several times. */
export class guoShiZhuanHuaZhe extends RoomTalent {
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.Sell ? this._strengthen() : null;
  }
  private *_strengthen(): Steps {
    const { battle, side } = this;
    const [att = 0, hp = 0, picks = 0] = this.numbers;
    for (let i = 0; i < picks; i++) {
      const pick = side.getRandomShopPlant();
      if (!pick) return;
      if (i === 0) this.act();
      // The player can't buy the plant before it has got its strength.
      pick.shopPlant.muteTouch = true;
      yield battle.stage.toOffer(pick.index, this);
      pick.shopPlant.muteTouch = false;
      side.strengthenOffer(pick.index, { hp, att });
    }
  }
}
