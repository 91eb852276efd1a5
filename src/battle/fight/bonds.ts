import type { Node } from '#engine';
import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import { topic } from './topic';

/** The bonds of each side's schools, in the corners below it. */
export const bonds = topic({
  _updateTrammels(isLeft: boolean): void {
    const { trammelsMgr } = gg.gameMgr.battle.side(isLeft);
    const isValid = trammelsMgr.checkTrammelsValid();
    if (!isLeft) trammelsMgr.update();
    for (const badge of this._bondRow(isLeft).children) {
      const bond = isValid && trammelsMgr.trammelsDatas.find(({ type }) => String(type) === badge.name);
      badge.active = !!bond;
      if (bond) setText(badge.need('level'), bond.conf.lvHelp);
    }
  },

  _bondRow(isLeft: boolean): Node {
    return this.node.need(isLeft ? 'trammelsLeft' : 'trammelsRight');
  },
});
