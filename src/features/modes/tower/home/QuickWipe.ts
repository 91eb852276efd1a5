import { type Node, RichText, tween } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { askLater } from '#src/network/requests/askServer';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { claim } from '#src/network/requests/claim';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { fillRewards } from '#src/ui/cells/fillRewards';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';
import { CustomList } from '#src/ui/widgets/CustomList';
import { TowerGameMgr } from '../TowerGameMgr';

interface SweepData {
  /** Called when floors were skipped, also if the answer comes after the window was closed. */
  swept?: () => void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    quickWipe: SweepData;
  }
}

function popUp(reward: Node, delay: number): void {
  const { scale } = reward;
  reward.scale = 0;
  tween(reward).delay(delay).to(0.05, { scale }).start();
}

const word = (text: string): string => `<color=#724FBD>${text}</color>`;

/** Lets a player who climbed far last season skip floors for stamina, and still get what these floors bring. */
export class QuickWipe extends PopupPanel<SweepData> {
  static override readonly className: string = 'QuickWipe';
  protected override readonly panel = PanelConfigs.quickWipe;

  private _data: SweepData = {};
  private _mgr = TowerGameMgr.INST;
  /** The server hasn't answered yet: a second tap would be refused, and told so. */
  private _isSweeping = false;

  private get _price(): number {
    return gg.gameMgr.getGlobalConfg(GlobalSetting.towerSweep)?.wayPoint ?? 0;
  }

  protected override fill(data: SweepData = {}): void {
    this._data = data;
    const { lastMaxLayers = 0, sweepLayers = 0 } = this._mgr.towerHomePageData ?? {};
    setText(this.$('_last'), this._mgr.getTowerFloorLevel(Math.max(0, lastMaxLayers - 1)));
    setText(this.$('_goal'), this._mgr.getTowerFloorLevel(sweepLayers));
    const level = this._mgr.getBigCeng(sweepLayers);
    const goal = `是否花费${word(`${this._price}点体力`)}直接扫荡到${word(`第${level}层`)}`;
    this.$('_question', RichText)!.text = `<b>${goal}</b>`;
    setText(this.$('_btOk'), `体力-${this._price}`);
    this._askFound();
  }

  private _askFound(): void {
    CommonRequest.getInstance().toRequest(
      'demonTower/showSweepRewardV1',
      {},
      ({ rewards }) => {
        if (!this.isValid) return;
        const found = this.$('_found')!.need('view/content');
        fillRewards(found.needComponent(CustomList), rewards);
        for (const [i, reward] of found.children.entries()) popUp(reward, 0.1 * i);
      },
      () => this.isValid && askLater(this._askFound, this),
    );
  }

  _onBtRule(): void {
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.quickWipe });
  }

  async _onBtOk(): Promise<void> {
    const price = this._price;
    if (gg.userMgr.TL < price) {
      ViewMgr.Inst.showResViewWindow(PanelConfigs.getTL);
      return;
    }
    if (this._isSweeping) return;
    this._isSweeping = true;
    const reply = await claim('demonTower/sweepV1', {});
    this._isSweeping = false;
    if (!reply) return;
    this._mgr.clearTowerGameData(true);
    gg.userMgr.changeCurrency(-price, Ecurrency.TL, true, null, true, '魔塔扫荡');
    const home = this._mgr.towerHomePageData;
    if (home) {
      const { sweepLayers } = home;
      // The sweep has brought what these floors bring the first time.
      const won = this._mgr.towerRewardConfigs.filter(({ num }) => Number(num) <= sweepLayers);
      Object.assign(home, { isSweep: true, currentLayers: sweepLayers, getFirstRewardIds: won.map(({ id }) => id) });
    }
    gg.gameMgr.getRewardTip(reply.rewards, '魔塔扫荡');
    this._data.swept?.();
    if (this.isValid) this.closeWindow();
    else gg.eventManager.emit('TransskyUpdate');
  }
}
