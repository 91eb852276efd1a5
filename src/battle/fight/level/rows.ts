import { instantiate, type Node, tween } from '#engine';
import { EffectView, effectNode } from '#src/battle/screen/EffectView';
import type { EffectName } from '#src/battle/units/effects';
import { gg } from '#src/framework/gg';
import { levelTopic } from './topic';

/** Seconds between two hearts that break or fill. */
const GAP = 0.28;
/** Seconds after which the hearts or trophies below a result have grown in. */
export const ROW_STANDS = 0.6;

const fullOf = (cell: Node | undefined): Node | null => cell?.child('yz0') ?? null;

/** What the result means for the run: hearts break, or a trophy is won. */
export const rows = levelTopic({
  /** The hearts stand as before the fight; those that it has cost break from the right. */
  showLostLives(lost: number, done?: () => void): void {
    const left = gg.gameMgr.getLifeNum();
    this.lifeContent.active = true;
    this.lifeContent.children.forEach((cell, i) => {
      fullOf(cell)!.active = i < left + lost;
    });
    this._breakOrFill(ROW_STANDS, left + lost - 1, left, -1, done);
  },

  showGivenLives(given: number, done: () => void): void {
    const left = gg.gameMgr.getLifeNum();
    // Not all modes show hearts.
    if (!this.lifeContent.active) done();
    else this._breakOrFill(GAP, left - given, left - 1, 1, done);
  },

  /** After `wait` seconds, breaks or fills the hearts between two places, one after the other. */
  _breakOrFill(wait: number, from: number, to: number, step: 1 | -1, done?: () => void): void {
    const row = tween(this.lifeContent).delay(wait);
    for (let i = from; step > 0 ? i <= to : i >= to; i += step)
      row.call(() => this._changeHeart(i, step > 0)).delay(GAP);
    row.call(() => done?.()).start();
  },

  _changeHeart(place: number, isGiven: boolean): void {
    const cell = this.lifeContent.children[place];
    const heart = fullOf(cell);
    if (!cell || !heart) return;
    gg.audioMgr?.playEffect('game/loveLose');
    heart.active = isGiven;
    burst(cell, isGiven ? 'heartEff' : 'bloodedEff');
    pop(cell);
  },

  /** Shows a trophy for each victory of the run, and lights up the new one. */
  showTrophies(): void {
    const { needWin } = gg.userMgr.checkNewUserNeed();
    const wins = gg.gameMgr.gettRoundSNum();
    this.resultJiangBei.active = true;
    this.resultJiangBei.children.forEach((cell, i) => {
      cell.active = i < needWin;
      fullOf(cell)!.active = i < wins - 1;
    });
    const won = this.resultJiangBei.children[wins - 1];
    if (!won?.active) return;
    tween(won)
      .delay(ROW_STANDS)
      .call(() => {
        gg.audioMgr?.playEffect('game/loveLose');
        fullOf(won)!.active = true;
        burst(won, 'outEff');
        pop(won);
      })
      .start();
  },
});

function pop(cell: Node): void {
  tween(cell).to(0.1, { scale: 1.35 }, 'quadOut').to(0.25, { scale: 1 }, 'backOut').start();
}

function burst(at: Node, name: EffectName): void {
  const effect = at.addChild(instantiate(effectNode(name)));
  tween(effect)
    .delay(effect.needComponent(EffectView).seconds)
    .call(() => effect.destroy())
    .start();
}
