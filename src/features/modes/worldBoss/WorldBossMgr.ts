import { once, services, wait } from '#engine';
import type { Plant } from '#src/battle/units/Plant';
import { ActionPlant } from '#src/enums/ActionPlant';
import { eVideoPoint } from '#src/enums/GameConfigs';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { GAMEMODE, ProStuck } from '#src/enums/run';
import { buy } from '#src/features/shop/buying/buy';
import { serverDate } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { playerKey } from '#src/framework/storage/playerKey';
import type { Told } from '#src/network/messages/requests/index';
import { LAST_REPORTS } from '#src/network/messages/requests/worldBoss';
import { lookUp } from '#src/network/requests/askServer';
import { KeptClaims } from '#src/network/requests/KeptClaims';
import { type Rank, readRanks } from '#src/network/requests/ranks';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { WorldBoss_Config } from '#src/tables/configs';
import type { WorldBossRow } from '#src/tables/rows/index';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { WorldBoss } from '#src/upper/WorldBoss';

const TICK_MS = 1000;
/** Time between two requests for news of the next window. */
const PATIENCE_MS = 10_000;
/** How long other requests wait until the damage is reported: not for ever, since the network may be dead. */
const REPORT_MS = 3000;
/** How long the curtain waits until the boss stands behind it. */
const BOSS_MS = 3000;

/**
 * Storage key, by player, of the challenge for which a video was watched last. The video stays good until that
 * challenge is counted, also after a reload.
 */
const watchedKey = (): string => playerKey('worldBossVideo');

type Home = Told<'worldBoss/homePageV1'>;

/** The boss whom all players strike while its window is open. */
export class WorldBossMgr extends WorldBoss {
  static get Inst(): WorldBossMgr {
    return single(WorldBossMgr);
  }

  readonly OpenFlag: boolean = true;
  /** Whether the boss's window is open, during which players can strike it. */
  isPlaying = false;
  /** Damage done to the boss in the current fight, while the window was open. */
  roundHarm = 0;
  worldBossRank: readonly Rank[] = [];
  myRank: Rank | null = null;
  /** End of the window while it is open; beginning of the next one while it is closed. */
  private _bossEndTime = 0;
  private _isTicking = false;
  private _askedAt = 0;
  private _reports: KeptClaims<'worldBoss/syncRecordV1'> | null = null;

  /** Whether the battle being opened is a new challenge, which is counted once the battle is there. */
  private _isNew = false;

  // The window

  /** Fetches how the boss stands. Resolves to whether the window is open, or to null without an answer. */
  async initData(): Promise<boolean | null> {
    await this.reported();
    const reply = this.OpenFlag ? await lookUp('worldBoss/homePageV1', {}) : null;
    if (!reply) return null;
    this._take(reply);
    return this.isPlaying;
  }

  private _take(home: Home): void {
    const { activityEndTime: endTimes, activityStartTime: startTimes, worldBossTotalHp: bossTotalHP } = home;
    const { now } = vq_common.servertime;
    this.isPlaying = startTimes < now && now < endTimes;
    this._bossEndTime = this.isPlaying ? endTimes : startTimes;
    this.worldBossInfo = {
      bossType: this.getBossByActiveTime(startTimes, endTimes),
      bossTotalHP,
      startTimes,
      endTimes,
      bossHP: this.isPlaying ? home.worldBossHp : bossTotalHP,
      myHarm: this.isPlaying ? this._harmBy(home) : 0,
    };
    if (gg.userMgr.worldBossChallengeLastTime < startTimes) this.clearData();
    else if (!this.isPlaying) gg.userMgr.setWorldBossChallengeTimes(0);
    if (!this._isTicking) services.wall.setInterval(() => this._tick(), TICK_MS);
    this._isTicking = true;
    gg.eventManager.emit('OnUpdateRedPot', { worldBoss: true });
  }

  /** Updates the boss's health between two rounds, since others strike it, too. The run keeps its window. */
  async follow(): Promise<void> {
    await this.reported();
    const reply = await lookUp('worldBoss/homePageV1', {});
    const { endTimes } = this.worldBossInfo;
    if (!reply || reply.activityEndTime !== endTimes || vq_common.servertime.now >= endTimes) return;
    this.worldBossInfo.bossHP = reply.worldBossHp;
    this.worldBossInfo.myHarm = this._harmBy(reply);
  }

  /** Within a window the damage only grows: a lower number from the server doesn't include the last fight yet. */
  private _harmBy({ activityEndTime, userTotalDamage }: Home): number {
    const { endTimes, myHarm } = this.worldBossInfo;
    const isSame = activityEndTime === endTimes && vq_common.servertime.now < endTimes;
    return isSame ? Math.max(myHarm, userTotalDamage) : userTotalDamage;
  }

