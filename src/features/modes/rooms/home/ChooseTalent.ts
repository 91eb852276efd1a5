import { type ClickEvent, Label, type Node, RichText, stopTweens, tween } from '#engine';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { EIconPic } from '#src/enums/pictures';
import { OFFERED, OFFERED_FREE } from '#src/enums/talents';
import { buy } from '#src/features/shop/buying/buy';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { RoomCode } from '#src/network/messages/rooms';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { PVPMgr } from '../PVPMgr';
import { TalentMgr, talentRow } from '../TalentMgr';
import { describeTalent } from '../talentInfo';

interface ChooseData {
  /** Called with the talent once it is accepted, or with 0 when the player has left. */
  chosen(talentId: number): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    chooseTalent: ChooseData;
  }
}

/** The talent for the next room, out of those that were offered. */
export class ChooseTalent extends PopupPanel<ChooseData> {
  static override readonly className: string = 'ChooseTalent';
  protected override readonly panel = PanelConfigs.chooseTalent;

  private _chosen: ChooseData['chosen'] | null = null;
  private _talents = TalentMgr.Inst;
  /** The talents that the cards show: a new offer arrives before the cards have turned to it. */
  private _shown: readonly number[] = [];
  /** The talent that the server has accepted; 0 for none. */
  private _accepted = 0;

  protected override fill(data?: ChooseData): void {
    this._chosen = data?.chosen ?? null;
    gg.audioMgr?.playEffect('pvp/pvpTianfuenter');
    this._draw();
    void this._offerFirst();
  }

  private async _offerFirst(): Promise<void> {
    if (!this._talents.hasOffer) await this._refresh();
    if (this.isValid && !this.isClosing) PVPMgr.Inst.report(ReportDef.ReportPvp4, this._offered);
  }

  /** The talent at each of the four places; 0 for a closed one. */
  private get _places(): readonly number[] {
    const { offer, pvpGamePassPayState } = this._talents;
    return pvpGamePassPayState > 0 ? offer.slice(0, OFFERED) : [0, ...offer.slice(0, OFFERED_FREE), 0];
  }

  /** For reports: the talents that the player can choose from. */
  private get _offered(): string {
    return JSON.stringify(this._places.filter((id) => id > 0));
  }

  private _draw(): void {
    this._shown = this._places;
    for (let i = 0; i < OFFERED; i++) {
      const card = this.$(`_btTalent#${i}`)!;
      const id = this._shown[i] ?? 0;
      const row = talentRow(id);
      card.getComponent(BoxSwitch)!.index = row ? 1 + row.isactive : 0;
      card.need('locked').active = !row;
      card.need('open').active = !!row;
      if (!row) continue;
      card.need('open/name').getComponent(Label)!.text = row.name;
      card.need('open/text').getComponent(RichText)!.text = describeTalent(row, 22);
      loadIconSprite(card.need('open/icon'), gg.gameMgr.getPlantPicPath2(id, EIconPic.talent) ?? '');
    }
    this.$('_btReroll')!.active = this._talents.canReroll;
  }

  /** Requests a new offer. Null when it is refused: the old offer stays. */
  private async _refresh(isPaid = false): Promise<object | null> {
    const refusal = await this._talents.refreshTalent(isPaid);
    if (refusal === RoomCode.missed) gg.tzUtils.showToast('当前天赋编队未完成，请更改编队');
    if (!this.isValid) return null;
    // Without an offer there is nothing to choose, and without a talent there is no match.
    if (this._talents.offer.length === 0) this._onBtClose();
    else if (!refusal) this._turn();
    return refusal ? null : {};
  }

  async _onBtReroll(): Promise<void> {
    const before = this._offered;
    PVPMgr.Inst.report(ReportDef.ReportPvp6, before);
    const bought = (): void => PVPMgr.Inst.report(ReportDef.ReportPvp7, before, this._offered);
    const button = this.$('_btReroll')!;
    button.active = false;
    await buy(
      { price: { video: eVideoPoint.change_talent }, take: () => this._refresh(true), bought, isSilent: true },
      this,
    );
    // After a new offer, the button comes back once the cards have turned to it.
    if (this.isValid && this._offered === before) button.active = this._talents.canReroll;
  }

  private _turn(): void {
    for (let i = 0; i < OFFERED; i++) {
      const card = this.$(`_btTalent#${i}`)!;
      const draw = i === OFFERED - 1 ? () => this._draw() : () => {};
      tween(card)
        .delay(0.06 * i)
        .to(0.12, { scaleX: 0 }, 'sineIn')
        .call(draw)
        .to(0.14, { scaleX: 1 }, 'sineOut')
        .start();
    }
  }

  async _onBtTalent(_event: ClickEvent, place: string): Promise<void> {
    const id = this._shown[Number(place)] ?? 0;
    const card = this.$(`_btTalent#${place}`)!;
    shine(card.need('shine'), talentRow(id)?.isactive === 1);
    if (!this._talents.offer.includes(id) || this.isClosing || this._accepted) return;
    gg.audioMgr?.playEffect('pvp/pvpPiPei');
    PVPMgr.Inst.report(ReportDef.ReportPvp5, this._offered, id);
    if (this._talents.checkGenreTalent(id)) return;
    const isAccepted = await gg.tzUtils.blockForAnswer(() => this._talents.chooseArenaTalent(id));
    if (!isAccepted) gg.tzUtils.showToast('天赋选择失效');
    else if (this.isValid) this._take(card, id);
    else this._end(id);
  }
  /** The chosen card comes forward before the window closes. */
  private _take(card: Node, id: number): void {
    this._accepted = id;
    card.siblingIndex = card.parent!.children.length - 1;
    tween(card)
      .to(0.3, { scale: 1.14 }, 'backOut')
      .call(() => this._end(id))
      .start();
  }

  override _onBtClose(): void {
    this._end(0);
  }
  override onDestroy(): void {
    // Another screen has closed the window while the card came forward.
    if (this._accepted) this._end(this._accepted);
    super.onDestroy();
  }
  private _end(talentId: number): void {
    const chosen = this._chosen;
    this._chosen = null;
    if (this.isValid) this.closeWindow();
    chosen?.(talentId);
  }
}

function shine(light: Node, isActive: boolean): void {
  light.getComponent(BoxSwitch)!.index = isActive ? 1 : 0;
  stopTweens(light);
  light.opacity = 200;
  tween(light).to(0.45, { opacity: 0 }, 'quadOut').start();
}
