import { EdgeAlign, type Node, touches, wait as waitFor } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { RoundResult } from '#src/enums/RoundResult';
import { gg } from '#src/framework/gg';
import { ReportDef } from '#src/framework/logger/ReportDef';
import { type HideRequest, PanelComponent, type ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import type { GuideData, GuideParameter } from '#src/start/navigation/GuideNavigation';
import { isAtHome } from '#src/start/navigation/isAtHome';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { ReportMgr } from '#src/start/reports/ReportMgr';
import { isSeen } from './boxes';
import { flows, ofLobby } from './flows/index';
import { endFirstEntry } from './flows/opening';
import type { GuideMask, GuidePicture, Target } from './GuideMask';
import type { GuideStory } from './GuideStory';
import type { Line } from './speakers';

const { NEWUSER, NONE } = GUIDETYPE;
/** Seconds after which the overlay closes if the step's target has gone from the screen, or the player has left. */
const LOST = 1.5;
/** Seconds for which a picture stays, whatever the player taps. Then comes the prompt to go on. */
const SEEN = 1.5;
/** A picture that hasn't loaded by then is skipped. */
const PICTURE_MS = 8000;
/** The picture that comes without a sound. */
const SILENT: GuidePicture = 'hecheng';

/**
 * Where the button to skip covers no text: in a battle below names and sunshine, elsewhere between a page's title and
 * what the player owns.
 */
const WAY_OUT = {
  battle: { left: null, right: 120, top: 102 },
  page: { left: 308, right: null, top: 12 },
} as const;

/** What the player has to do before the next step. */
export type Waiting =
  /** The player uses what the step points at. */
  | 'use'
  /** A tap anywhere. */
  | 'tap'
  /** A tap anywhere, with the prompt "点击继续". */
  | 'prompt';

export interface MaskStep {
  text?: string;
  /** In place of the text. */
  picture?: GuidePicture;
  /**
   * What the step points at. If absent, the whole screen is dark; if null, the target isn't there, and the flow waits
   * for another time.
   */
  at?: Target | null;
  /** A finger taps the target, or a node in it. */
  finger?: boolean | Node;
  /** The finger draws the target to this node instead. */
  drawnTo?: Node | null;
  wait?: Waiting;
}

/** What is shown by `act` as long as no window lies over `node`. */
interface ShownOver {
  node: Node;
  act: () => void;
  isCovered: boolean;
}

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    GuideNew: GuideData;
  }
}

/** The tutorial above everything else: one flow at a time, step by step. */
export class GuideNew extends PanelComponent<GuideData> {
  static override readonly className: string = 'GuideNew';
  static override readonly settings: readonly string[] = [
    'maskGuideNode',
    'storyGuide',
    'continueNode',
    'senceBtnNode',
    'jumpNode',
  ];

  maskGuideNode!: GuideMask;
  storyGuide!: GuideStory;
  /** The prompt "点击继续". */
  continueNode!: Node;
  /** Takes taps on the whole screen. */
  senceBtnNode!: Node;
  jumpNode!: Node;

  /** What the caller has handed over for some steps. */
  _parmData: GuideParameter = {};
  private _isTemp = false;
  private _canClick = true;
  private _onSreenClickFn: (() => void) | null = null;
  private _guideType = NONE;
  private _guideStep = -1;
  private _lostFor = 0;
  private _shownOver: ShownOver | null = null;
  /** Counts the steps that were shown, to know whether a step is still the current one. */
  private _shown = 0;

  getGuideType(): GUIDETYPE {
    return this._guideType;
  }
  getGuideStep(): number {
    return this._guideStep;
  }
  /**
   * Changes the current step, for steps that lead on to another one by themselves. The new one is then stored as
   * reached.
   */
  setGuideStep(step: number): void {
    this._guideStep = step;
  }

  override show({ data, onShowed }: ShowRequest<GuideData>): void {
    onShowed();
    this._parmData = data.parmData ?? {};
    this._guideType = data.g_Type;
    this._guideStep = data.g_step;
    this._isTemp = data.isTemp;
    this.hideALl();
    // A finger that is still down could open something below the lesson, where nothing can be closed.
    touches.interrupt();
    // A player who has gone on while the lesson was loading is taught another time.
    const lobby = gg.panelRouter.getPanel(PanelConfigs.mainUiPanel);
    const isLate = lobby && (!lobby.activeInTree || gg.panelRouter.isUnderWindow(lobby));
    if (ofLobby[data.g_Type] && isLate) this.onBtnHide();
    else this._showGuideView();
  }

