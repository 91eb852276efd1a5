import { Label } from '#engine';
import { Progress } from '#src/battle/run/Progress';
import { Ecurrency } from '#src/enums/Ecurrency';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { ProStuck } from '#src/enums/run';
import { buy } from '#src/features/shop/buying/buy';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { claim } from '#src/network/requests/claim';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { TowerRewardRow } from '#src/tables/server/index';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { RewardPanel } from '#src/ui/popups/commonGotTips/RewardPanel';
import { CustomList } from '#src/ui/widgets/CustomList';
import { PriceButton } from '#src/ui/widgets/PriceButton';
import { TowerGameMgr } from '../TowerGameMgr';

interface ResultData {
  /** True when the boss is beaten, false when the last life is gone. */
  isWin: boolean;
  data: readonly ServerReward[];
  source?: string;
  /**
   * Number of floors climbed, this one included. Only given when the climb has gone on meanwhile: the button then just
   * closes the window.
   */
  lateLayers?: number;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    towerGameResult: ResultData;
  }
}

/** The end of a climb: its boss is beaten, or the lives are used up. */
export class TowerGameResult extends RewardPanel<ResultData> {
  static override readonly className: string = 'TowerGameResult';
  protected override readonly panel = PanelConfigs.towerGameResult;

  private _mgr = TowerGameMgr.INST;
  private _isWin = false;
  private _isLate = false;
  private _award?: TowerRewardRow;

  protected override fill({ data, isWin, lateLayers }: ResultData): void {
    const tower = this._mgr;
    this._isWin = isWin;
    this._isLate = lateLayers !== undefined;
    const floor = (lateLayers ?? tower.getTowerFloor(true)) - (isWin ? 1 : 0);
    this._award = tower.getLevelRewardConfig(tower.getBigCeng(floor));
    setTitle(this.content.need('titlePlate/title').needComponent(Label), isWin ? '挑战成功' : '挑战失败');
    setText(this.$('_floor'), `${isWin ? '' : '当前层数：'}${tower.getTowerFloorLevel(floor)}`);
    this.$('_won')!.active = isWin;
    this.$('_lost')!.active = !isWin;
    fillRewards(this.$('_gained', CustomList), data);
    if (isWin) {
      this.updatePlayerItemNum(data, '魔塔通关大层奖励');
      gg.audioMgr?.playEffect('tower/towerResultReward');
    }
    this._draw();
  }

  private get _isFirst(): boolean {
    if (!this._award) return false;
    // The record may already name the victory whose result comes late.
    return this._isLate || !this._mgr.towerHomePageData?.getFirstRewardIds.includes(this._award.id);
  }

  private _draw(): void {
    const { firstReward = [], id = 0, reward = [], reward1 = [], reward2 = [] } = this._award ?? {};
    const forVideo = this._isFirst ? reward1 : reward2;
    const waiting = this._isFirst ? [...firstReward, ...reward1] : [...reward, ...reward2];
    fillRewards(this.$('_more', CustomList), this._isWin ? forVideo : waiting);
    const isWatched = !!this._mgr.towerHomePageData?.getVideoRewardIds.includes(id);
    setText(this.$('_won')!.need('videoCaption'), isWatched ? '视频奖励已领取：' : '看视频再得：');
    const hasVideo = this._isWin && forVideo.length > 0 && !isWatched;
    this.$('_btVideo')!.active = hasVideo;
    this.$('_btVideo', PriceButton)!.offer = { video: eVideoPoint.towerResultWinVideoReward };
    this.$('_btNext')!.active = !hasVideo;
    const { costTl } = gg.gameMgr.checkProUnlock(ProStuck.Tower);
    setText(this.$('_btNext'), this._isLate ? '继续' : this._isWin ? '下一层' : `再战 体力-${costTl}`);
  }

  _onBtVideo(): Promise<void> | void {
    const { _award: award, _mgr: tower } = this;
    if (!award) return;
    return buy(
      {
        price: { video: eVideoPoint.towerResultWinVideoReward },
        take: () => claim('demonTower/getVideoRewardV1', { id: award.id }),
        source: '魔塔胜利界面视频领取奖励',
        bought: () => void tower.towerHomePageData?.getVideoRewardIds.push(award.id),
        redraw: () => this._draw(),
      },
      this,
    );
  }

  _onBtNext(): void {
    if (this.isClosing) return;
    if (this._isLate) this.closeWindow();
    else if (!this._isWin) this._payAgain();
    else if (this._mgr.towerIsAllOver()) {
      gg.tzUtils.showToast('已通关');
      void this._onBtClose();
    } else this._goOn();
  }

  private _goOn(): void {
    this.closeWindow();
    gg.eventManager.emit('TowerNextFloor');
  }

  /** A lost climb starts again at the foot of its big level, for as much stamina as the first time. */
  private _payAgain(): void {
    const { costTl } = gg.gameMgr.checkProUnlock(ProStuck.Tower);
    const begin = (): void => {
      if (!this.isValid || this.isClosing) return;
      gg.gameMgr.progress = Progress.ready;
      gg.gameMgr.keepRun();
      gg.userMgr.changeCurrency(-costTl, Ecurrency.TL, true, null, true, '开启魔塔');
      this._goOn();
    };
    ViewMgr.Inst.commonCheckTlCost(costTl, null, null, () => this._mgr.startBattle(begin, () => {}));
  }

  /** Back to the tower's page, behind the curtain. */
  override _onBtClose(): Promise<void> | void {
    if (this.isClosing) return;
    if (this._isLate) {
      this.closeWindow();
      return;
    }
    const { panelRouter, tzUtils } = gg;
    const leave = (opened: () => void): void => {
      this._mgr.beginAnew();
      panelRouter.hide({ panel: this.panel });
      const lift = (): void => tzUtils.showCommonAni(true, opened);
      ViewMgr.Inst.backMain(() => TowerGameMgr.INST.goTowerHoemPage(lift), {
        isGameOver: false,
        muteEmitBackMain: true,
      });
    };
    return tzUtils.blockWhile(() => new Promise((resolve) => tzUtils.showCommonAni(false, () => leave(resolve))));
  }
}
