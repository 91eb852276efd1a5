import { EditBox } from '#engine';
import type { GamePlay } from '#src/battle/prepare/GamePlay';
import { Blessings } from '#src/battle/run/Blessings';
import { RoundResult } from '#src/enums/RoundResult';
import { GAMEMODE, SUNCHANGE_CHANNEL } from '#src/enums/run';
import { BuffView } from '#src/features/modes/blessings/BuffView';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { plantRow } from '#src/player/plants/plantRows';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { fightAgainst } from './fightAgainst';
import { GmCmd } from './GmCmd';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    debugPanel: undefined;
  }
}

const GAIN = 100;
const MOST_CARDS = 2;

const isRanked = (): boolean => gg.gameMgr.getGameMode() === GAMEMODE.pvp;

/** Lets testers change the run that they are in. */
export class ZbugPrefab extends PopupPanel<undefined> {
  static override readonly className: string = 'ZbugPrefab';
  protected override readonly panel = PanelConfigs.debugPanel;
  protected override readonly entrance = 'none';
  protected override readonly exit = 'none';

  protected override fill(): void {
    setText(this.$('_onShowBgClick'), gg.userMgr.showBg ? '隐藏背景' : '显示背景');
    if (isRanked()) this.$('_onLockRightPlantText', EditBox)!.placeholder = 'id,壳,星级,血,攻,…|…';
  }

  onBtnClose(): void {
    this.closeWindow();
  }

  private _text(method: string): string {
    return this.$(`_${method}Text`, EditBox)!.text.trim();
  }

  private _number(method: string): number {
    return Number(this._text(method)) || 0;
  }

  onResetOnline(): Promise<void> {
    return GmCmd.Inst.onResetOnline();
  }

  onJBClick(): void {
    const gain = this._number('onJBClick');
    const formChannel = SUNCHANGE_CHANNEL.video;
    gg.gameMgr.subJBNum({ subNum: -gain, changeNum: gain, skillTimeCostSunShine: false, formChannel });
  }

  onLifeClick(): void {
    gg.gameMgr.subLifeNum(-this._number('onLifeClick'));
  }

  // What the shop offers next, and whom the player fights

  onShopClick(): void {
    gg.gameMgr.debugShopList = this._text('onShopClick');
    if (gg.gameMgr.debugShopList) this._refresh();
  }

  onShopFoodClick(): void {
    gg.gameMgr.debugShopFoodList = this._text('onShopFoodClick');
    if (gg.gameMgr.debugShopFoodList) this._refresh();
  }

  private _refresh(): void {
    (gg.gameMgr.getGamePlayCom() as GamePlay | null)?.onRefreshShopClick();
  }

  /**
   * Sets the opponent's row. A ranked room chooses the opponents itself: there the fight shows how the player's current
   * row would do against this row.
   */
  onLockRightPlant(): void {
    const row = this._text('onLockRightPlant');
    if (isRanked()) gg.gameMgr.debugBattleList = row && JSON.stringify(fightAgainst(row));
    else gg.gameMgr.debugRightList = row;
  }

  onBattleClick(): void {
    gg.gameMgr.debugBattleList = this._text('onBattleClick');
  }

  // The player's progress

  onRoundEdit(): void {
    gg.userMgr.data.roundAllNum = this._number('onRoundEdit');
  }

  onWinRoundEdit(): void {
    const wins = this._number('onWinRoundEdit');
    const mode = gg.gameMgr.getGameMode();
    for (let i = 0; i < wins; i++) {
      gg.gameMgr.settRoundType(RoundResult.won);
      // The server settles an adventure by the rounds reported to it.
      if (mode === GAMEMODE.nomal) gg.gameMgr.reportRound(RoundResult.won);
    }
    const tower = TowerGameMgr.INST;
    if (mode === GAMEMODE.tower) tower.setTowerFloor(tower.getTowerFloor(true) + wins);
  }

  onTowerClick(): void {
    GmCmd.Inst.debugProgressScale = this._number('onTowerClick');
  }

  onAddInviteCount(): void {
    gg.userMgr.gmAddInviteCount.push({});
  }

  // Plants and blessings

  onSetSevenDay(): void {
    this._strengthen('onSetSevenDay', 0, GAIN);
  }

  onSetSevenDayHp(): void {
    this._strengthen('onSetSevenDayHp', GAIN, 0);
  }

  private _strengthen(method: string, hp: number, att: number): void {
    const scale = gg.gameMgr.getGameMode() === GAMEMODE.tower ? GmCmd.Inst.debugProgressScale : 1;
    const row = gg.gameMgr.battle.getAllPlants();
    for (const place of this._text(method).split('|').filter(Boolean))
      row[Number(place)]?.addBuffData(hp * scale, att * scale);
  }

  onLookCardWidght(): void {
    const id = this._number('onLookCardWidght');
    const rank = plantRow(id)?.rank ?? 0;
    const weight = gg.gameMgr.battle.left._cardList[rank - 1]?.[id] ?? 0;
    console.log('card weight', id, weight);
    gg.tzUtils.showToast(`${id}: ${weight}`);
  }

  onBuffCardView(): void {
    const blessings = Blessings.Inst;
    const isOpen = blessings.checkBuffCardValidGameMode() && gg.userMgr.getAllRoundNum() > 0;
    if (isOpen && blessings.getUnlockBuffCard().length > 0) ViewMgr.Inst.showResViewWindow(PanelConfigs.buffView);
  }

  onBuffCardIDsClick(): void {
    const debugData = this._text('onBuffCardIDsClick').split('|').map(Number).slice(0, MOST_CARDS);
    const view = gg.panelRouter.getPanel(PanelConfigs.buffView)?.getComponent(BuffView);
    if (gg.gameMgr.getGameMode() === GAMEMODE.nomal) view?.show({ data: { debugData }, onShowed() {} });
  }

  onShowBgClick(): void {
    gg.userMgr.showBg = !gg.userMgr.showBg;
    this.fill();
  }
}