  /** Until the window ends, or the next one begins. */
  get secondsLeft(): number {
    return Math.ceil(Math.max(0, this._bossEndTime - vq_common.servertime.now) / 1000);
  }

  private _tick(): void {
    const { now } = vq_common.servertime;
    gg.eventManager.emit('UpdateWorldBossCountDown', { endTime: this._bossEndTime, isPlaying: this.isPlaying });
    if (now < this._bossEndTime) return;
    if (!this.isPlaying) {
      this._bossEndTime = this.worldBossInfo.endTimes;
      this.isPlaying = true;
      return;
    }
    // The boss's own page and the run see to the end by themselves.
    const isWatched = gg.panelRouter.isShow({ panel: PanelConfigs.worldBoss });
    const isInLobby = gg.panelRouter.isShow({ panel: PanelConfigs.mainUiPanel });
    if (!isInLobby || isWatched || now - this._askedAt < PATIENCE_MS) return;
    this._askedAt = now;
    void this.initData();
  }

  /** Finds the boss by the hours of the window. */
  getBossByActiveTime(start: number, end: number): number {
    const row = WorldBoss_Config.GetDataList().find(({ Bosstime }) => {
      const times = Bosstime.split('-').map((time) => time.split(':').map(Number));
      return [start, end].every((time, i) => {
        const date = serverDate(time);
        return times[i]?.[0] === date.getUTCHours() && times[i]?.[1] === date.getUTCMinutes();
      });
    });
    return row?.cardid ?? ActionPlant.boss_Nien;
  }

  get bossRow(): WorldBossRow | null {
    return WorldBoss_Config.getDataByKey(this.worldBossInfo.bossType, 'cardid') ?? null;
  }

  /** Whether the window is open and the player has unlocked the mode. */
  get isCalling(): boolean {
    return this.isPlaying && gg.gameMgr.checkProUnlock(ProStuck.World_Boss).unLock;
  }

  // Harm

  override checkSendHarmToServer(change: number, unit: { isLeft: boolean; isBoss: boolean }): void {
    if (gg.gameMgr.getGameMode() !== GAMEMODE.worldBoss || change >= 0 || unit.isLeft || !unit.isBoss) return;
    const info = this.worldBossInfo;
    if (vq_common.servertime.now < info.endTimes) {
      info.bossHP += change;
      this.roundHarm -= change;
    }
    info.myHarm -= change;
    gg.eventManager.emit('UpdateWorldBossHarm', info.myHarm);
    gg.eventManager.emit('UpdateWorldBossHp');
  }

  /** The fight was left: takes back the damage that it has done. */
  takeBackHarm(): void {
    const info = this.worldBossInfo;
    info.bossHP += this.roundHarm;
    info.myHarm -= this.roundHarm;
    this.roundHarm = 0;
  }

  /** Reports the fight's damage. The report is kept until the server has it, also after a reload. */
  requestSyncHarm(): void {
    const attacksNum = this.roundHarm;
    this.roundHarm = 0;
    gg.userMgr.worldBoss_TenRoundHarm += attacksNum;
    const fields = { attacksNum, plantIds: gg.gameMgr.getRankPlantIds() };
    void this._harm.add(fields, this.worldBossInfo.endTimes);
  }
  private get _harm(): KeptClaims<'worldBoss/syncRecordV1'> {
    if (!this._reports) {
      this._reports = new KeptClaims('worldBoss/syncRecordV1', 'worldBossHarm', LAST_REPORTS);
      this._reports.tellLeft();
    }
    return this._reports;
  }

  /** Resolves when the server knows of all fights, or doesn't answer. */
  reported(): Promise<unknown> {
    return Promise.race([this._harm.told, wait(REPORT_MS)]);
  }

  /** Fetches the ranking. False when the server doesn't answer: the ranking stays as it was. */
  async requestRank(): Promise<boolean> {
    const reply = await lookUp('worldBoss/getWorldBossRankV1', {});
    if (!reply) return false;
    const { own, rows } = readRanks(reply.worldBossRankInfo, reply.userRankInfo);
    this.worldBossRank = rows;
    this.myRank = own;
    return true;
  }

  // Challenges

  get limit(): number {
    return gg.gameMgr.getGlobalConfg(GlobalSetting.worldBossChallenges)?.globalNum ?? 0;
  }
  get left(): number {
    return Math.max(0, this.limit - gg.userMgr.worldBossChallengeTimes);
  }
  /** Whether the next challenge costs a video; the first one is free. */
  get needsVideo(): boolean {
    return gg.userMgr.worldBossChallengeTimes > 0 && gg.storage.getItem(watchedKey()) !== this._nextChallenge;
  }
  private get _nextChallenge(): string {
    const { worldBossChallengeLastTime: first, worldBossChallengeTimes: times } = gg.userMgr;
    return `${first}_${times}`;
  }
  /** Whether a run of this window can be continued. */
  get hasRun(): boolean {
    return (gg.userMgr.getGameData(GAMEMODE.worldBoss)?.lifeNum ?? 0) > 0;
  }

