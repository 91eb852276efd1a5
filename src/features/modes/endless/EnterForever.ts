import { services } from '#engine';
import { endlessTries } from '#src/battle/run/pveHome';
import { Ecurrency } from '#src/enums/Ecurrency';
import { GlobalSetting } from '#src/enums/GlobalSetting';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isTooNew } from '#src/ui/base/isTooNew';
import { PopupPanel } from '#src/ui/base/PopupPanel';
import { setText } from '#src/ui/kit/fill';
import { ETipID } from '#src/ui/popups/commonRuleTips/ETipID';

export interface EnterForeverData {
  /** Goes on into the endless mode. For a multiplied reward, `granted` is told how many times the server gives it. */
  fn(isMultiplied?: boolean, granted?: (times: number) => void): void;
  /** Ends the run here. */
  fnNo(): void;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    enterForever: EnterForeverData;
  }
}

const CHOICE = 'is_entering_infinite_mode';

/** Asks after ten victories whether to go on into the endless mode. The caller gets exactly one answer. */
export class EnterForever extends PopupPanel<EnterForeverData> {
  static override readonly className: string = 'EnterForever';

  protected override readonly panel = PanelConfigs.enterForever;
  private _data: EnterForeverData | undefined;
  /** When the window came by itself. Its buttons lie over the fight: at first, a tap on them was meant for a spirit. */
  private _since = 0;

  protected override fill(data?: EnterForeverData): void {
    this._data = data;
    this._since = services.wall.now();
    gg.audioMgr?.playEffect('game/enterForever');
    const { challengeNum = 0, pveEndlessDailyNum = 0 } = gg.gameMgr.getPveHomeData() ?? {};
    const [most, price] = this._multiple;
    const times = Math.min(most, endlessTries(gg.gameMgr.getPveHomeData()));
    // With a single try left, a tap tells what is missing.
    const caption = `${Math.max(2, times)}倍奖励`;
    const taken = times > 1 ? `，${caption}仅限宝箱中的金币和钻石，一次用掉${times}次` : '';
    setText(this.$('_tries'), `今日次数：${pveEndlessDailyNum}/${challengeNum}${taken}`);
    setText(this.$('_price')!, `X${price}`);
    setText(this.$('_btOK2'), caption);
  }

  /** The highest multiple of the reward, and its price. N times the reward takes N tries. */
  private get _multiple(): readonly [most: number, price: number] {
    const [most = 0, price = 0] = (gg.gameMgr.getGlobalConfg(GlobalSetting.endlessMultiple)?.globalLock ?? '')
      .split(',')
      .map(Number);
    return [most, price];
  }

  _onBtOK(): void {
    this._answer(true, () => this._data?.fn());
  }

  _onBtNo(): void {
    this._answer(false, () => this._data?.fnNo());
  }

  _onBtOK2(): void {
    const [, price] = this._multiple;
    if (endlessTries(gg.gameMgr.getPveHomeData()) <= 1) gg.tzUtils.showToast('次数不足');
    else if (gg.userMgr.getServerData().diamonds < price) gg.tzUtils.showToast('钻石不足');
    else this._answer(true, () => this._data?.fn(true, (times) => times > 1 && pay(price)));
  }

  _onBtRule(): void {
    gg.audioMgr?.playEffect(SoundConfig.btn);
    ViewMgr.Inst.showResViewWindow(PanelConfigs.commonRuleTips, null, { tipId: ETipID.forever });
  }

  private _answer(isEntering: boolean, tell: () => void): void {
    if (this.isClosing || isTooNew(this._since)) return;
    this.closeWindow();
    gg.gameMgr.setTDData(isEntering, CHOICE);
    tell();
  }
}

/** Takes the diamonds off the player's record; the server has already charged them. */
const pay = (price: number): void =>
  void gg.userMgr.changeCurrency(-price, Ecurrency.Jewel, true, null, false, '秘境多倍挑战消耗钻石');