  override hide({ onHided }: HideRequest): void {
    this._guideType = NONE;
    this._guideStep = -1;
    this.hideALl();
    onHided();
  }

  showNextGuide(data?: GuideParameter): void {
    if (data) this._parmData = { ...this._parmData, ...data };
    this._guideStep++;
    this._showGuideView();
  }

  /** Whether the step that was the `nth` to be shown is still on the screen. */
  private _isOn(nth: number): boolean {
    return this._shown === nth && this._guideType !== NONE;
  }

  /** Hides everything but the button to skip. */
  hideALl(): void {
    this.maskGuideNode.node.active = false;
    this.storyGuide.node.active = false;
    this.continueNode.active = false;
    this.senceBtnNode.active = false;
    this._canClick = true;
    this._onSreenClickFn = null;
    this._lostFor = 0;
    this._shownOver = null;
  }

  /** Shows the current step, also one that was set with `setGuideStep`. */
  _showGuideView(): void {
    const [type, asked, isTemp] = [this._guideType, this._guideStep, this._isTemp];
    const shown = ++this._shown;
    gg.audioMgr?.playEffect('guid/guideStep');
    this.hideALl();
    this.jumpNode.active = true;
    const isBattle = gg.gameMgr.getGamePlayCom() ?? gg.gameMgr.getGameFightCom();
    Object.assign(this.jumpNode.needComponent(EdgeAlign), isBattle ? WAY_OUT.battle : WAY_OUT.page);
    this._track('展示');
    const step = flows[type]?.[asked];
    if (step) step(this);
    else this.onBtnHide();
    ReportMgr.inst.reportGameEvent(10_000 * type + asked);
    // A step that has led on to another one by itself is passed: the other one is stored already.
    if (type !== NEWUSER || isTemp || !step || this._shown !== shown) return;
    // The step may have closed the overlay.
    gg.userMgr.setGuideTypeStep(NEWUSER, this._isOn(shown) ? this._guideStep : asked);
  }

  // What steps show

  /**
   * Shows something as long as no window lies over the node. The player may have opened one before the lesson came, or it
   * may open late, after a slow answer.
   */
  whenFree(node: Node | null | undefined, act: () => void): void {
    this.hideALl();
    const isCovered = !!node && gg.panelRouter.isUnderWindow(node);
    this.jumpNode.active = !isCovered;
    if (node) this._shownOver = { node, act, isCovered };
    if (!isCovered) act();
  }

  showStoryGuide(lines: readonly Line[], done: () => void = () => this.showNextGuide()): void {
    const [line, ...rest] = lines;
    this.hideALl();
    if (!line) {
      done();
      return;
    }
    this.showContinue(false);
    this._canClick = false;
    this.storyGuide.say(line, () => {
      this._canClick = true;
    });
    const goOn = (): void => {
      gg.audioMgr?.playEffect('guid/guideStep');
      this.showStoryGuide(rest, done);
    };
    this._onSreenClickFn = rest.length > 0 ? goOn : done;
  }

  showMaskGuide(step: MaskStep): void {
    if (step.at === null) this.onBtnHide();
    else this.whenFree(step.at?.node, () => this._showMask(step));
  }

  private _showMask({ text = '', picture, at, finger = false, drawnTo, wait = 'use' }: MaskStep): void {
    const { maskGuideNode: mask } = this;
    mask.node.active = true;
    if (wait !== 'use') this.showContinue(false);
    this._canClick = false;
    if (picture) this.jumpNode.active = false;
    const shown = this._shown;
    mask.say('');
    mask.point(at ?? null, () => {
      // The lesson may have closed meanwhile.
      if (!this._isOn(shown)) return;
      if (finger) mask.showMaskFinger(finger === true ? null : finger, drawnTo);
      if (picture) {
        void this._showPicture(picture, wait);
        return;
      }
      this._canClick = true;
      mask.say(text);
      if (wait === 'prompt') this._promptAt(mask.talk);
    });
  }

