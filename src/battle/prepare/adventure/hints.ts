import { type Node, stopTweens, tween } from '#engine';
import { PLANTON_SHOWTIP as Tip } from '#src/enums/tips';
import { gg } from '#src/framework/gg';
import { drawMergeTip, drawTip } from '../tips';
import { type Hints, hintsFor, superReady } from './hintRules';
import { topic } from './topic';

/** The last of a player's runs with hints, counted from 0. */
const LAST_TAUGHT_RUN = 4;
const PULSE_SECONDS = 3;

const words: { readonly [tip in Tip]?: string } = {
  [Tip.GUOXIJIACHENG]: '果系加成',
  [Tip.QIANGLIJIACHENG]: '强力加成',
  [Tip.WUXIANYANGCHENG]: '无限养成',
  [Tip.GAOJIGUOXI]: '高级果系',
  [Tip.GUOGOD]: '果系之王',
  [Tip.MHT]: '果系核心',
  [Tip.FOODFREE]: '免费道具',
};

const wordOf = (tip: Tip | undefined): string | undefined => (tip === undefined ? undefined : words[tip]);

const noHints: Hints = { shop: new Map(), merge: [] };

/** Points out what is worth buying in the first runs, and always the cards that would make a unit super. */
export const hints = topic({
  checkNewPlantTipState(): void {
    if (!this.isValid || this._isClickStart || !gg.gameMgr.getLocalInitOver()) return;
    this._checkNewTips();
    this._checkCanLvTips();
  },

  _checkNewTips(): void {
    const { gameMgr, userMgr } = gg;
    const runs = userMgr.getAllRoundNum();
    const round = gameMgr.getRound();
    const isLearning = runs > 0 || round > 1 || (round === 1 && userMgr.refreshShop_count > 0);
    const isTaught = runs <= LAST_TAUGHT_RUN && isLearning && !userMgr.isNewPlayerVer2();
    const { left } = gameMgr.battle;
    const sunshine = gameMgr.getJBNum();
    const situation = { left, sunshine, sold: this._cuurentBuyPlantIndex, hasTrial: gameMgr.getIsNewNeedEff() };
    const found = isTaught ? hintsFor(situation) : noHints;
    this.addTip(found);
    this.unschedule(this.endBeiZhanScale);
    this.unschedule(this.refreshScale);
    if (!isTaught) return;
    if (sunshine === 0) this.schedule(this.endBeiZhanScale, PULSE_SECONDS);
    else if (found.shop.size === 0) this.schedule(this.refreshScale, PULSE_SECONDS);
  },

  addTip({ shop, merge }: Hints): void {
    for (const [place, cell] of this.shopNode.children.entries()) drawTip(cell, wordOf(shop.get(place)), 101);
    for (const [place, cell] of this.buyedNode.children.entries()) drawMergeTip(cell, merge.includes(place));
  },

  _checkCanLvTips(): void {
    const ready = superReady(gg.gameMgr.battle.left);
    for (const [place, cell] of this.shopNode.children.entries()) cell.need('guang').active = ready.includes(place);
  },

  refreshScale(): void {
    pulse(this.getRefreshBtn());
  },
  endBeiZhanScale(): void {
    pulse(this.getStartBtn());
  },
  /** The fight may have begun in the middle of a pulse. Buttons at the screen's edge find their place by their size. */
  _restButtons(): void {
    for (const button of [this.getRefreshBtn(), this.getStartBtn()]) {
      stopTweens(button);
      button.scale = 1;
    }
  },
});

/** Pulses twice to draw attention. */
function pulse(button: Node): void {
  const beat = tween(button).to(0.2, { scale: 1.2 }, 'sineOut').to(0.1, { scale: 1 }, 'sineIn');
  tween(button).repeat(2, beat).start();
}
