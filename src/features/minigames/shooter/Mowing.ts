import { Label, type Node, ProgressBar, Skeleton, services } from '#engine';
import { playAnimalWindowClose, playAnimalWindowOpen } from '#src/framework/effects/popups';
import { gg } from '#src/framework/gg';
import { loadDragonData } from '#src/framework/loading/skeletons';
import type { HideRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { PagePanel } from '#src/ui/base/PagePanel';
import { setText } from '#src/ui/kit/fill';
import { setTitle } from '#src/ui/kit/windows';
import { Field, SKILL_KILL_STEP, type Upgrade, WIN_KILL_COUNT } from './Field';
import { FieldView, PLAYER } from './FieldView';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    Mowing: undefined;
  }
}

/** The survival shooter: a plant shoots by itself, the player chooses what makes it stronger. */
export class Mowing extends PagePanel<undefined> {
  static override readonly className: string = 'Mowing';
  protected override readonly panel = PanelConfigs.Mowing;
  protected override readonly exit = 'none';

  private _field: Field | null = null;
  private _kills = 0;

  private get _view(): FieldView {
    return this.$('_field', FieldView)!;
  }

  protected override fill(): void {}

  override hide(request: HideRequest): void {
    this._field = null;
    request.onHided();
  }

  _onBtStartGame(): void {
    if (this._field) return;
    this.$('_startGameNode')!.active = false;
    this._startGame();
  }

  private _startGame(): void {
    this._field = new Field(services.random);
    this._view.begin(this._field);
    this._showKills();
  }

  override update(dt: number): void {
    const field = this._field;
    if (!field?.isRunning) return;
    field.border = this.node.width / 2;
    this._view.follow(field.advance(dt));
    if (field.kills !== this._kills) this._showKills();
    if (field.state === 'choosing') {
      this._view.hold(true);
      this._open('_selectSkill');
    } else if (!field.isRunning) this._gameEnd();
  }

  private _showKills(): void {
    this._kills = this._field!.kills;
    this.$('_kills', ProgressBar)!.progress = this._kills / WIN_KILL_COUNT;
    setText(this.$('_count'), this._kills);
    for (let i = 0; this.$(`_mark${i}`); i++) {
      this.$(`_mark${i}`)!.need('on').active = this._kills >= (i + 1) * SKILL_KILL_STEP;
    }
  }

  _onBtSelect1(): void {
    this._choose('attack');
  }
  _onBtSelect2(): void {
    this._choose('whirlwind');
  }
  _onBtSelect3(): void {
    this._choose('penetrate');
  }

  /** Applies an upgrade. A second tap, while the window closes, finds the game running and does nothing. */
  private _choose(upgrade: Upgrade): void {
    if (this._field?.state !== 'choosing') return;
    this._field.choose(upgrade);
    this._view.hold(false);
    if (upgrade === 'whirlwind') gg.audioMgr?.playEffect('fruit/longjuanfeng');
    this._shut('_selectSkill');
  }

  private _gameEnd(): void {
    const isWon = this._field?.state === 'won';
    this._view.clear();
    setTitle(this.$('_gameResult')!.need('content/titlePlate/title').needComponent(Label), isWon ? '胜利！' : '失败');
    setText(this.$('_score'), isWon ? '草地守住了！' : `消灭了${this._kills}个僵尸，差一点点！`);
    gg.audioMgr?.playEffect(isWon ? 'game/sucess_eff' : 'game/fail_eff');
    this._open('_gameResult');
    const living = this.$('_resultSke', Skeleton)!;
    loadDragonData(PLAYER, (data) => {
      if (!living.isValid) return;
      living.data = data;
      living.play(isWon ? 'win' : 'lose', 1, 1, () => living.play('idle', 0));
    });
  }

  _onBtReplay(): void {
    if (!this._isOver) return;
    this._startGame();
    this._shut('_gameResult');
  }

  private get _isOver(): boolean {
    return this._field?.state === 'won' || this._field?.state === 'lost';
  }

  _onBtQuit(): void {
    if (this._isOver) this._onBtClose();
  }

  private _open(name: string): void {
    const window = this.$(name)!;
    window.active = true;
    playAnimalWindowOpen(window.need('content'));
  }

  private _shut(name: string): void {
    const window: Node = this.$(name)!;
    playAnimalWindowClose(window.need('content'), () => {
      window.active = false;
    });
  }
}
