import { type RichText, wait } from '#engine';
import { PLANT_INFO_to_SAVEPLANTSTAUCK } from '#src/battle/units/serverRecords';
import { GAMEMODE } from '#src/enums/run';
import { DAY, dayOf, HOUR, hourNote, serverDate, TimeUtils } from '#src/framework/data/TimeUtils';
import { setGrey } from '#src/framework/effects/looks';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { EVENING, FRIDAY, PeakBattleOpenType, TRIAL_ENDS, TrialCode } from '#src/network/messages/tournament';
import { UNHEARD } from '#src/network/requests/askRoom';
import { askLater } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { open, ViewMgr } from '#src/start/navigation/ViewMgr';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { showUnit } from '../../results/unitSlots';
import { PeakBattleMgr } from '../PeakBattleMgr';
import type { TrialRow } from '../PeakState';

const HOW = '挑战试炼官，累计伤害达标即可参加预选赛';
const AHEAD = '周五20:00预选赛，64强在周六和周日20:00进行正赛';
const QUALIFIED = '已获得预选赛资格：周五20:00自动开打；64强周六20:00到场，缺席弃权';
const PASSED = '恭喜获得预选赛资格';
const SLOTS = [0, 1, 2, 3, 4];
const AGAIN_MS = 3000;

/** Returns the milliseconds until an hour of this week's Friday; below 0 when that is over. */
function untilFriday(hour: number): number {
  const { now } = vq_common.servertime;
  return DAY * (FRIDAY - serverDate(now).getUTCDay()) + dayOf(now) + hour * HOUR - now;
}

/** The tournament's page in the first days of the week, with the trial, and the player's row for the preliminary. */
export class PeakBattleActivity extends BaseClass<undefined> {
  static override readonly className: string = 'PeakBattleActivity';
  static override readonly settings: readonly string[] = ['downTimeRich'];

  downTimeRich!: RichText;

  private _mgr = PeakBattleMgr.Inst;

  override show({ onShowed }: ShowRequest<undefined>): void {
    onShowed();
    if (!this.isValid) return;
    const { eventManager } = gg;
    eventManager.on('PreliminaryLineupDataUpdate', this._drawRow, this);
    eventManager.on('onTeamChange', this._drawTeam, this);
    eventManager.on('TransskyUpdate', this._renew, this);
    loadIconSprite(this.$('_boss'), this._mgr.trialBossPicture);
    this._drawRow();
    this._drawTeam();
    this._tick();
    this.schedule(this._tick, 1, { ignoreSpeed: true });
    void this._drawRanks();
    this._tellTrial();
  }

  /** Fetches the player's row again: a new week begins without one. */
  private async _renew(): Promise<void> {
    if (!(await this._mgr.getPreliminaryLineup()) || !this.isValid) return;
    this._drawRow();
    void this._drawRanks();
  }

  private _drawRow(): void {
    const { battleLineupList: row, canTry, hasTrial } = this._mgr;
    // The front of the row is at the right, as in a preparation.
    const units = PLANT_INFO_to_SAVEPLANTSTAUCK(row).toReversed();
    this.$('_row')!.active = row.length > 0;
    setText(this.$('_empty'), row.length > 0 ? '' : `还没有参赛阵容\n${canTry ? HOW : '下周一开始新的巅峰试炼'}`);
    const next = row.length > 0 ? QUALIFIED : canTry ? AHEAD : '';
    setText(this.$('_next'), next && next + hourNote());
    setText(this.$('_btChallenge'), hasTrial ? '继续试炼' : '挑战试炼官');
    for (const place of SLOTS) showUnit(this.$(`_slot${place}`)!, units[place] ?? null, false);
    setGrey(this.$('_btChallenge'), !canTry);
  }

  private _drawTeam(): void {
    const { userMgr } = gg;
    setText(this.$('_btTeam'), userMgr.getTeamName(userMgr.getCurrTeamIndex(GAMEMODE.peak_qualifier) ?? 1) ?? '');
  }

  /** The best players of the last tournament. */
  private async _drawRanks(): Promise<void> {
    const ranks = await this._mgr.getPeakBattleRankData();
    if (!this.isValid) return;
    if (!ranks) {
      askLater(this._drawRanks, this);
      return;
    }
    this.$('_btRank')!.active = ranks.length > 0;
    for (const [i, place] of this.$('_heads')!.children.entries()) {
      place.active = i < ranks.length;
      if (place.active) void place.needComponent(HeadIcon).setData(ranks[i]!.avatar, 0);
    }
  }

