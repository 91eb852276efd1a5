import { type ClickEvent, type Node, ProgressBar, tween } from '#engine';
import type { BuffCardData } from '#src/battle/cards/BuffCard';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { setText } from '#src/ui/kit/fill';
import { levelAfter, tellBond, turnBondRules } from './bondFacts';
import { told } from './infoText';
import { topic } from './topic';

const SLOTS = [0, 1];

/** Shows what holds for the whole run: blessings, and the bonds of the schools. */
export const bars = topic({
  _initBuffCardView(): void {
    for (const slot of SLOTS) this._updateBuffCard(slot, null);
    for (const card of gg.gameMgr.buffCardDataArr) this._updateBuffCardView(card, true);
  },

  /** Shows a blessing in its slot. A new one takes the first free slot; a third one isn't shown. */
  _updateBuffCardView(card: BuffCardData, isNew: boolean): void {
    const shown = SLOTS.map((slot) => this._buffCardIn(slot));
    const own = shown.findIndex((other) => other?.type === card.type);
    const slot = own < 0 && isNew ? shown.indexOf(null) : own;
    if (slot >= 0) this._updateBuffCard(slot, card);
  },

  _buffCardIn(slot: number): BuffCardData | null {
    return (this.$(`_btBuffCard#${slot}`)!.data as BuffCardData | undefined) ?? null;
  },

  _updateBuffCard(slot: number, card: BuffCardData | null): void {
    const node = this.$(`_btBuffCard#${slot}`)!;
    const row = card && card.times !== 0 && gg.gameMgr.battle.world.tables.buff(card.type);
    node.active = !!row;
    node.data = row ? card : undefined;
    if (!row) return;
    loadIconSprite(node.need('buffCard_icon'), `resIconPic/buffViewIcon/buff_${row.icon}`);
    setText(node.need('biffCard_count'), card.times < 0 ? '' : `${card.times}/${card.totalTimes}`);
    pulse(node, 1.2);
  },

  /** Opens the explaining box; a second tap closes it again. */
  _onBtBuffCard(_event: ClickEvent, slot: string): void {
    const box = this.mainNode.need('buffCards/buffCardInfo');
    const card = this._buffCardIn(Number(slot));
    const row = card && gg.gameMgr.battle.world.tables.buff(card.type);
    const isShown = box.active && box.data === slot;
    this.hideAll();
    if (!row || isShown) return;
    setText(box.need('buffName'), row.buffname);
    setText(box.need('content'), told(row.skillinfo, String(card.param ?? row.skill).split('|')));
    box.data = slot;
    box.active = true;
  },
  _hideBuffInfo(): void {
    this.mainNode.need('buffCards/buffCardInfo').active = false;
  },

  _updateTrammels(): void {
    const { trammelsMgr } = gg.gameMgr.battle.left;
    const bonds = trammelsMgr.checkTrammelsValid() ? trammelsMgr.trammelsDatas : [];
    for (const node of this.mainNode.need('trammels/trammelsNode').children) {
      const bond = bonds.find(({ type }) => node.name.endsWith(`#${type}`));
      const isHigher = !!bond && (bond.isLvUp || !node.active);
      node.active = !!bond;
      if (!bond) continue;
      const next = levelAfter(bond);
      setText(node.need('lv'), bond.conf.lvHelp);
      node.need('progress').needComponent(ProgressBar).progress = next ? bond.energy / next.HelpEnergy : 1;
      if (isHigher) gg.audioMgr?.playEffect('game/newDownPlant');
      if (isHigher || bond.isAddPrecess) pulse(node, isHigher ? 1.35 : 1.15);
      bond.isLvUp = false;
      bond.isAddPrecess = false;
    }
  },

  /** Opens the explaining box; a second tap closes it again. */
  _onBtTrammels(_event: ClickEvent, school: string): void {
    const box = this.mainNode.need('trammels/trammelsInfo');
    const bond = gg.gameMgr.battle.left.trammelsMgr.trammelsDatas.find(({ type }) => type === Number(school));
    const isShown = box.active && box.data === school;
    this.hideAll();
    if (!bond || isShown) return;
    tellBond(box, bond);
    box.data = school;
    box.active = true;
  },

  /** Shows or hides what each card brings to its school. */
  _onBtTrammelsRule(): void {
    turnBondRules(this.mainNode.need('trammels/trammelsInfo'));
  },
  _hideTrammelsInfo(): void {
    const box = this.mainNode.need('trammels/trammelsInfo');
    box.active = false;
    box.need('info').active = false;
  },
});

function pulse(node: Node, scale: number): void {
  node.scale = 1;
  tween(node).to(0.12, { scale }, 'sineOut').to(0.18, { scale: 1 }, 'backOut').start();
}
