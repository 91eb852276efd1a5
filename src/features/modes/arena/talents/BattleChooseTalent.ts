import { type ClickEvent, EditBox, Label, type Node, RichText, services, tween } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import type { OfferedTalent } from '../match/records';
import { describeKind, talentAt } from './talentWords';

export interface TalentOffer {
  offers: readonly OfferedTalent[];
  /** The highest level that the player's division is offered. */
  talentLv: number;
  /** Length of the preparation: in its second half a talent is picked at random. */
  seconds: number;
  /** Seconds left of the preparation. */
  left: number;
  taken(offer: OfferedTalent): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    battleChooseTalent: TalentOffer;
  }
}

const PLACES = 3;
/** Seconds for which the chosen card shines before the window closes. */
const SHINE = 0.6;

/** Lets the player pick one of three talents. */
export class BattleChooseTalent extends PopupPanel<TalentOffer> {
  static override readonly className: string = 'BattleChooseTalent';
  protected override readonly panel = PanelConfigs.battleChooseTalent;

  private _offer: TalentOffer | null = null;

  protected override fill(data?: TalentOffer): void {
    if (!data) return;
    this._offer = data;
    setText(this.$('_highest'), `当前段位最高可刷新出${data.talentLv}级科技`);
    this._drawCards();
    this.$('_test')!.active = !platform.isOpenServerSave;
    this._drawTime(data.left);
    gg.eventManager.on('onGamePlayTime', this._count, this);
  }

  private _drawCards(): void {
    for (let i = 0; i < PLACES; i++) this._drawCard(i);
  }

  /** Shows testers a talent at all its levels. */
  _onBtTest(): void {
    const id = Number(this.$('_lvEditor', EditBox)!.text);
    if (!this._offer || !talentAt(id)) return;
    this._offer = { ...this._offer, offers: [1, 2, 3].map((lv) => ({ id, lv })) };
    this._drawCards();
  }

  private _drawCard(i: number): void {
    const card = this.$(`_btTalent#${i}`)!;
    const offer = this._offer!.offers[i];
    const row = offer && talentAt(offer.id);
    card.active = !!row;
    if (!row) return;
    card.getComponent(BoxSwitch)!.index = offer.lv - 1;
    card.need('name').getComponent(Label)!.text = row.name;
    card.need('text').getComponent(RichText)!.text = describeKind(row, offer.lv, 22);
    setText(card.need('level'), `${offer.lv}级`);
    loadIconSprite(card.need('icon'), gg.gameMgr.getPlantPicPath2(row.id, EIconPic.battleTalen) ?? '');
  }

  /** With fewer seconds left of the preparation, a talent is picked at random. */
  private get _deadline(): number {
    return Math.ceil((this._offer?.seconds ?? 0) / 2);
  }

  private _drawTime(left: number): void {
    setText(this.$('_time'), `备战倒计时:${left}（剩${this._deadline}秒时随机选择）`);
  }
  private _count(left: number): void {
    const { offers = [] } = this._offer ?? {};
    this._drawTime(left);
    if (left < this._deadline) this._take(Math.floor(services.random() * Math.min(offers.length, PLACES)));
  }

  /** The window comes while the player is buying: a tap that was meant for the board doesn't choose. */
  _onBtTalent(_event: ClickEvent, place: string): void {
    if (!this.isGrowing) this._take(Number(place));
  }

  /** Takes the talent of card `i`, picked by the player or by the countdown. Works only once. */
  private _take(i: number): void {
    const data = this._offer;
    const offer = data?.offers[i];
    if (!data || !offer) return;
    this._offer = null;
    gg.eventManager.offTarget(this);
    gg.audioMgr?.playEffect('game1v1/selectTalent');
    // The board can be seen again, but not touched yet.
    tween(this.node.need('bg')).to(0.1, { opacity: 0 }).start();
    for (let other = 0; other < PLACES; other++) {
      const card = this.$(`_btTalent#${other}`)!;
      if (other === i) {
        tween(card).to(0.2, { scale: 1.1 }, 'backOut').start();
        shine(card.need('glow'), offer.lv);
      } else tween(card).to(0.25, { opacity: 60, scale: 0.92 }).start();
    }
    this.scheduleOnce(
      () => {
        this.closeWindow();
        data.taken(offer);
      },
      SHINE,
      { ignoreSpeed: true },
    );
  }
}

/** Lets a card light up in the colour of its level. */
function shine(glow: Node, level: number): void {
  glow.getComponent(BoxSwitch)!.index = level - 1;
  glow.active = true;
  glow.opacity = 0;
  tween(glow).to(0.2, { opacity: 255 }, 'sineOut').to(0.35, { opacity: 0 }, 'sineIn').start();
}
