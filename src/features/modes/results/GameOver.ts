import { Label, tween, wait } from '#engine';
import { endlessTries } from '#src/battle/run/pveHome';
import type { RunResult } from '#src/battle/run/settlement';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { watchOrPay } from '#src/features/shop/buying/watchVideo';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { claim } from '#src/network/requests/claim';
import { platform } from '#src/platform/records/current';
import { vq_adapter } from '#src/platform/vq_adapter';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { serverTables } from '#src/tables/server/index';
import { BaseClass } from '#src/ui/base/BaseClass';
import { showLiving } from '#src/ui/cells/livingPlants';
import { setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { rangeOf } from '../endless/TreasureBox';
import { GameOverCupRankCom } from './GameOverCupRankCom';
import { fillRow, REWARD_SECONDS, unlockHint, withoutPassExperience } from './resultRewards';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    gameOver: RunResult;
  }
}

const PATIENCE_MS = 3000;
/** Pixels by which the result moves to the left, to make room for the leaderboard. */
const ASIDE = 150;
/** Distance between two units of the player's row. */
const PLACE = 118;

// Seconds until victories, trophies and rewards come in: by then, the curtain is open.
const WINS_AT = 0.5;
const TROPHIES_AT = 1.2;
const REWARDS_AT = 1.6;
const WIN_SECONDS = 0.09;
/** Seconds until completed tasks are announced: by then, all rewards have come in and the row has been seen. */
const TIPS_AT = 4;

const asExtra = (rewards: readonly ServerReward[]): ServerReward[] =>
  rewards.map((reward) => ({ ...reward, isExtra: true }));

/** The end of an adventure: what it has brought. Leaving it credits the rewards. */
export class GameOver extends BaseClass<RunResult> {
  static override readonly className: string = 'GameOver';

  private _result!: RunResult;
  private _isFirstPress = true;
  private _isClaiming = false;
  private _isLeaving = false;

  override show({ data, onShowed }: ShowRequest<RunResult>): void {
    onShowed();
    if (!this.isValid || !data) return;
    this._result = data;
    const { audioMgr, gameMgr, userMgr } = gg;
    audioMgr?.playBgm('over/overEff', false);
    gameMgr.setLastPopRound(-1);
    // The run is counted and gone; only what it has brought is left.
    gameMgr.clearAllGameData();
    userMgr.delTimePlantCard();
    gameMgr.resetGameViewCom();
    this._lay();
    this.scheduleOnce(() => upper.tasks.completeTaskTip(), TIPS_AT);
  }

  private _lay(): void {
    const { endlessLayers, endlessRewardInfoBeans, goal, rewardData, s } = this._result;
    const isEndless = endlessRewardInfoBeans.length > 0;
    const hasRewards = isEndless || rewardData.length > 0;
    setText(this.$('_title'), s >= goal ? '胜利！' : '挑战结束');
    this.$('_day')!.active = rewardData.length > 0;
    this.$('_night')!.active = rewardData.length === 0;
    this.$('_rays')!.active = hasRewards;
    this._showRow(hasRewards);
    this._countWins();
    this._showTrophies();
    this.$('_layers')!.active = isEndless;
    setText(this.$('_layers'), `宝藏秘境${endlessLayers}层：`);
    this.$('_noRewards')!.active = !hasRewards;
    void this._showRanks(hasRewards && !isEndless);
    void this._showRewards();
    this._showBox(isEndless);
    this.$('_btShare')!.active = vq_adapter.inst.onTt();
    setText(this.$('_hint'), hasRewards ? unlockHint() : '');
  }

  /** Shows the units that have fought. */
  private _showRow(isCheering: boolean): void {
    const { row } = this._result;
    for (const [i, place] of this.$('_row')!.children.entries()) {
      const look = row[i];
      place.active = !!look;
      place.x = ((row.length - 1) / 2 - i) * PLACE;
      if (look) showLiving(look, place, isCheering ? 'win' : 'idle');
    }
  }

