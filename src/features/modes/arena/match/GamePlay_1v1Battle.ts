import { wait } from '#engine';
import { GamePlay_Duel } from '#src/battle/prepare/duel/GamePlay_Duel';
import type { Leap } from '#src/battle/prepare/sunshineAnis';
import { ArenaTalent } from '#src/battle/talents/arena/ArenaTalent';
import { arenaTalent, isTalentOver, stolenSunshine, withoutOldCans } from '#src/battle/talents/arenaSaves';
import { giveTalent } from '#src/battle/talents/matchTalents';
import { EFFECTS } from '#src/battle/units/effects';
import { SUNCHANGE_CHANNEL } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { prefabs } from '#src/framework/loading/prefabs';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PeakFinalsState } from '#src/network/messages/matches';
import { PassState } from '#src/network/messages/passes';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { showPass } from '../../seasons/pass/passMark';
import { arenaPass } from '../season/arenaPass';
import type { TalentBadge } from '../talents/TalentBadge';
import { Battle1v1Mgr } from './Battle1v1Mgr';
import { leaveClosedMatch, open1v1Result } from './matchOver';
import type { OfferedTalent } from './records';

/** Seconds between picking a talent and its effect, so that the player sees the talent first. */
const SEEN = 1;
/** Milliseconds that the result waits for the server to tell whether the rival has given up. */
const PATIENCE_MS = 2000;
/** Length of the time before a fight in which players can't give up, in seconds. */
const TOO_LATE = 3;
/** However much sunshine a talent brings, three drops fly. The widest leap leads away from the screen's right edge. */
const LEAPS: readonly Leap[] = [
  { out: { x: -80, y: -40 }, drift: { x: -10, y: -5 }, flight: 0.4 },
  { out: { x: 40, y: -80 }, drift: { x: 5, y: -10 }, flight: 0.4 },
  { out: { x: -30, y: 30 }, drift: { x: -5, y: 5 }, flight: 0.4 },
];

/** The preparation of a match in the arena. */
export class GamePlay_1v1Battle extends GamePlay_Duel {
  static override readonly className: string = 'GamePlay_1v1Battle';
  static override readonly settings: readonly string[] = ['talent'];

  talent!: TalentBadge;
  /** The rival has stolen sunshine, which the player hasn't seen yet. */
  private _isRobbed = false;
  /** Resolves once the player has seen that the rival has given up; null while the rival hasn't. */
  private _signSeen: Promise<void> | null = null;
  /** Resolves when the panel knows whether the rival gave up while it was loading. */
  private _rivalKnown = Promise.resolve();
  /** Resolves once the airship has passed, with which the match opens. */
  private _shipGone = Promise.resolve();
  /** A choice of talents is about to open. */
  private _isOfferComing = false;
  private readonly _mgr = Battle1v1Mgr.Inst;
  protected override readonly duel = this._mgr;
  protected override readonly hasFrames = true;
  protected override readonly popups = [
    PanelConfigs.battleChooseTalent,
    PanelConfigs.SoloRightPreview,
    PanelConfigs.nomalTipWIndow,
  ];

  override getGameFightUrl(): string {
    return prefabs.game_1v1Battle;
  }
  override getTalentNode() {
    return this.talent.node;
  }
  override talentLeaps(): readonly Leap[] {
    return LEAPS;
  }
  override showCommonWoterAni(isOpen: boolean, done?: () => void): void {
    gg.tzUtils.showCommonAni5(isOpen, done);
  }

  override addEvn(): void {
    super.addEvn();
    gg.eventManager.on('Game1v1Battle_GiveUp', this._onGivenUp, this);
  }

  override flyAirship(): void {
    this._shipGone = new Promise((gone) => super.flyAirship(gone));
  }
  override enterGame(): void {
    // The fight holds it up, and later rounds don't wait for it.
    this._shipGone = Promise.resolve();
    super.enterGame();
  }
  override onFristEnterShow(): void {
    const asked = this._mgr.hasRivalLeft().then((hasLeft) => {
      if (hasLeft && this.isValid) this._onGivenUp(true);
    });
    this._rivalKnown = Promise.race([asked, wait(PATIENCE_MS)]);
    super.onFristEnterShow();
    void arenaPass.ask().then((home) => home && this.isValid && showPass(this.mainNode.need('ownPass'), home.state));
  }
  protected override drawHeads(): void {
    super.drawHeads();
    showPass(this.mainNode.need('rivalPass'), this._mgr.prepareData?.standing.pass ?? PassState.none);
  }

  protected override takeRound(): void {
    const { battle } = gg.gameMgr;
    const save = this._mgr.prepareData?.talent ?? null;
    giveTalent(battle, true, arenaTalent(save));
    gg.gameMgr.matchId = this._mgr.id;
    super.takeRound();
    if (save) {
      battle.left.guanTouFoods = withoutOldCans(battle.left.guanTouFoods, save, gg.gameMgr.getRound());
      this._beRobbed(stolenSunshine(save, gg.gameMgr.getRound()));
    }
  }
  override refreshRoundUI(): void {
    super.refreshRoundUI();
    this.drawTalent();
  }
  protected drawTalent(): void {
    const { talent } = gg.gameMgr.battle.left;
    const isOwn = talent instanceof ArenaTalent;
    this.talent.show(isOwn ? { id: talent.id, lv: talent.state.level } : null, isOwn ? talent.saved : null);
  }
  override refreshMainTop(change = 0): void {
    super.refreshMainTop(change);
    this.drawTalent();
  }

