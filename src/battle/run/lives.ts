import { gg } from '#src/framework/gg';
import type { PropUse } from '#src/upper/Hub';
import { topic } from './topic';

/** How often a run allows the items that bring lives back. */
const LIFE_PROPS: Readonly<Record<number, number>> = { 8: 0, 9: 1 };
const AD_FREE_CARD = 12;

export const lives = topic({
  getLifeNum(): number {
    return this._lifeNum;
  },

  /** Below 0, lives are given. */
  subLifeNum(count: number): void {
    this._lifeNum = Math.max(0, this._lifeNum - count);
    gg.eventManager.emit('BasicChange');
  },

  checkCanUseProp(propId: number): PropUse {
    const most = LIFE_PROPS[propId];
    const used = propId === 9 ? this.resurgence : 0;
    const canUse = propId === AD_FREE_CARD || (most !== undefined && used < most);
    return { canUse, propId, useData: { useTime: 0, useAllTime: propId === AD_FREE_CARD ? 1 : used } };
  },
});
