import type { Steps } from '#src/battle/core/steps';
import type { DuelFight } from '#src/battle/run/Duel';
import type { RoundResult } from '#src/enums/RoundResult';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import type { MuteBackMain } from '#src/framework/panels/PanelRouter';
import { tellLoadFailure } from '#src/start/loadForSure';
import { upper } from '#src/upper/index';
import { headName } from '../heads';
import { GameFighting_Match } from './GameFighting_Match';

const NAME_LENGTH = 8;

/** A page that plays earlier fights, or those of others, one after the other. The left seat stands on the left. */
export abstract class GameFighting_Replay<Data> extends GameFighting_Match {
  static override readonly className: string = 'GameFighting_Replay';

  protected abstract readonly panel: PanelRecord<Data>;
  private _played: DuelFight | null = null;
  private _musicBefore = '';
  private _isLeaving = false;
  /** The curtain is closed until the next fight is ready. */
  private _isCovered = false;
  /** True once the battles are loaded, without which no fight can be shown. */
  protected isReady = false;

  /** Called when the page is ready for its first fight, which `play` shows. */
  protected abstract begin(data?: Data): void;
  /** Seconds between the end of a fight and what follows it. */
  protected get rest(): number {
    return 0.5;
  }
  /** Called when the player has had time to see how the fight ended. */
  protected abstract over(): void;

  protected override get played(): DuelFight {
    return this._played!;
  }
  protected override readonly isViewerLeft: boolean = true;

  override nameOf(name?: string | null): string {
    return headName(name, NAME_LENGTH);
  }

  override async show({ data, onShowed }: ShowRequest<Data>): Promise<void> {
    this._musicBefore = gg.audioMgr?.cururl ?? '';
    this.node.opacity = 0;
    onShowed();
    // A player who has just come to the lobby may open this page before the battles are loaded.
    this.isReady = await upper.features.loadBattles().then(
      () => true,
      (error) => this.isValid && !this._isLeaving && tellLoadFailure('battles', error),
    );
    if (!this.isValid || this._isLeaving) return;
    if (!this.isReady) {
      this._leave();
      return;
    }
    gg.gameMgr.resetGameData(this);
    this.begin(data);
  }

  /** Starts a fight behind a curtain, whatever moment the fight before has reached. */
  protected play(fight: DuelFight): void {
    if (this._isLeaving) return;
    this.callOff();
    this.unscheduleAll();
    const start = this._step(() => {
      this._isCovered = true;
      this.node.opacity = 255;
      this.fight?.stop();
      this.screen.detach();
      gg.gameMgr.clearAllPlant();
      this._played = fight;
      this.fightingStart(null);
    });
    gg.tzUtils.showCommonAni1(false, () => {
      if (this.isValid && !this._isLeaving) start();
      else gg.tzUtils.showCommonAni1(true);
    });
  }

  override showCommonWoterAni(isOpen: boolean, done?: () => void): void {
    this._isCovered = !isOpen;
    super.showCommonWoterAni(isOpen, done);
  }

  /** A live match may end, or the player's own begin, before the fight shows: the curtain is still closed then. */
  override onDestroy(): void {
    super.onDestroy();
    if (this._isCovered) gg.tzUtils.showCommonAni1(true);
  }

  override fightingStart(clip: string | null): void {
    this._button('back').active = false;
    super.fightingStart(clip);
  }
  /** Both rows stand: now the player can leave. */
  override lunchFightSkill(): void {
    super.lunchFightSkill();
    this._button('back').active = true;
  }

  /** The dice are rolled for the two players, not for those who watch. */
  override *rollDice(): Steps {}

  /** The rows show how the fight has ended; the large result is for those who fight. */
  override playResultSkeAni(_type: RoundResult, _loss: number): boolean {
    return true;
  }
  override emitGameOverEvent(): void {
    // A fight that was cut off early may not have come to where the player can leave.
    this._button('back').active = true;
    this.scheduleOnce(() => this.over(), this.rest, { ignoreSpeed: true });
  }

  override onBtnBack(): void {
    if (this._isLeaving) return;
    gg.audioMgr?.playEffect(SoundConfig.btn);
    this._leave();
  }
  override _leave(data?: MuteBackMain): void {
    if (this._isLeaving) return;
    this._isLeaving = true;
    this.unscheduleAll();
    this.fight?.stop();
    gg.panelRouter.hide({ panel: this.panel, data });
  }

  override hide({ onHided }: HideRequest): void {
    onHided();
    const { gameMgr } = gg;
    gameMgr.leaveBattle();
    gameMgr.clearGameCom();
    gg.audioMgr?.playBgm(this._musicBefore);
  }
}