  /** Lights up the victories one after the other, out of as many as the run required. */
  private _countWins(): void {
    const { goal, s } = this._result;
    const wins = this.$('_wins')!;
    const marks = wins.children;
    wins.x = (marks.at(-1)!.x - marks[goal - 1]!.x) / 2;
    for (const [i, mark] of marks.entries()) {
      const on = mark.need('on');
      mark.active = i < goal;
      on.active = i < s;
      if (i >= Math.min(s, goal)) continue;
      on.scale = 0;
      tween(on)
        .delay(WINS_AT + i * WIN_SECONDS)
        .call(() => gg.audioMgr?.playEffect('other/fly1'))
        .to(0.25, { scale: 1 }, 'backOut')
        .start();
    }
  }

  /** Shows the player's place on the leaderboard; if there is one, the rest of the page makes room for it. */
  private async _showRanks(isWon: boolean): Promise<void> {
    const strip = this.$('_ranks', GameOverCupRankCom)!;
    strip.node.active = gg.gameMgr.checkProUnlock(ProStuck.RisingStar).unLock;
    if ((await strip.init(isWon)) && this.isValid)
      tween(this.node.need('content')).to(0.3, { x: -ASIDE }, 'sineOut').start();
  }

  private _showTrophies(): void {
    const { getJb, settlementData } = this._result;
    const { baseTrophy = getJb, maxStreak = 0, winningStreak = 0 } = settlementData;
    const hasStreak = maxStreak > 0 && winningStreak > 0;
    const sign = getJb >= 0 ? '+' : '-';
    const label = this.$('_trophies')!.need('label').needComponent(Label);
    this.$('_streak')!.active = hasStreak;
    const count = tween(label)
      .delay(TROPHIES_AT)
      .call(() => gg.audioMgr?.playEffect('yuanbao'))
      .value(0.5, 0, Math.abs(baseTrophy), (now) => {
        label.text = sign + Math.round(now);
      });
    if (hasStreak) {
      setText(this.$('_streakWins'), `${maxStreak + 1}连胜`);
      count.call(() => this._countBonus(winningStreak));
    }
    label.text = `${sign}0`;
    count.start();
  }

  /** Counts the trophies for the streak one by one, each with a beat. */
  private _countBonus(bonus: number): void {
    const label = this.$('_bonus')!;
    const beats = tween(label);
    for (let i = 1; i <= bonus; i++)
      beats
        .call(() => setText(label, `+${i}`))
        .to(0.024, { scale: 1.2 })
        .to(0.026, { scale: 1 });
    beats.start();
  }

  private async _showRewards(): Promise<void> {
    const result = this._result;
    const { endlessRewardInfoBeans: usual } = result;
    const extra = asExtra(result.multipleEndlessRewardInfoBeans);
    // A player who leaves before the pass book has answered gets the extra rewards, too.
    result.endlessRewardInfoBeans = [...usual, ...extra];
    result.rewardData = await withoutPassExperience(result.rewardData);
    result.endlessRewardInfoBeans = [...(await withoutPassExperience(usual)), ...extra];
    if (!this.isValid) return;
    const isEndless = result.endlessRewardInfoBeans.length > 0;
    const { length: first } = result.rewardData;
    fillRow(this.$('_rewards')!, result.rewardData, isEndless ? 0.62 : 1.14, REWARDS_AT);
    this.$('_rewards')!.y = isEndless ? -40 : -94;
    fillRow(this.$('_endless')!, result.endlessRewardInfoBeans, 0.62, REWARDS_AT + first * REWARD_SECONDS);
  }

