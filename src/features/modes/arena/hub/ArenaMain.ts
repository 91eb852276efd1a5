import { ProStuck } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { PVPMallRequest } from '#src/network/requests/pvp';
import { isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PagePanel } from '#src/ui/base/PagePanel';
import { untilKnown } from '#src/ui/base/untilKnown';
import { setText } from '#src/ui/kit/fill';
import { goShop } from '#src/ui/popups/ways/jumps';
import { ShopType } from '#src/ui/popups/ways/menus';
import { PVPMgr } from '../../rooms/PVPMgr';
import { SegmentUiCom } from '../../seasons/SegmentUiCom';
import { prepare1v1Mgr } from '../home/prepare1v1Mgr';
import { ArenaMainMgr } from './ArenaMainMgr';

const doors = [
  ['_btSolo', ProStuck.BattleSolo],
  ['_btRooms', ProStuck.PVP],
] as const;

/** Events after which red points may appear or disappear. */
const redEvents = [
  'SoloLevelAwardReceived',
  'SoloGamePassRewardsNotReceived',
  'pvpRewardsNotReceived',
  'pvpGamePassRewardsNotReceived',
  'OnUpdateRedPot',
] as const;

/** The page that leads to the arena and to the ranked rooms. The records of both are fetched before it opens. */
export class ArenaMain extends PagePanel {
  static override readonly className: string = 'ArenaMain';
  protected override readonly panel = PanelConfigs.arenaMain;

  protected override fill(): void {
    for (const event of redEvents) gg.eventManager.on(event, this._drawDoors, this);
    gg.eventManager.on('TransskyUpdate', this._renew, this);
    this._drawSeasons();
    this._drawDoors();
    this._askShop();
  }

  private _askShop(): void {
    PVPMallRequest.getInstance().reqPvpShopHomePage(
      () => this.isValid && this._drawDoors(),
      () => this.isValid && askLater(this._askShop, this),
    );
  }

  private async _renew(): Promise<void> {
    if (!(await untilKnown(this, () => ArenaMainMgr.Inst.askSeasons()))) return;
    this._drawSeasons();
    this._drawDoors();
  }

  private _drawSeasons(): void {
    const { segmentConfig, soloHomePage: solo } = prepare1v1Mgr.INST;
    const { pvpPlayerData: rooms, pvpScoreConfig } = PVPMgr.Inst;
    if (solo) {
      const { score, specialCompetitionState: results, state: series } = solo;
      this.$('_solo', SegmentUiCom)!.show({ score, series, results, bands: segmentConfig }, null, true);
      setText(this.$('_soloSeason'), `第${solo.seasonId}赛季`);
    }
    if (rooms) {
      const { pvpScore: score, pvpState: series, specialCompetitionState: results } = rooms;
      this.$('_rooms', SegmentUiCom)!.show({ score, series, results, bands: pvpScoreConfig }, null, true);
      setText(this.$('_roomsSeason'), `第${rooms.seasonId}赛季`);
    }
  }

  private _drawDoors(): void {
    for (const [name, feature] of doors) {
      const { show, unLock } = gg.gameMgr.checkProUnlock(feature);
      const door = this.$(name)!;
      door.need('go').active = unLock;
      door.need('closed').active = !unLock;
      setText(door.need('closed/plate/why'), show);
    }
    this.$('_btSolo')!.need('red').active = ArenaMainMgr.Inst.isSoloWaiting;
    this.$('_btRooms')!.need('red').active = PVPMgr.Inst.isWaiting;
    this.$('_btMall')!.need('red').active = PVPMallRequest.getInstance().pvpShopHasRed();
  }

  async _onBtSolo(): Promise<void> {
    if (isUnlocked(ProStuck.BattleSolo)) await ArenaMainMgr.Inst.enterGame1v1();
  }
  async _onBtRooms(): Promise<void> {
    if (isUnlocked(ProStuck.PVP)) await PVPMgr.Inst.enterPVP(true);
  }
  _onBtPlayBack(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.playBackListPanel);
  }
  _onBtEmoji(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.emoji);
  }
  _onBtSeasonTrip(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.seasonTrip);
  }
  _onBtMall(): void {
    goShop({ entranceType: ShopType.ShopPvp });
  }
}
