import { RichText, services, tween } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { NOMALMODE_WINNUM } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { isTooNew } from '#src/ui/base/isTooNew';
import { lightMarks, setText } from '#src/ui/kit/fill';
import { ItemOffer } from './ItemOffer';
import type { PropData } from './PropData';

/** Lives that a healing brings. */
const HEALED = 3;

/** Where the lives came from, for the reports: by item, by video, or not at all. */
const reasons = {
  heal: ['治疗药水', '广告加血', '放弃治疗'],
  revive: ['急救箱', '广告复活', '放弃复活'],
} as const;

/** Offers lives to a player who has few or none left, so that the run can go on. */
export class ReLifeOfgetLifeCard extends ItemOffer<PropData> {
  static override readonly className: string = 'ReLifeOfgetLifeCard';

  protected override readonly panel = PanelConfigs.reLifeOfgetLifeCard;
  protected override readonly missing = '道具不足!';
  private _data!: PropData;
  /** When the window came by itself. Its buttons lie over the fight: at first, a tap on them was meant for a spirit. */
  private _since = 0;

  private get _isRevival(): boolean {
    return this._data.propID === EAwardType.PACKET;
  }

  protected override fill(data: PropData | undefined): void {
    super.fill(data);
    if (!data?.propID) {
      gg.tzUtils.showToast(`没有道具${data?.propID}`);
      this.closeWindow();
      return;
    }
    this._data = data;
    this._since = services.wall.now();
    gg.audioMgr?.playEffect('other/overRewardOpen');
    const { gameMgr } = gg;
    const wins = gameMgr.gettRoundSNum();
    const lives = gameMgr.getLifeNum();
    setText(this.content.need('titlePlate/title'), this._isRevival ? '血量耗尽' : '血量不足');
    this.$('_wins')!.active = this._isRevival;
    this.$('_lives')!.active = !this._isRevival;
    lightMarks(this.$('_wins')!, wins);
    lightMarks(this.$('_lives')!, lives, HEALED);
    for (const mark of this.$('_lives')!.children.slice(lives, lives + HEALED))
      tween(mark)
        .forever(tween(mark).to(0.5, { scale: 1.12 }, 'sineInOut').to(0.5, { scale: 1 }, 'sineInOut'))
        .start();
    this.$('_text', RichText)!.text = this._isRevival
      ? `<b>还差<color=#EE6D17>${Math.max(0, NOMALMODE_WINNUM.nomal - wins)}</color>胜获得最终胜利</b>`
      : `<b>立刻恢复<color=#EE6D17>${HEALED}点</color>生命</b>`;
    setText(this.$('_btUse'), this.stockOf(data.propID));
  }

  private _tell(way: 0 | 1 | 2): void {
    gg.gameMgr.reportHpInfo('hp_recover_reason', reasons[this._isRevival ? 'revive' : 'heal'][way]);
  }

  _onBtUse(): void {
    if (isTooNew(this._since)) return;
    this.useItem(this._data.propID, () => {
      this._tell(0);
      this._data.fn?.();
    });
  }

  _onBtVideo(): void {
    this.watchVideo(this._isRevival ? eVideoPoint.gameNomalRelife : eVideoPoint.gameNomalGetLife, {
      granted: () => {
        this._tell(1);
        this._data.fn?.();
      },
    });
  }

  _onBtNo(): void {
    if (isTooNew(this._since)) return;
    this.answer(() => {
      this._tell(2);
      this._data.fnNo?.();
    });
  }
  override _onBtClose(): void {
    this.answer(() => {
      this._tell(2);
      this._data.fnClose?.();
    });
  }
}
