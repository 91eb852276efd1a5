import type { PaidBy } from '#src/enums/GameConfigs';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { RunItem } from '#src/enums/run';
import type { RoundEnd } from '#src/framework/events/GameEvents';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { paintButton } from '#src/ui/kit/fill';
import type { TipData } from '#src/ui/popups/nomalTipWIndow/nomalTipWIndow';
import { PLANT_PRICE } from '../core/side/trading';
import { hideTips } from './tips';
import { topic } from './topic';

/** Up to this number of runs, the player is only reminded of unspent sunshine, not offered to keep it. */
const NEWCOMER_RUNS = 4;

const resultSounds: Readonly<Record<RoundResult, string>> = {
  [RoundResult.lost]: 'game/fail_eff',
  [RoundResult.drawn]: 'game/p_result_eff',
  [RoundResult.won]: 'game/sucess_eff',
};

/** The way from the shop into the fight, and back. */
export const roundLoop = topic({
  onBtStart(): void {
    const { gameMgr, tzUtils, userMgr } = gg;
    const { battle } = gameMgr;
    if (battle.isActionBegin() || battle.checkPlantIsLevelUp()) {
      tzUtils.showToast('技能进行中，请稍后再试');
      return;
    }
    if (this._isClickStart || this._btnMuteClick) return;
    const sunshine = gameMgr.getJBNum();
    const canKeep = gameMgr.checkCanUseProp(RunItem.keepSunshine).canUse && userMgr.hasGuide(GUIDETYPE.NEWUSER);
    if (sunshine === 0 || !canKeep) this.onStartClick(false);
    else if (userMgr.getAllRoundNum() > NEWCOMER_RUNS) this.showSaveLife();
    else {
      this.onSunshineLeft();
      if (sunshine < PLANT_PRICE) this.onStartClick(false);
      else this._askAboutSunshine();
    }
  },

  _askAboutSunshine(): void {
    const text = {
      titleStr: '阳光还没用完',
      content: '可以继续<color=#68B95F>刷新商店</c>或<color=#68B95F>购买精灵</c>',
      leftStr: '进入战斗',
      rightStr: '考虑一下',
    };
    const goOn = (): void => {
      this.onSunshineLeft(true);
      this.onStartClick(false);
    };
    const data: TipData = { text, fn: goOn, fnNo: () => this.onSunshineLeft(false) };
    ViewMgr.Inst.showResViewWindow(PanelConfigs.nomalTipWIndow, null, data);
  },

  /** Offers to keep the sunshine for the next round. If the offer can't be loaded, the fight begins without it. */
  showSaveLife(): void {
    const { enoughView } = PanelConfigs;
    const begin = (): void => this.onStartClick(false);
    // Paid for already: the player has left this fight in the middle, and fights it again.
    if (gg.gameMgr.savedYgRound === gg.gameMgr.getRound()) {
      this.onStartClick(true);
      return;
    }
    if (!gg.gameMgr.checkCanUseProp(RunItem.keepSunshine).canUse) {
      begin();
      return;
    }
    const round = gg.gameMgr.getRound();
    const cb = (by: PaidBy): void => {
      // A share may count only after the player has begun the fight without it.
      if (!this.isValid || this._isClickStart || gg.gameMgr.getRound() !== round) return;
      gg.gameMgr.saveYgNum++;
      gg.gameMgr.savedYgRound = round;
      this.onHelped(null, by);
      this.onStartClick(true);
    };
    const data = { type: null, propsId: RunItem.keepSunshine, cb, cbNo: begin };
    const offer = (): void => ViewMgr.Inst.showResViewWindow(enoughView, null, data);
    void gg.tzUtils.blockWhile(() => gg.panelRouter.loadAsync(enoughView)).then(offer, begin);
  },

  onStartClick(keepsSunshine: boolean): void {
    const { audioMgr, gameMgr, tzUtils } = gg;
    if (this._isClickStart || !this.isCanCLick || !gameMgr.getLocalInitOver()) return;
    if (!this.gameFightCom?.isValid) {
      void this._fetchFight(keepsSunshine);
      return;
    }
    this.markStart(true);
    // Ends what blocks the screen only for a moment: it would free the screen before the fight.
    tzUtils.hideBlock();
    void tzUtils.showBlock();
    audioMgr?.playEffect('main/mainBtn');
    paintButton(this.getStartBtn(), 'gray');
    this.hideAll();
    hideTips(this.shopNode, this.buyedNode);
    this._dropNews();
    this._reportStart(gameMgr.getJBNum(), keepsSunshine);
    this._beginFilm();
    gameMgr.endPreparation(keepsSunshine, (leftover) => {
      if (this.isValid) this.readyEnterGame(keepsSunshine, leftover);
      else tzUtils.hideBlock();
    });
    // Where a countdown ends the preparation, a lesson may still be on.
    ViewMgr.Inst.hideGuidPanel();
  },

  /** Loads the fight's screen, which failed to load when the panel opened. */
  async _fetchFight(keepsSunshine: boolean): Promise<void> {
    const { gameMgr, tzUtils } = gg;
    const round = gameMgr.getRound();
    await tzUtils.blockWhile(() => this.needFight());
    // Where players meet, the next round may have come meanwhile.
    if (this.isValid && this.gameFightCom && gameMgr.getRound() === round) this.onStartClick(keepsSunshine);
  },

  /** `leftover` is the sunshine that was left, kept or not. */
  readyEnterGame(_keepsSunshine: boolean, _leftover: number): void {
    this.enterGame();
  },

  enterGame(): void {
    this.gameFightCom?.checkMap();
    // Loads the pictures of the player's row now, so that the closed curtain only waits for the opponent's.
    void this.screen.bring(gg.gameMgr.battle);
    this.showCommonWoterAni(false, () => {
      if (!this.isValid || !this.gameFightCom) {
        this.showCommonWoterAni(true, () => gg.tzUtils.hideBlock());
        return;
      }
      this._endSunshineAnis();
      this.mainNode.active = false;
      this.gameFightCom.node.active = true;
      this.goFighting();
    });
  },

  goFighting(): void {
    this.gameFightCom?.fightingStart(null);
  },

  /** The curtain around fights; `isOpen` uncovers what is behind it. */
  showCommonWoterAni(isOpen: boolean, done?: () => void): void {
    gg.tzUtils.showCommonAni1(isOpen, done);
  },

  /** Called when the fight is over. The run's lives and wins include its result already. */
  showResult(result: RoundEnd): void {
    const { audioMgr, tzUtils } = gg;
    tzUtils.hideBlock();
    vq_common.platform.stopRecordVideo();
    audioMgr?.stopBgm();
    audioMgr?.playEffect(resultSounds[result.type ?? RoundResult.lost]);
    this.scheduleOnce(() => this._offerFilm(() => this.showReusltPanel(result)), result.waitTime ?? 2);
  },

  /** Shows the preparation again, with the row as it is after the fight. */
  plantToMain(done?: () => void): void {
    gg.eventManager.emit('PlantToMain');
    this.mainNode.active = true;
    if (this.gameFightCom?.isValid) this.gameFightCom.node.active = false;
    const { battle } = gg.gameMgr;
    gg.gameMgr.backToShop();
    this.screen.attach(battle);
    this.refreshShop();
    this.refreshRoundUI();
    this._initBuffCardView();
    // A device may have slept since the player chose something in an earlier round.
    this.hideAll();
    this.markStart(false);
    paintButton(this.getStartBtn(), 'green');
    this.updateWatchPreState();
    done?.();
  },

  /** Back from a fight: the next preparation begins behind the curtain. `seen` runs when that is open. */
  returnToShop(seen?: () => void): void {
    const { tzUtils } = gg;
    void tzUtils.showBlock();
    const open = (): void => {
      tzUtils.hideBlock();
      if (this.isValid) seen?.();
    };
    const change = (): void => {
      if (this.isValid) this._changeToShop();
      this.showCommonWoterAni(true, open);
    };
    this.showCommonWoterAni(false, change);
  },

  _changeToShop(): void {
    this.plantToMain();
    gg.audioMgr?.playBgm('game/gameMainBg');
    gg.gameMgr.beginPreparation();
  },

  /** Called when the run is over while the panel is still open. */
  onGameOverClear(): void {
    gg.gameMgr.clearTempPlant();
  },
});