  /** Offers the endless reward once more, for a video. */
  private _showBox(isEndless: boolean): void {
    const box = this.$('_btBox')!;
    box.active = isEndless;
    if (!isEndless) return;
    const { endlessLayers, multipleRewardTimes: times = 1 } = this._result;
    const row = serverTables.allConfigData?.pveEndlessConfig.find(({ id }) => id === endlessLayers);
    // Rarity of the best plants that the box may hold; 0 for none.
    const rarity = row ? [row.blueHeroNum, row.purpleHeroNum, row.orangeHeroNum].findLastIndex(rangeOf) + 1 : 0;
    this.$('_boxCard')!.active = rarity > 0;
    if (rarity) loadIconSprite(this.$('_boxCard'), `resComm/textures/loadSp/optional${rarity}`);
    // What a multiplied run adds is told by itself.
    const told = (count = 0): string => `×${count}${count > 0 && times > 1 ? `+${(times - 1) * count}` : ''}`;
    setText(this.$('_boxGold'), `金币${told(row?.goldNum)}  钻石${told(row?.diamondsNum)}`);
    const left = endlessTries(gg.gameMgr.getPveHomeData());
    this.$('_triesLeft')!.active = left > 0;
    const count = `<b><color=#ff0000>${left}</color></b>`;
    setText(this.$('_triesLeft'), `<outline color=#000000 width=2>今日还可挑战秘境${count}次</outline>`);
  }

  async _onBtBox(): Promise<void> {
    if (this._isClaiming || this._isLeaving) return;
    this._isClaiming = true;
    await watchOrPay(eVideoPoint.settlementBoxReward, () => this._claimBox());
    this._isClaiming = false;
  }

  /** Claims the box. If the server is slow, the player may leave after `PATIENCE_MS` and sees the reward later. */
  private async _claimBox(): Promise<void> {
    if (!this.isValid) return;
    const box = this.$('_btBox')!;
    box.active = false;
    const claimed = claim('pve/getPveRewardV1', { isVideo: true });
    await Promise.race([claimed, wait(PATIENCE_MS)]);
    this._isClaiming = false;
    const reply = await claimed;
    if (!reply) {
      // The player may try again.
      if (this.isValid) box.active = true;
      return;
    }
    const rewards = [...reply.endlessRewardInfoBeans, ...asExtra(reply.multipleEndlessRewardInfoBeans)];
    const goOn = (): void => {
      if (this.isValid) this._onBtHide();
    };
    if (rewards.length > 0) ViewMgr.Inst.getRewardWin(rewards, '无尽视频奖励', null, goOn);
  }

  _onBtDetail(): void {
    const { rightPreGetInfoArr, roundData } = this._result;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.fightDetail, null, { fightData: rightPreGetInfoArr, roundData });
  }

  /** Shares the video recorded of the last fight. */
  _onBtShare(): void {
    vq_common.platform.shareRecordVideo({});
  }

  /** Shows and credits the rewards, and returns to the lobby. */
  _onBtHide(): void {
    if (this._isLeaving || this._isClaiming) return;
    const isFirst = this._isFirstPress;
    this._isFirstPress = false;
    const isDue = vq_common.config.openMiniGameRound() === gg.userMgr.getAllRoundNum();
    if (isFirst && isDue) {
      ViewMgr.Inst.showResViewWindow(PanelConfigs.miniGameMain);
      return;
    }
    this._isLeaving = true;
    const { endlessRewardInfoBeans, rewardData } = this._result;
    gg.gameMgr.getRewardTip([...rewardData, ...endlessRewardInfoBeans], '乱斗通关奖励', () => void leave());
  }
}

async function leave(): Promise<void> {
  const { panelRouter, tzUtils, userMgr } = gg;
  vq_common.platform.hideBannerAd({ code: platform.bannerId });
  const left = new Promise<void>((shown) => {
    tzUtils.showCommonAni(false, () => {
      panelRouter.hide({ panel: PanelConfigs.gameOver });
      userMgr.clearGameData(GAMEMODE.nomal);
      userMgr.saveData(2);
      ViewMgr.Inst.backMain(() => shown(), { isGameOver: true });
    });
  });
  await tzUtils.blockWhile(() => left);
  tzUtils.showCommonAni(true, () => upper.tasks.completeTaskTip());
}
