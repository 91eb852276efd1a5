import { GameFighting } from '#src/battle/fight/GameFighting';
import { missionTeam } from '#src/battle/run/opponents/missionRows';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import type { HideRequest, ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { tellLoadFailure } from '#src/start/loadForSure';
import { setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { DispatchMgr } from './DispatchMgr';

/** Missions have the same ground for everybody; the one that a player chooses is for adventures. */
const GROUND = 1;
const SPEED = 3;
/** Seconds for which the result is shown. */
const READING = 2;
/** The parts of the result, without the buttons below it. */
const PLATE = ['dim', 'rays', 'heroes', 'win', 'equal', 'lose'];

export interface LayerFight {
  /** The mission's type: the school of its plants. */
  type: number;
  /** Number of layers passed before the fight. */
  layers: number;
  plantIds: readonly number[];
  /** The server's verdict: true for a victory. */
  result: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GameFighting_dispatch: LayerFight;
  }
}

/** The fight for a layer of a mission. Both rows are those that the server has let fight, so it ends in the same way. */
export class GameFighting_dispatch extends GameFighting {
  static override readonly className: string = 'GameFighting_dispatch';

  private _optionData!: LayerFight;
  private _musicBefore = '';

  override onLoad(): void {
    super.onLoad();
    this.gameUINode.active = false;
  }

  override initGameMap(): void {
    this.initBossGameMap(GROUND);
  }

  override async show({ data, onShowed }: ShowRequest<LayerFight>): Promise<void> {
    const { gameMgr } = gg;
    this._musicBefore = gg.audioMgr?.cururl ?? '';
    this._optionData = { ...data! };
    onShowed();
    const isReady = await upper.features.loadBattles().then(
      () => true,
      (error) => this.isValid && tellLoadFailure('battles', error),
    );
    if (!this.isValid) return;
    if (!isReady) {
      this._onBtClose();
      return;
    }
    gameMgr.resetGameData(this);
    this._fight();
    // The first rows drop in at this speed already.
    this.setSpeed(SPEED);
  }

  private _fight(): void {
    const { layers, plantIds, type } = this._optionData;
    const { battle } = gg.gameMgr;
    this.unschedule(this._clearResult);
    this.screen.detach();
    gg.gameMgr.clearAllPlant();
    DispatchMgr.Inst.setLayersCfg(type, layers);
    battle.setRow(
      missionTeam(plantIds, (id) => gg.userMgr.getMyPlant(id)?.level ?? 0),
      true,
    );
    setText(this.node.need('layerNum'), `第${layers + 1}层`);
    this.setTempQuickNum(SPEED);
    this.fightingStart(null);
  }

  /** The fight begins without an opening animation. */
  override showOpenAni(): void {
    this.showOpenAniOver();
  }
  override playTeamTypeAni(): void {}
  override refreshQuickUI(): void {}
  override refreshTopBtn(): void {}
  override refreshPlayerInfo(): void {}
  override toPause(): void {}
  /** Nothing is told about the units: their skills don't count here. */
  override onInGameTouchPlant(): void {}

  /** Costs no lives: the fight belongs to no run. */
  override endRound(): number {
    return 0;
  }

  override playResultSkeAni(type: RoundResult): boolean {
    const { result, type: mission } = this._optionData;
    // A plant may have grown since the server's fight, whose result counts.
    const seen = result ? RoundResult.won : type === RoundResult.won ? RoundResult.lost : type;
    this._showPlate(true);
    super.playResultSkeAni(seen, 0);
    this.scheduleOnce(this._clearResult, READING);
    const hasNext = result && !DispatchMgr.Inst.isLayersEnd(mission);
    this.$('_btNext')!.active = hasNext;
    this.$('_btBack')!.active = !hasNext;
    return false;
  }

  /** The result makes way for the field; its buttons wait for the player. */
  private _clearResult(): void {
    this._showPlate(false);
  }
  private _showPlate(isShown: boolean): void {
    for (const part of PLATE) this.result_ske.node.need(part).active = isShown;
  }

  /** Fights for the next layer with the same plants. One request at a time: the button waits for its answer. */
  async _onBtNext(): Promise<void> {
    const { layers, plantIds, type } = this._optionData;
    const result = await DispatchMgr.Inst.fight(type, plantIds);
    if (result === null || !this.isValid) return;
    this._optionData = { type, plantIds, result, layers: layers + 1 };
    this._fight();
  }

  _onBtBack(): void {
    this._onBtClose();
  }

  _onBtClose(): void {
    this.fight?.stop();
    gg.panelRouter.hide({ panel: PanelConfigs.GameFighting_dispatch });
  }

  override hide({ onHided }: HideRequest): void {
    onHided();
    const { gameMgr } = gg;
    gameMgr.leaveBattle();
    gameMgr.clearGameCom();
    gg.audioMgr?.playBgm(this._musicBefore);
  }
}
