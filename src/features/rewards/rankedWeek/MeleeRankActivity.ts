import { ProStuck } from '#src/enums/run';
import { TimeUtils } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { type HubPage, PageHub } from '#src/ui/base/PageHub';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { MeleeRankActivityMgr } from './MeleeRankActivityMgr';

export enum EMeleeRankActivityType {
  rankList = 0,
  rankPvpRank = 1,
  rankGift = 3,
  motaRankList = 5,
  rankSoloRank = 9,
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    meleeRankActivity: { showType?: EMeleeRankActivityType } | undefined;
  }
}

const week = (): MeleeRankActivityMgr => MeleeRankActivityMgr.INST;
const ofSeason: readonly EMeleeRankActivityType[] = [
  EMeleeRankActivityType.rankPvpRank,
  EMeleeRankActivityType.rankSoloRank,
];
const pictures = 'bundle25/textures/meleeRankActivity';
const canPlay = (feature: ProStuck) => (): boolean => gg.gameMgr.checkProUnlock(feature).unLock;

type Data = (typeof PanelConfigs.meleeRankActivity)['takes'];

/** The ranked week: its leaderboards, and the packs that are only sold in it. */
export class MeleeRankActivity extends PageHub<EMeleeRankActivityType, Data> {
  static override readonly className: string = 'MeleeRankActivity';
  protected override readonly panel = PanelConfigs.meleeRankActivity;

  protected override readonly pages: readonly HubPage<EMeleeRankActivityType>[] = [
    {
      id: EMeleeRankActivityType.rankList,
      panel: PanelConfigs.MeleeLuandouRank,
      caption: '乱斗',
      icon: `${pictures}/ldcb`,
      when: () => week().isWeekOpen,
    },
    {
      id: EMeleeRankActivityType.motaRankList,
      panel: PanelConfigs.MeleeTowerRank,
      caption: '魔塔',
      icon: `${pictures}/mtcb`,
      when: canPlay(ProStuck.Tower),
    },
    {
      id: EMeleeRankActivityType.rankSoloRank,
      panel: PanelConfigs.MeleeSoloRank,
      caption: '暴风',
      icon: `${pictures}/bfph`,
      when: canPlay(ProStuck.BattleSolo),
    },
    {
      id: EMeleeRankActivityType.rankPvpRank,
      panel: PanelConfigs.MeleePvpRank,
      caption: '战旗',
      icon: `${pictures}/pvpcb`,
      when: canPlay(ProStuck.PVP),
    },
    {
      id: EMeleeRankActivityType.rankGift,
      panel: PanelConfigs.MeleeWeekGifts,
      caption: '礼包',
      icon: `${pictures}/lb`,
      when: () => week().isWeekOpen,
      red: () => week().meleeRankIsRed(),
    },
  ];

  protected override fill(data: Data): void {
    // Raised by code outside the game.
    gg.eventManager.on('meleeRankActivityClose', this.closeWindow, this);
    this._countTime();
    this.schedule(this._countTime, 1);
    // The first tab clicks like those that the player chooses.
    this._onBtSound();
    void this.openTabs(data?.showType);
  }

  protected override turned(): void {
    this._countTime();
  }

  private _countTime(): void {
    const { now } = vq_common.servertime;
    if (week().resetTime >= now) {
      const left = Math.max(0, this._settlement - now);
      setText(this.$('_timeLabel'), `结算倒计时：${TimeUtils.getDHMS(left)}`);
    } else if (!this.isClosing) {
      gg.tzUtils.showToast('活动已结束');
      this.closeWindow();
    }
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.MeleeRankActivity });
  }

  /**
   * When the current board is settled: those of the two modes between players with their season, the others with the
   * week.
   */
  private get _settlement(): number {
    const isOfSeason = this.current !== null && ofSeason.includes(this.current);
    return isOfSeason ? Number(serverTables.allConfigData.pvpGamePassConfig.seasonEndTime) : week().resetTime;
  }
}
