import { unitSkeleton } from '#assets/pictures/unitSkeleton';
import { type Node, ProgressBar, Skeleton, tween, VirtualList, WHITE } from '#engine';
import { type PlantName, plantNameOf } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { randomNum, shuffle } from '#src/framework/data/random';
import type { GameEvents } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { loadDragonData } from '#src/framework/loading/skeletons';
import { ReportDef } from '#src/framework/logger/ReportDef';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { formatSeconds } from '#src/framework/text/numbers';
import { askLater } from '#src/network/requests/askServer';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { HeadIcon } from '#src/ui/badges/HeadIcon';
import { BaseClass } from '#src/ui/base/BaseClass';
import { fadeAway } from '#src/ui/base/fadeAway';
import { nameOf } from '#src/ui/cells/LeaderboardItem';
import { setLiving } from '#src/ui/cells/livingPlants';
import { fillList, paintButton, setText, showMark } from '#src/ui/kit/fill';
import { placeText } from '../places';
import { BossSkills } from '../skills/BossSkills';
import { WorldBossMgr } from '../WorldBossMgr';

interface WorldBossData {
  /** Called when the boss stands there, as far as it can be shown. */
  ready(): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    worldBoss: WorldBossData | undefined;
  }
}

const HEALTH_SECONDS = 3;
const RANK_SECONDS = 20;
/** Share of its health at which the boss looks weak. */
const WEAK = 0.2;
const IDLES = 5;
/** Seconds between two fireworks, and from when one rises until it has faded. */
const BETWEEN_ROCKETS = 0.1;
const ROCKET = 1;
/** Fireworks burst this far from the middle at most. The first two are high up, the others lower. */
const SKY = 780;
const HIGH = [143, 360] as const;
const LOW = [-75, 143] as const;
/** The colour in which it flashes when it is hit. */
const HIT = 0xff8f80;

/** The page of the boss whom all players strike together. */
export class WorldBoss extends BaseClass<WorldBossData | undefined> {
  static override readonly className: string = 'WorldBoss';

  private _mgr = WorldBossMgr.Inst;
  private _isPlaying = false;
  private _isDead = false;
  private _idles = 0;
  /** The end of the window that the page tells of, open or not; 0 before the server's first answer. */
  private _windowEnd = 0;
  /** The end of the window that the player has seen open; 0 for none. */
  private _openUntil = 0;
  private _ready: (() => void) | undefined;

  override async show({ data, onShowed }: ShowRequest<WorldBossData | undefined>): Promise<void> {
    onShowed();
    if (!this.isValid) return;
    this._ready = data?.ready;
    const { eventManager } = gg;
    eventManager.on('UpdateWorldBossCountDown', this._tick, this);
    eventManager.on('onTeamChange', this._drawTeam, this);
    gg.audioMgr?.playBgm('main/BossBGM');
    this.$('_skills', BossSkills)!.onTold = (skill) => this._report(ReportDef.P24105, skill);
    this._drawTeam();
    showMark(this.$('_btStart')!, false);
    this._draw();
    this._report(ReportDef.P24002);
    this.schedule(() => void this._askHealth(), HEALTH_SECONDS, { ignoreSpeed: true });
    this.schedule(() => void this._askRank(), RANK_SECONDS, { ignoreSpeed: true });
    await this._load();
  }

  private _report(id: number, ...extra: number[]): void {
    this._mgr.report(id, this._mgr.reportParma(...extra));
  }

  private async _load(): Promise<void> {
    await this._mgr.initData();
    if (this.isValid) await this._drawWindow();
  }

  /** Draws the page, and asks for the ranking: each window of the boss has its own. */
  private async _drawWindow(): Promise<void> {
    this._draw();
    await this._askRank();
  }

  // The boss

  /** Draws the page. Its parts about the boss stay hidden until the server's first answer. */
  private _draw(): void {
    const { bossRow, worldBossInfo } = this._mgr;
    this._isPlaying = this._mgr.isPlaying;
    this._windowEnd = worldBossInfo.endTimes;
    if (this._isPlaying) this._openUntil = this._windowEnd;
    const isKnown = this._windowEnd > 0;
    this.$('_known')!.active = isKnown;
    if (!isKnown || !bossRow) return;
    if (!this._isPlaying) this._mgr.clearData();
    this.$('_skills', BossSkills)!.init(bossRow);
    this._drawLabels();
    this._showBoss();
    this._playFireworks();
  }

