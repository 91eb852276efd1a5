import { convertPoint, tween } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { FeadBackMgr } from '#src/features/menu/feedback/FeadBackMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { topic } from './topic';

const POINTER_SECONDS = 3;
const [FIRST_RUN, LAST_RUN] = [2, 6];
const TROPHY_RUNS = 4;

const SUMMON_SECONDS = 8;
/** The hint at the summoning tree shows for this long, and then hides for as long. */
const CALL_SECONDS = 10;
const CALL_DIAMONDS = 200;

/** Whether no panel lies over the lobby or is about to open. Notices don't count. */
export const isAlone = (): boolean => ViewMgr.Inst.present.join() === PanelConfigs.mainUiPanel.prefabPath;

/** While the player does nothing, hints show what could be next. */
export const hints = topic({
  _mainCheckOver(): void {
    if (!this.isValid) return;
    this.scheduleOnce(this._checkFiger, POINTER_SECONDS);
    this.scheduleOnce(this._showZhaoHuanTip, SUMMON_SECONDS);
    if (FeadBackMgr.Inst.isOffered) void FeadBackMgr.Inst.getOrderNewMessage();
  },

  _checkFiger(): void {
    const runs = gg.userMgr.getAllRoundNum();
    const finger = this.at('finger');
    finger.active = isAlone() && runs >= FIRST_RUN && runs <= LAST_RUN && !gg.userMgr.is011PrePlayer();
    const trophies = this.at('btnTrophy');
    const isTrophy = runs >= TROPHY_RUNS && trophies.active && this.isRed('btnTrophy');
    const target = isTrophy ? trophies : this.at('btnMaoXian');
    finger.scale = isTrophy ? 0.8 : 1;
    finger.position = convertPoint(target, finger.parent!);
  },

  hideFinger(): void {
    this.at('finger').active = false;
  },

  _showZhaoHuanTip(): void {
    const { userMgr } = gg;
    const canDraw = userMgr.getServerData().diamonds >= CALL_DIAMONDS && userMgr.hasGuide(GUIDETYPE.LOTTERYCARD);
    const tree = this.at('zhaomu');
    if (!canDraw || !tree.active) return;
    const tip = this.at('zhaoHuanTip');
    const { x, y } = convertPoint(tree, tip.parent!);
    tip.setPosition(x, y + tree.height / 2);
    tip.scale = 0;
    tip.active = true;
    tween(tip).to(0.2, { scale: 1 }, 'backOut').start();
    this.scheduleOnce(this._hideZhaoHuanTip, CALL_SECONDS);
  },

  _hideZhaoHuanTip(): void {
    const tip = this.at('zhaoHuanTip');
    tween(tip)
      .to(0.2, { scale: 0 })
      .call(() => (tip.active = false))
      .start();
    this.scheduleOnce(this._showZhaoHuanTip, CALL_SECONDS);
  },

  /** Hides the hints when a panel opens. */
  clearFigerTimer(): void {
    for (const hint of [this._checkFiger, this._showZhaoHuanTip, this._hideZhaoHuanTip]) this.unschedule(hint);
    this.hideFinger();
    this.at('zhaoHuanTip').active = false;
    this._hideInfoBtn();
  },
});
