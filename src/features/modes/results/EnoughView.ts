import { type Node, RichText } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { EnoughType, eVideoPoint, PaidBy } from '#src/enums/GameConfigs';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { setText } from '#src/ui/kit/fill';
import { adsBeside } from '#src/ui/overlay/adsBeside';
import { ItemOffer } from './ItemOffer';
import { itemPicture } from './offerParts';

export interface EnoughData {
  /** The sunshine card brings what the player couldn't pay for; the tank keeps the sunshine that would be lost. */
  propsId: EAwardType;
  type: EnoughType | null;
  /** A copy of the node that the player couldn't pay for. */
  icom?: Node | null;
  cb: (by: PaidBy) => void;
  cbNo?: () => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    enoughView: EnoughData;
  }
}

/** Values of `preserve_type` in the run's report. */
const PRESERVED = { [PaidBy.item]: 1, [PaidBy.video]: 2, [PaidBy.adFreeCard]: 2 } as const;

/** Offers sunshine to a player who is short of it, or offers to keep what is left over for the next round. */
export class EnoughView extends ItemOffer<EnoughData> {
  static override readonly className: string = 'EnoughView';

  protected override readonly panel = PanelConfigs.enoughView;
  private _data!: EnoughData;

  private get _isCard(): boolean {
    return this._data.propsId === EAwardType.SUNCARD;
  }

  protected override fill(data: EnoughData | undefined): void {
    super.fill(data);
    if (!data) return;
    this._data = data;
    for (const ad of adsBeside(this.panel)) gg.eventManager.emit('CustomAdViewShow', ad);
    const { icom, propsId, type } = data;
    gg.audioMgr?.playEffect('other/overRewardOpen');
    const isCard = this._isCard;
    const isRefresh = type === EnoughType.ToRefresh;
    setText(this.content.need('titlePlate/title'), isCard ? '阳光不足' : '剩余阳光');
    this.$('_refreshQ')!.active = isCard && isRefresh;
    this.$('_ygg')!.active = !isCard;
    if (icom) this.$('_buyIcom')!.addChild(icom).setPosition(0, 0);
    const left = gg.gameMgr.keepableSunshine;
    const wish = isRefresh ? '立刻刷新一次商店' : '立刻把它带回家';
    this.$('_text', RichText)!.text = isCard
      ? `<b>阳光不够了，要<color=#EE6D17>${wish}</color>吗？</b>`
      : `<size=28><outline color=#000000 width=2><i><b><color=#ffffff>保存到</color><color=#5aff00>下回合</color>` +
        `<color=#ffffff>，额外</color><color=#5aff00>+${left}阳光</color></b></i></outline></size>`;
    setText(this.$('_btNo'), isCard ? '算了' : '直接开战');
    setText(this.$('_btVideo'), isRefresh ? '免费刷新' : '免费获取');
    const use = this.$('_btUse')!;
    void loadIconSprite(use.need('icon'), itemPicture(propsId));
    this.showStock(propsId, use, this.$('_btVideo')!);
  }

  override hide(request: HideRequest): void {
    for (const ad of adsBeside(this.panel)) gg.eventManager.emit('CustomAdViewHide', ad);
    super.hide(request);
  }

  _onBtUse(): void {
    this.useItem(this._data.propsId, () => this._grant(PaidBy.item));
  }

  _onBtVideo(): void {
    const isBoss = gg.gameMgr.getGameMode() === GAMEMODE.worldBoss;
    const point = this._isCard
      ? [eVideoPoint.getSunshineLd, eVideoPoint.getSunshineWorldBoss]
      : [eVideoPoint.getSunshineTankLd, eVideoPoint.getSunshineTankWorldBoss];
    this.watchVideo(point[isBoss ? 1 : 0]!, {
      granted: (by) => this._grant(by),
      failed: () => {
        gg.tzUtils.showToast('正在获取视频中，请稍后再试！');
        this.answer();
      },
    });
  }

  private _grant(by: PaidBy): void {
    if (this._isCard) gg.gameMgr.setTDData(PRESERVED[by], 'preserve_type');
    gg.tzUtils.showToast('成功获取');
    this._data.cb(by);
  }

  /** With sunshine left over, the fight begins and the sunshine is lost. */
  _onBtNo(): void {
    this.answer(this._data.cbNo);
  }

  /** The cross leads back into the shop in any case. */
  override _onBtClose(): void {
    this.answer(this._isCard ? this._data.cbNo : undefined);
  }
}
