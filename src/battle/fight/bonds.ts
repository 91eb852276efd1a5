import { type ClickEvent, convertPoint, type Node } from '#engine';
import { tellBond, turnBondRules } from '#src/battle/prepare/bondFacts';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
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

  /** Opens the box that explains a bond; a second tap closes it again. */
  _onClickTrammels({ target }: ClickEvent): void {
    const isLeft = target.parent === this._bondRow(true);
    const { trammelsDatas } = gg.gameMgr.battle.side(isLeft).trammelsMgr;
    const bond = trammelsDatas.find(({ type }) => String(type) === target.name);
    const box = this._bondInfo();
    const isShown = box.active && box.data === target;
    this.hideAllInfoWin();
    if (!bond || isShown) return;
    tellBond(box, bond);
    const room = (this.node.width - box.width) / 2 - 12;
    box.x = Math.max(-room, Math.min(room, convertPoint(target, this.node).x));
    box.data = target;
    box.active = true;
  },

  _onBtTrammelsRule(): void {
    gg.audioMgr?.playEffect(SoundConfig.btn);
    turnBondRules(this._bondInfo());
  },

  _hideTrammelsInfo(): void {
    const box = this._bondInfo();
    box.active = false;
    box.need('info').active = false;
  },

  _bondRow(isLeft: boolean): Node {
    return this.node.need(isLeft ? 'trammelsLeft' : 'trammelsRight');
  },
  _bondInfo(): Node {
    return this.node.need('trammelsInfo');
  },
});