  private _drawLabels(): void {
    const { hasRun, isPlaying, left, limit, needsVideo, worldBossInfo } = this._mgr;
    setText(this.$('_countCaption'), isPlaying ? '活动结束倒计时:' : '活动开启倒计时:');
    const start = this.$('_btStart')!;
    paintButton(start, isPlaying ? 'green' : 'gray');
    setText(start, isPlaying && hasRun ? '继续挑战' : '开始挑战');
    showMark(start, isPlaying && needsVideo && !hasRun);
    setText(this.$('_left'), `剩余挑战次数:${left}/${limit}`);
    setText(this.$('_harm'), isPlaying ? worldBossInfo.myHarm : 0);
    this._drawHealth();
    this._drawPlace();
  }

  private get _health(): number {
    const { bossHP, bossTotalHP } = this._mgr.worldBossInfo;
    return bossTotalHP > 0 ? Math.min(1, Math.max(0, bossHP / bossTotalHP)) : 1;
  }

  private _drawHealth(): void {
    const bar = this.$('_health')!;
    bar.needComponent(ProgressBar).progress = this._health;
    setText(bar, `${Math.ceil(this._health * 100)}%`);
  }

  private _showBoss(): void {
    const { bossRow, worldBossInfo } = this._mgr;
    const holder = this.$('_boss')!;
    const shadow = this.$('_shadow')!;
    this._isDead = this._isPlaying && worldBossInfo.bossHP <= 0;
    holder.active = this._isPlaying;
    shadow.active = !this._isPlaying;
    this.$('_dead')!.active = this._isDead;
    if (!this._isPlaying) {
      loadIconSprite(shadow, `resIconPic/worldBoss_shadow/bossShadow_${bossRow?.ID}`);
      this._ready?.();
      return;
    }
    const name = plantNameOf(worldBossInfo.bossType) as PlantName;
    loadDragonData(unitSkeleton(name), (data) => {
      this._ready?.();
      if (!data || !holder.isValid) return;
      setLiving(holder, data);
      this._idles = 0;
      this._idle(holder);
    });
  }

  /** Plays the boss's next idle animation; now and then it shows off. */
  private _idle(holder: Node): void {
    if (!this.isValid || !this._isPlaying) return;
    const living = holder.needComponent(Skeleton);
    if (this._isDead) {
      living.play('die2', 1);
      return;
    }
    const showsOff = this._idles === IDLES;
    this._idles = showsOff ? 0 : this._idles + 1;
    if (!showsOff) this._flash(holder);
    living.play(showsOff ? 'ui' : this._health <= WEAK ? 'idle2' : 'idle', 1, 1, () => this._idle(holder));
  }

  /** Somebody strikes it all the time. */
  private _flash(holder: Node): void {
    const once = tween(holder).to(0.05, { tint: HIT }).to(0.15, { tint: WHITE });
    tween(holder).repeat(randomNum(1, 3), once).start();
  }

  /** A few at a time, as long as the window is open. */
  private _playFireworks(): void {
    const sky = this.$('_fireworks')!;
    sky.active = this._isPlaying;
    if (this._isPlaying) this.scheduleOnce(this._launch);
  }

  private _launch(): void {
    if (!this._isPlaying) return;
    const all = this.$('_fireworks')!.children;
    const rockets = shuffle([...all]).slice(0, randomNum(1, all.length));
    for (const [i, rocket] of rockets.entries()) {
      const [lowest, highest] = rocket.siblingIndex < 2 ? HIGH : LOW;
      rocket.setPosition(randomNum(-SKY, SKY), randomNum(lowest, highest));
      rocket.scale = 0;
      rocket.opacity = 255;
      tween(rocket)
        .delay(BETWEEN_ROCKETS * i)
        .to(ROCKET / 2, { scale: 1 }, 'quadOut')
        .to(ROCKET / 2, { opacity: 0, scale: 1.25 })
        .start();
    }
    this.scheduleOnce(this._launch, BETWEEN_ROCKETS * (rockets.length - 1) + ROCKET);
  }

