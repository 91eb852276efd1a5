import { type ClickEvent, type Node, services, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { Card_Level_Config } from '#src/tables/configs';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { bringResult, cardGameOver } from '../cards/cardGameOver';
import { pause, played, showCard, vanish } from '../cards/cardNodes';
import { FloatingWords } from '../FloatingWords';
import { showClash } from './clash';
import { Duel, isAlive, MAX_CARD_NUM } from './Duel';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    cardFight2: undefined;
  }
}

type Side = 'own' | 'others';

const HAND = 238;
/** How far a card rises under the finger. */
const LIFT = 26;
const TABLE = 118;
/** Degrees by which the outer cards of a hand lean outwards. */
const LEAN = 10;

/**
 * The duel: three cards against three. The outcome of a turn is decided when the player's card is played, and then
 * shown.
 */
export class CardFight2 extends PopupPanel<undefined> {
  static override readonly className: string = 'CardFight2';
  protected override readonly panel = PanelConfigs.cardFight2;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'none';

  private _duel!: Duel;
  private _words!: FloatingWords;
  /** The player's card of this turn is on its way or fights. */
  private _hasPlayed = false;
  private _isOtherMoving = false;

  override onLoad(): void {
    this._words = new FloatingWords(this.$('_words')!);
    for (let place = 0; place < MAX_CARD_NUM; place++) {
      const node = this._card('own', place);
      const lift = (): void => {
        if (!this._hasPlayed)
          tween(node)
            .to(0.08, { y: LIFT - HAND }, 'quadOut')
            .start();
      };
      const lower = (): void => {
        if (!this._hasPlayed) void this._arrange('own');
      };
      node.on('touchStart', lift, this);
      node.on('touchEnd', lower, this);
      node.on('touchCancel', lower, this);
    }
  }

  protected override fill(): void {
    this._duel = new Duel(Card_Level_Config.GetDataList(), services.random);
    gg.audioMgr?.playBgm('game/game_bgm');
    bringResult();
    for (const side of ['own', 'others'] as const) {
      this._duel[side].forEach((card, place) => {
        const node = this._card(side, place);
        showCard(node, card);
        node.setPosition(0, side === 'own' ? -520 : 520);
      });
      void this._arrange(side);
    }
  }

  private _card(side: Side, place: number): Node {
    return this.$(side === 'own' ? `_btCard#${place}` : `_other${place}`)!;
  }

  /** Closes the gaps between the living cards of a hand. The card on the table isn't moved. */
  private async _arrange(side: Side, onTable = -1): Promise<void> {
    const cards = this._duel[side];
    const hand = cards.flatMap((card, place) => (isAlive(card) && place !== onTable ? [this._card(side, place)] : []));
    const sign = side === 'own' ? 1 : -1;
    await Promise.all(
      hand.map((node, i) => {
        const off = i - (hand.length - 1) / 2;
        const goal = { x: off * 156, y: -sign * (HAND + Math.abs(off) * 8), angle: -sign * Math.sign(off) * LEAN };
        return played(tween(node).to(0.2, goal, 'quadOut'));
      }),
    );
  }

  private async _lay(side: Side, place: number): Promise<void> {
    gg.audioMgr?.playEffect('game/newDownPlant');
    const node = this._card(side, place);
    node.siblingIndex = node.parent!.children.length;
    stopTweens(node);
    void this._arrange(side, place);
    await played(tween(node).to(0.2, { x: side === 'own' ? -TABLE : TABLE, y: 0, angle: 0 }, 'quadOut'));
  }

  async _onBtCard(_event: ClickEvent, place: string): Promise<void> {
    if (this._hasPlayed) return;
    if (this._isOtherMoving) {
      gg.tzUtils.showToast('等待对方出牌');
      return;
    }
    const duel = this._duel;
    const hasAnswered = duel.laid !== null;
    const turn = duel.play(Number(place));
    if (!turn) return;
    this._hasPlayed = true;
    const { blows, other, own } = turn;
    await this._lay('own', own);
    if (!hasAnswered) await this._lay('others', other);
    const fighter = (side: Side, at: number) => ({ node: this._card(side, at), att: duel[side][at]!.att });
    await showClash(fighter('own', own), fighter('others', other), blows, this._words);
    const fallen = [
      ...(isAlive(duel.own[own]!) ? [] : [this._card('own', own)]),
      ...(isAlive(duel.others[other]!) ? [] : [this._card('others', other)]),
    ];
    await Promise.all(fallen.map(vanish));
    if (duel.state !== 'playing') {
      cardGameOver(duel.state === 'won', () => this.closeWindow());
      return;
    }
    await Promise.all([this._arrange('own'), this._arrange('others')]);
    this._hasPlayed = false;
    // Not awaited: the card that has just fought takes no taps until its last one is dealt with.
    if (duel.laid !== null) void this._otherLeads(duel.laid);
  }

  private async _otherLeads(place: number): Promise<void> {
    this._isOtherMoving = true;
    await pause(this.node, 1);
    await this._lay('others', place);
    this._isOtherMoving = false;
  }
}
