import { TALENT_FLIGHT } from '#src/battle/core/Stage';
import type { Stats } from '#src/battle/units/records';
import { type BattleEvent, SkillTime, type Steps } from '../kit';
import { RoomTalent } from './RoomTalent';

/** Seconds until the first plant is sent its strength, and between two plants. */
const [FIRST, GAP] = [0.5, 0.3];

/** Each sale strengthens plants of the shop, one after the other; one may be picked several times. */
export class guoShiZhuanHuaZhe extends RoomTalent {
  override hear({ eventTime }: BattleEvent): Steps | null {
    return eventTime === SkillTime.Sell ? this._strengthen() : null;
  }
  private *_strengthen(): Steps {
    const { battle, side } = this;
    const [att = 0, hp = 0, count = 0] = this.numbers;
    const picks = Array.from({ length: count }, () => side.getRandomShopPlant()).filter((pick) => pick !== null);
    if (picks.length === 0) return;
    this.holdPlayer(FIRST + GAP * (picks.length - 1) + TALENT_FLIGHT);
    this.act();
    // On slow devices that may be too short: the plants still can't be bought before they have got their strength.
    const hold = (isHeld: boolean): void => {
      for (const { shopPlant } of picks) shopPlant.muteTouch = isHeld;
    };
    hold(true);
    yield battle.clock.all(picks.map(({ index }, i) => this._reach(index, FIRST + GAP * i, { att, hp })));
    hold(false);
  }
  private *_reach(place: number, delay: number, strength: Stats): Steps {
    yield delay;
    yield this.battle.stage.toOffer(place, this);
    this.side.strengthenOffer(place, strength);
  }
}