  private async _askHealth(): Promise<void> {
    await this._mgr.initData();
    if (!this.isValid) return;
    // A page that has slept for hours tells of a window that is over; the next one has another boss.
    const isLater = this._mgr.worldBossInfo.endTimes !== this._windowEnd;
    if (isLater || this._mgr.isPlaying !== this._isPlaying || !this.$('_known')!.active) void this._drawWindow();
    else this._drawLabels();
    if (this._isPlaying && !this._isDead && this._mgr.worldBossInfo.bossHP <= 0) this._showBoss();
  }

  // The ranking

  private async _askRank(): Promise<void> {
    const isThere = await this._mgr.requestRank();
    if (!this.isValid) return;
    if (!isThere) {
      askLater(this._askRank, this);
      return;
    }
    this._drawPlace();
    setText(this.$('_note'), this._mgr.worldBossRank.length > 0 ? '' : '虚位以待');
    fillList(this.$('_ranks', VirtualList), this._mgr.worldBossRank, (cell, rank, i) => {
      const medal = cell.$('_medal')!;
      medal.active = i < 3;
      if (medal.active) loadIconSprite(medal, `resComm/textures/symbol/medal${i + 1}`);
      setText(cell.$('_number'), i < 3 ? '' : i + 1);
      setText(cell.$('_name'), nameOf(rank, {}));
      setText(cell.$('_score'), rank.score);
      void cell.$('_headIcon', HeadIcon)!.setData(rank.avatar, rank.headBox);
    });
  }

  private _drawPlace(): void {
    setText(this.$('_place'), placeText(this._mgr.isPlaying ? this._mgr.myRank : null));
  }

  // The window

  private _tick({ endTime, isPlaying }: GameEvents['UpdateWorldBossCountDown'][0]): void {
    const left = endTime - vq_common.servertime.now;
    setText(this.$('_countDown'), formatSeconds(Math.ceil(Math.max(0, left) / 1000)));
    if (this._openUntil > 0 && vq_common.servertime.now >= this._openUntil) void this._end();
    else if (left > 0 && isPlaying !== this._isPlaying) void this._drawWindow();
  }

  /** Called when the window has ended: shows the result to a player who has a place in the ranking. */
  private async _end(): Promise<void> {
    this._openUntil = 0;
    this._mgr.report(ReportDef.P24217, this._mgr.reportParma3(gg.userMgr.worldBoss_TenRoundHarm));
    this._mgr.clearData();
    const isAnswered = await this._mgr.requestRank();
    if (!this.isValid || !isAnswered || this._mgr.myRank?.ranking == null) return;
    ViewMgr.Inst.showResViewWindow(PanelConfigs.worldBossGameOver, (error) => {
      if (!error && this.isValid) gg.panelRouter.hide({ panel: PanelConfigs.worldBoss });
    });
  }

  // Buttons

  _onBtStart(): Promise<void> | void {
    const { hasRun, isPlaying, left, worldBossInfo } = this._mgr;
    const leave = (): void => gg.panelRouter.hide({ panel: PanelConfigs.worldBoss });
    if (!isPlaying) gg.tzUtils.showToast('活动未开启');
    else if (left === 0 && !hasRun) gg.tzUtils.showToast('挑战次数已用完');
    else if (worldBossInfo.bossHP <= 0) gg.tzUtils.showToast('Boss已被击败');
    else if (hasRun) {
      this._report(ReportDef.P24004);
      this._mgr.goOn(leave);
    } else return this._mgr.challenge(leave);
  }

  private _drawTeam(): void {
    const index = gg.userMgr.getCurrTeamIndex(GAMEMODE.worldBoss) ?? 1;
    setText(this.$('_btTeam'), gg.userMgr.getTeamName(index) ?? '');
  }
  _onBtTeam(): void {
    ViewMgr.Inst.openTeamEdit(GAMEMODE.worldBoss);
    this._report(ReportDef.P24104, Number(gg.userMgr.isOpenTeam()));
  }

  _onBtAward(): void {
    this._mgr.openAwardView();
    this._report(ReportDef.P24103);
  }
  _onBtRank(): void {
    this._mgr.openRankView();
    this._report(ReportDef.P24102);
  }
  _onBtRule(): void {
    this._mgr.openRules();
    this._report(ReportDef.P24101);
  }

  async _onBtClose(): Promise<void> {
    await fadeAway(PanelConfigs.worldBoss, () => gg.audioMgr?.playBgm('main/BJBGMMAIN'));
    gg.eventManager.emit('WorldBossClose');
  }
}