  private async _showPicture(picture: GuidePicture, wait: Waiting): Promise<void> {
    const shown = this._shown;
    const isWanted = (): boolean => this._isOn(shown);
    const isShown = await gg.tzUtils.blockWhile(() =>
      Promise.race([this.maskGuideNode.show(picture, isWanted), waitFor(PICTURE_MS)]),
    );
    if (!this.isValid || !isWanted()) return;
    if (!isShown) {
      if (wait !== 'use') this.showNextGuide();
      return;
    }
    if (picture !== SILENT) gg.audioMgr?.playEffect(`guid/${picture}`);
    this.later(SEEN, () => {
      this._canClick = true;
      if (wait === 'prompt') this._promptAt(this.maskGuideNode.talk);
    });
  }

  /** Shows "点击继续" at the lower edge of the text or picture that has been read. */
  private _promptAt(bubble: Node): void {
    bubble.addChild(this.continueNode);
    this.showContinue(true);
  }

  showContinue(withPrompt: boolean): void {
    this.senceBtnNode.active = true;
    this.continueNode.active = withPrompt;
  }

  /** Does something a little later, if the step is still shown. */
  later(seconds: number, act: () => void): void {
    const shown = this._shown;
    this.scheduleOnce(() => {
      if (this._isOn(shown)) act();
    }, seconds);
  }

  // What the player does

  onScreenClick(): void {
    if (!this._canClick) return;
    vq_common.mpsdk.reportEventOnce(ReportDef.ver2_0_30Port1, platform.version);
    const then = this._onSreenClickFn;
    this._onSreenClickFn = null;
    if (then) then();
    else this.showNextGuide();
  }

  /** Called when the player skips the lesson. */
  jumpGuide(): void {
    const [type, step] = [this._guideType, this._guideStep];
    if (type === NONE) return;
    const { gameMgr, userMgr } = gg;
    this._track('跳过');
    ReportMgr.inst.reportGameEvent(ReportDef.ver2_9_90Port0, false, 10_000 * type + step);
    vq_common.mpsdk.reportEventOnce(ReportDef.ver2_0_30Port1, platform.version);
    if (type === GUIDETYPE.FRISTENTER) endFirstEntry();
    userMgr.addGuide(type);
    this.onBtnHide();
    if (type === GUIDETYPE.FIRSTFIGHTTALK && step === 0)
      userMgr.newUserReport(ReportDef.newUserReport3, platform.version);
    const rounds = gameMgr.gettRoundsType();
    const count = (result: RoundResult): number => rounds.filter((one) => one === result).length;
    const state = [
      userMgr.getAllRoundNum(),
      rounds.length,
      count(RoundResult.won),
      count(RoundResult.lost),
      gameMgr.getJBNum(),
    ];
    userMgr.newUserReport(ReportDef.newUserReport601, platform.version, state.join('_'));
  }

  onBtnHide(): void {
    ViewMgr.Inst.hideGuidPanel();
  }

  private _track(action: string): void {
    const type = this._guideType;
    vq_common.mpsdk.tdReport('tutorial', {
      tutorial_type: `${type}_${GUIDETYPE[type]}`,
      action,
      step_id: this._guideStep,
    });
  }

  /** Closes the overlay if the lesson can't go on: the screen would stay dark, or the button to skip stay there. */
  override update(seconds: number): void {
    if (ofLobby[this._guideType] && gg.gameMgr.getGamePlayCom()?.isValid) {
      this.onBtnHide();
      return;
    }
    const shown = this._shownOver;
    const isLost = shown ? !isSeen(shown.node) : this._hasGoneHome;
    this._lostFor = isLost ? this._lostFor + seconds : 0;
    if (this._lostFor > LOST) this.onBtnHide();
    else if (shown && !isLost) this._giveWay(shown);
  }

  /** Lets the player close a window that has opened below the lesson, and goes on afterwards. */
  private _giveWay({ act, isCovered, node }: ShownOver): void {
    if (gg.panelRouter.isUnderWindow(node) === isCovered) return;
    // What the step was still about to do would come above the window.
    this._shown++;
    this.whenFree(node, act);
  }

  /** Whether the player has gone home from the page on which the lesson would have gone on. */
  private get _hasGoneHome(): boolean {
    return !this.maskGuideNode.node.active && !this.senceBtnNode.active && isAtHome();
  }
}