  // Talents

  /** The server repeats the theft, and the sunshine from before it, until it has heard what is left. */
  private _beRobbed(subNum: number): void {
    if (subNum <= 0) return;
    this._isRobbed = true;
    gg.gameMgr.subJBNum({ subNum, changeNum: -subNum, formChannel: SUNCHANGE_CHANNEL.battle1v1Talent });
    this._mgr.tellSunshine();
  }

  /** Shows a theft first: the skills that begin the preparation wait until it was seen. */
  protected override openRound(begun: () => void): boolean {
    const isRobbed = this._isRobbed;
    this._isRobbed = false;
    if (isRobbed) {
      gg.audioMgr?.playEffect('game1v1/qgqs_df');
      this.screen.sparkle(this.getYgParent().need('icon'), 'qgss2');
    }
    if (!isRobbed || !gg.gameMgr.isPreparationDue) return super.openRound(begun);
    const { seconds } = EFFECTS.qgss2;
    const open = (): void => {
      // The fight may have begun meanwhile.
      if (!this._isClickStart) super.openRound(begun);
    };
    void gg.tzUtils.blockWhile(() => wait(seconds * 1000));
    this.scheduleOnce(open, seconds, { ignoreSpeed: true });
    return true;
  }

  protected override roundBegun(isNew: boolean): void {
    const save = this._mgr.talentSave;
    const now = gg.gameMgr.getRound();
    const { offers = [], talentLv = 1 } = this._mgr.prepareData ?? {};
    this.drawTalent();
    this._isOfferComing = false;
    if (!save || (save.round < now && isTalentOver(save, now))) {
      if (offers.length === 0) return;
      this._isOfferComing = true;
      this.talent.empty();
      void this._shipGone.then(() => this._offerTalents(now, offers, talentLv));
    }
    // The talent was picked, but the page was closed before it worked.
    else if (!isNew && save.round === now) this._work();
  }

  private _offerTalents(round: number, offers: readonly OfferedTalent[], talentLv: number): void {
    // The fight may have begun meanwhile, or be over.
    if (!this.isValid || this._isClickStart || gg.gameMgr.getRound() !== round) return;
    const shown = (): void => {
      this._isOfferComing = false;
    };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.battleChooseTalent, shown, {
      offers,
      talentLv,
      seconds: gg.gameMgr.getRoundConfig(round).WaitTime,
      left: this._secondsLeft,
      taken: (offer) => this._take(offer),
    });
  }

  private _take({ id, lv }: OfferedTalent): void {
    if (!this.isValid) return;
    const save = { id, lv, round: gg.gameMgr.getRound(), param: null, luncher: false };
    giveTalent(gg.gameMgr.battle, true, arenaTalent(save));
    this._mgr.reqSoloArenaSaveTalentC2S();
    this.drawTalent();
    this.talent.shine();
    this.scheduleOnce(this._work, SEEN, { ignoreSpeed: true });
  }
  private _work(): void {
    if (this._isClickStart) return;
    gg.gameMgr.battle.left.useTalent(undefined, () => {
      if (!this.isValid) return;
      this._mgr.saveRow();
      this.refreshShop();
      this.drawTalent();
    });
  }

  /** Once both players are ready, the fight begins: a player who was ready before the choice would lose it. */
  override onBtStart(): void {
    if (!this._isOfferComing) super.onBtStart();
  }

  /** A talent that was picked just now works before the fight; one that has worked refuses. */
  override onStartClick(keepsSunshine: boolean): void {
    if (this._mgr.talentSave) this._work();
    super.onStartClick(keepsSunshine);
  }

  override hideAll(): void {
    this.talent.hideInfo();
    super.hideAll();
  }

  // The rival

  _onBtRival(): void {
    const { rival, standing } = this._mgr.prepareData ?? {};
    if (rival && standing) ViewMgr.Inst.showResViewWindow(PanelConfigs.SoloRightPreview, null, { rival, standing });
  }

  // The way out

  override onBtnBack(): void {
    const { preparation } = this.duel;
    if (!this.isCanCLick || !preparation) return;
    if (preparation.isReady || this._isClickStart) {
      gg.tzUtils.showToast('已结束备战,暂时无法投降');
      return;
    }
    const text = { content: '是否投降？投降后不会获得任何奖励', leftStr: '是', rightStr: '否' };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, { text, loss: 'left', fn: () => this._giveUp() });
  }
  private get _secondsLeft(): number {
    return Math.floor(((this.duel.preparation?.until ?? 0) - vq_common.servertime.now) / 1000);
  }
  private _giveUp(): void {
    if (this._secondsLeft <= TOO_LATE || this._isClickStart) gg.tzUtils.showToast('即将开始战斗,暂时无法投降');
    else this._mgr.reqRetireRaceC2S();
  }
  private _onGivenUp(isRival: boolean): void {
    if (isRival) this._signSeen ??= wait(this.rivalHead.giveUp() * 1000);
  }

  protected override matchOver(state: PeakFinalsState): void {
    if (state === PeakFinalsState.over) void this._rivalKnown.then(() => this._signSeen).then(open1v1Result);
    else leaveClosedMatch();
  }
}