  private _tick(): void {
    const isTrial = untilFriday(TRIAL_ENDS) > 0;
    const left = untilFriday(isTrial ? TRIAL_ENDS : EVENING);
    this.$('_downTime')!.active = left > 0;
    const what = this._mgr.openPageState === PeakBattleOpenType.preconcentration ? '巅峰试炼' : '预选赛';
    const time = left > DAY ? TimeUtils.getDHM(left) : TimeUtils.getTimeHHMMSS0(left);
    const text = `<i><color=#FDD245>${what}</color>倒计时：${time}</i>`;
    this.downTimeRich.text = `<b><outline width=2 color=#000000>${text}</outline></b>`;
  }

  // What a trial has brought

  private _tellTrial(): void {
    const { battleLineupList, hasPassed, waitingRow } = this._mgr;
    this._mgr.hasPassed = null;
    if (hasPassed !== null) gg.tzUtils.showToast(hasPassed ? PASSED : '本次未获得预选赛资格');
    if (!waitingRow) return;
    if (battleLineupList.length === 0) {
      void this._send(waitingRow, PASSED);
      return;
    }
    const text = {
      titleStr: '提示',
      content: '该阵容获得预选赛资格，是否替换阵容？',
      leftStr: '替换',
      rightStr: '取消',
    };
    const keep = (): void => this._mgr.dropRow();
    const fn = () => void this._send(waitingRow);
    open(PanelConfigs.nomalTipWIndow, null, { text, fn, fnNo: keep, fnClose: keep });
  }

  /**
   * Sends the row to the server, twice if nobody answers. Offers to try again if that fails, too: the row is kept until
   * the server has it.
   */
  private async _send(row: TrialRow, done?: string): Promise<void> {
    let error = await this._mgr.sendQualifierLineupToServer(row);
    if (error === UNHEARD) {
      gg.tzUtils.showToast('网络异常!');
      await wait(AGAIN_MS);
      // With a new connection, the row may have been sent already.
      if (!this._mgr.waitingRow) {
        if (this.isValid) this._tellTrial();
        return;
      }
      error = await this._mgr.sendQualifierLineupToServer(row);
    }
    if (error === 0) {
      if (done) gg.tzUtils.showToast(done);
    } else if (error !== TrialCode.late) {
      const text = { content: '阵容上传失败，是否重新上传？', leftStr: '重新上传', rightStr: '稍后再说' };
      open(PanelConfigs.nomalTipWIndow, null, { text, fn: () => void this._send(row, done) });
    }
    if (this.isValid) this._drawRow();
  }

  // Buttons

  _onBtChallenge(): void {
    const { canTry, openPageState } = this._mgr;
    if (canTry) {
      gg.gameMgr.setGameMode(GAMEMODE.peak_qualifier);
      ViewMgr.Inst.goGame(() => gg.panelRouter.hide({ panel: PanelConfigs.peakBattleActivity }));
    } else if (openPageState === PeakBattleOpenType.preconcentrationBreak)
      gg.tzUtils.showToast('巅峰试炼已结束，等待8点开启巅峰预选赛');
    else gg.tzUtils.showToast('暂时不能参加预选赛');
  }
  _onBtTeam(): void {
    ViewMgr.Inst.openTeamEdit(GAMEMODE.peak_qualifier);
  }
  _onBtRule(): void {
    const { PeakBattleRule1, PeakBattleRule2, PeakBattleRule3, PeakBattleRule4 } = ETipID;
    const tipId = [PeakBattleRule1, PeakBattleRule2, PeakBattleRule3, PeakBattleRule4];
    open(PanelConfigs.PeakBattleNoticeTip, null, { tipId });
  }
  _onBtList(): void {
    open(PanelConfigs.peakBattleList);
  }
  _onBtRank(): void {
    open(PanelConfigs.peakBattleRank);
  }
  _onBtReward(): void {
    open(PanelConfigs.peakBattleRewardShow);
  }
  _onBtBox(): void {
    open(PanelConfigs.peakBattleEndRewardTip);
  }
  _onBtSchedule(): void {
    this._mgr.ReqScheduleData();
  }

  async _onBtClose(): Promise<void> {
    await fadeAway(PanelConfigs.peakBattleActivity);
    this._mgr.quitBattleHome();
  }
}