  /** Continues the stored run. `leave` closes the page from which the player comes, once that is covered. */
  goOn(leave: () => void): void {
    this._isNew = false;
    this._enter(leave);
  }

  /** Starts a new challenge, for a video if it costs one. Resolves when it opens or the player has left the video. */
  challenge(leave: () => void): Promise<void> {
    const begin = (): void => {
      this._isNew = true;
      gg.userMgr.clearGameData(GAMEMODE.worldBoss);
      this._enter(leave);
    };
    if (!this.needsVideo) {
      begin();
      return Promise.resolve();
    }
    const run = gg.gameMgr.getGamePlayCom();
    const watched = (): void => {
      gg.storage.setItem(watchedKey(), this._nextChallenge);
      // A game shared in place of a missing video may count only when the player is in another run. The next challenge is
      // free then.
      if (gg.gameMgr.getGamePlayCom() === run) begin();
    };
    return buy({ price: { video: eVideoPoint.worldBoss }, take: async () => ({}), isSilent: true, bought: watched });
  }

  private _enter(leave: () => void): void {
    gg.gameMgr.setGameMode(GAMEMODE.worldBoss);
    ViewMgr.Inst.goGame(leave);
  }

  override countChallenge(): void {
    if (!this._isNew) return;
    this._isNew = false;
    const times = gg.userMgr.worldBossChallengeTimes;
    gg.userMgr.setWorldBossChallengeTimes(times + 1, times === 0 ? vq_common.servertime.now : undefined);
    this.report(ReportDef.P24003, this.reportParma(Number(times > 0)));
  }

  /** Called when the boss's window is over, or the boss has fallen. */
  clearData(): void {
    gg.userMgr.setWorldBossChallengeTimes(0);
    gg.userMgr.clearGameData(GAMEMODE.worldBoss);
  }

  /** The boss of the current fight, also once it has fallen. */
  getWorldBossPlant(): Plant | null {
    return gg.gameMgr.battle.getAllPlants(false).find((unit) => unit?.isBoss) ?? null;
  }

  override openPage(shown: (error?: Error) => void): void {
    const { tzUtils } = gg;
    const open = (done: () => void): void => {
      const ready = once(() => tzUtils.showCommonAni(true, () => this._explainOnce(done)));
      const opened = (error?: Error): void => {
        shown(error);
        if (error) tzUtils.showCommonAni(true, done);
        else void wait(BOSS_MS).then(ready);
      };
      ViewMgr.Inst.showResViewWindow(PanelConfigs.worldBoss, opened, { ready });
    };
    void tzUtils.blockWhile(() => new Promise<void>((done) => tzUtils.showCommonAni(false, () => open(done))));
  }
  /** Shows the rules to a player who sees the page for the first time. */
  private _explainOnce(done: () => void): void {
    if (gg.userMgr.worldBossTis) {
      done();
      return;
    }
    gg.userMgr.worldBossTis = 1;
    this.openRules(done);
  }
  openRules(shown?: () => void): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, shown, { tipId: ETipID.worldBoss });
  }
  openRankView(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.worldBossRank);
  }
  openAwardView(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.worldBossAward);
  }

  // Analytics reports

  report(id: number, text: string): void {
    vq_common.mpsdk.reportEvent(id, ReportDef.getUserLevelPlantDes(), text);
  }

  private _facts(): (string | number)[] {
    const { bossHP, bossTotalHP, myHarm } = this.worldBossInfo;
    const { worldBossChallengeTimes: times, worldBoss_DailyChallengeTimes: today } = gg.userMgr;
    const ranking = this.myRank?.ranking ?? null;
    return [bossTotalHP, bossHP, today, times, ranking === null ? '500+' : ranking + 1, myHarm];
  }

  private _runFacts(): (string | number)[] {
    const lives = gg.gameMgr.getLifeNum();
    return [...this._facts(), this.TotalRound - lives + 1, lives];
  }

  reportParma(...extra: (string | number)[]): string {
    return [...this._facts(), ...extra].join('_');
  }
  /** Returns the facts for reports during a preparation. */
  reportParma2(...extra: (string | number)[]): string {
    return [...this._runFacts(), gg.gameMgr.getJBNum(), ...extra].join('_');
  }
  /** Returns the facts for reports at the end of a round. */
  reportParma3(...extra: (string | number)[]): string {
    return [...this._runFacts(), ...extra].join('_');
  }
}
