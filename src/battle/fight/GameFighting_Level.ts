import { join, type Node, stopTweens } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { isAdventure } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { setText } from '#src/ui/kit/fill';
import { GameFighting } from './GameFighting';
import { newcomerReports } from './level/newcomerReports';
import { offers } from './level/offers';
import { rows } from './level/rows';

const TIP_SEEN = 'QUICKTIPSHOW';
const TIP_RUNS = 3;
/** Once the player has chosen this speed, the tip isn't shown any more. */
const TIP_SPEED = 4;

const words: Readonly<Record<RoundResult, string>> = {
  [RoundResult.lost]: '失败',
  [RoundResult.drawn]: '平局',
  [RoundResult.won]: '胜利',
};

/** The fight of an adventure: it shows lives and victories, and offers help when lives run out. */
export class GameFighting_Level extends join(GameFighting, rows, offers, newcomerReports) {
  static override readonly className: string = 'GameFighting_Level';
  static override readonly settings: readonly string[] = ['lifeContent', 'resultJiangBei'];

  /** Ten cells each. A cell shows its child "yz0" when its heart is full or its trophy won. */
  lifeContent!: Node;
  resultJiangBei!: Node;

  protected get isAdventure(): boolean {
    return isAdventure(gg.gameMgr.getGameMode());
  }

  override fightingStart(clip: string | null): void {
    this.lifeContent.active = false;
    this.resultJiangBei.active = false;
    super.fightingStart(clip);
  }

  override beginFight(): void {
    super.beginFight();
    this._reportToFight();
  }

  override refreshQuickUI(): void {
    super.refreshQuickUI();
    const isNews = this.isAdventure && gg.userMgr.getAllRoundNum() >= TIP_RUNS && !gg.storage.getItem(TIP_SEEN);
    this.getQucikBtn().need('quickTipNode').active = isNews;
  }

  override gameQucikClick(): void {
    super.gameQucikClick();
    if (this.quickNum < TIP_SPEED || gg.storage.getItem(TIP_SEEN)) return;
    gg.storage.setItem(TIP_SEEN, 'true');
    this.refreshQuickUI();
  }

  override refreshPlayerInfo(): void {
    super.refreshPlayerInfo();
    this._updateUserTrophy(true, gg.userMgr.getCup());
    this._updateUserTrophy(false, gg.gameMgr.getRightUserInfo().cupNum);
  }

  /** Only adventures tell of trophies and schools, and only those of opponents who have trophies. */
  private _updateUserTrophy(isLeft: boolean, count?: number | null): void {
    const isShown = this.isAdventure && (isLeft || !!count);
    const badge = this._head(isLeft).need('playerTrophy');
    badge.active = isShown;
    setText(badge.need('trophyText'), count ?? 0);
    this.showSchool(isLeft, isShown);
  }

  /** Asks the player a question, and pauses the fight until the answer. `loss` is set if a yes gives the fight up. */
  protected askMeanwhile(content: string, yes: () => void, loss?: 'left'): void {
    const wasPaused = this.isGamePause;
    if (!wasPaused) this.toPause();
    const goOn = (): void => {
      if (this.isValid && !wasPaused) this.resumGame();
    };
    const agree = (): void => {
      // The curtain moves in game time, so the game goes on even if the player had paused the fight.
      if (loss) this.resumGame();
      else goOn();
      if (this.isValid) yes();
    };
    const text = { content, leftStr: '是', rightStr: '否' };
    const data = { text, loss, fn: agree, fnNo: goOn, fnClose: goOn };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, (error) => error && goOn(), data);
  }

  /** The plain result, without what it means for a run. */
  playSuperResult(type: RoundResult, livesShown: number): boolean {
    return super.playResultSkeAni(type, livesShown);
  }

  override playResultSkeAni(type: RoundResult, livesShown: number): boolean {
    this.playSuperResult(type, livesShown);
    if (!this.isAdventure) return true;
    const goOn = (): void => this.emitGameOverEvent(type, livesShown);
    if (type === RoundResult.won) {
      this.showTrophies();
      this._explain(type, goOn);
    } else if (livesShown === 0) goOn();
    else if (gg.userMgr.hasGuide(GUIDETYPE.FRISTLOSE)) this.showLostLives(livesShown, goOn);
    else {
      // The lesson begins while the first hearts break, and their row goes with it.
      this.showLostLives(livesShown);
      this._explain(type, () => {
        stopTweens(this.lifeContent);
        goOn();
        this.lifeContent.active = false;
      });
    }
    return false;
  }

  override emitGameOverEvent(type: RoundResult, failLose: number): void {
    const { gameMgr } = gg;
    gameMgr.reportHpInfo('initial_hp', gameMgr.getLifeNum());
    gameMgr.reportHpInfo('hp_lost', failLose);
    this._offerFilm(() => {
      const over = (): void => super.emitGameOverEvent(type, failLose);
      if (this.isAdventure) this._offerLives(type, over);
      else over();
    });
  }

  override reportGameOver(type: RoundResult): void {
    this._reportResult(type);
    gg.gameMgr.setTDData(words[type], 'battle_result');
    gg.gameMgr.setTDData(this.tempQuickNum, 'battle_speed_multiplier');
  }
}
