import type { Node } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelComponent } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { upper } from '#src/upper/index';
import { LobbyNavigation } from './LobbyNavigation';

/** The tutorial overlay, as far as the navigation drives it. */
interface GuidePanel extends PanelComponent {
  hideALl(): void;
  showNextGuide(data?: GuideParameter): void;
}

/** What some steps of the tutorial need to know: what they point at or talk about. */
export interface GuideParameter {
  content?: Node | null;
  /** Id of a plant. */
  id?: number;
  /** A place of the lineup, counted from 0. */
  levelIndex?: number;
  /** Set by the tutorial itself when it has explained the schools' bonds. */
  hasSeenBonds?: boolean;
}

export interface GuideData {
  g_Type: GUIDETYPE;
  g_step: number;
  parmData?: GuideParameter | null;
  /** Whether the tutorial starts at a fixed step: the stored progress then stays as it is. */
  isTemp: boolean;
}

const { GuideNew } = PanelConfigs;
const NO_STEP = -1;
/** These open only at a step that the caller names. */
const stepless: readonly GUIDETYPE[] = [GUIDETYPE.NONE, GUIDETYPE.PLANTHECHENG];
/** The modes that play a recorded fight: no tutorial opens there. */
const replays: readonly GAMEMODE[] = [GAMEMODE.peak_replay, GAMEMODE.battle1v1_replay];
/** Plants that help a new player in the first round. */
const trialPlants = [ActionPlant.pitaya, ActionPlant.bale];

/** Opens, continues and hides the tutorial overlay. */
export abstract class GuideNavigation extends LobbyNavigation {
  /**
   * Opens the tutorial. Returns whether it opens; if not, `onClosed` isn't called. With `step` it starts there, and the
   * stored progress stays as it is.
   */
  showGudieNew(
    type: GUIDETYPE,
    onShown?: (() => void) | null,
    advanceStep = false,
    parameter?: GuideParameter | null,
    step = NO_STEP,
    onClosed?: (() => void) | null,
  ): boolean {
    if (replays.includes(gg.gameMgr.getGameMode()) || !upper.guide.isTeaching) return false;
    const first = step === NO_STEP ? firstStep(type) : step;
    const refusal = refuseGuide(type, step, first);
    if (refusal) {
      console.log(refusal);
      onShown?.();
      return false;
    }
    const data: GuideData = {
      g_Type: type,
      g_step: first + (advanceStep ? 1 : 0),
      parmData: parameter,
      isTemp: step !== NO_STEP,
    };
    this.showResViewWindow(GuideNew, onShown && (() => onShown()), data, true, onClosed);
    return true;
  }

  /** Opens the tutorial of a run whose board has just been built. Plants on trial introduce themselves first. */
  showFrishtEnterGude(type: GUIDETYPE): void {
    if (!gg.gameMgr.getLocalInitOver() || !gg.gameMgr.getOpenAniOver()) return;
    const newcomer = gg.gameMgr.getRound() === 0 && trialPlants.find(waitsForIntroduction);
    if (newcomer) {
      gg.storage.setItem(`popPlant${newcomer}`, '1');
      this.showResViewWindow(PanelConfigs.GotPlantNewPlayer, null, { plantID: newcomer });
    } else this.showGudieNew(type);
  }

  hideGuidPanel(): void {
    gg.panelRouter.hideOpen(GuideNew);
  }

  /** Hides what the overlay shows; it stays open for the next step. */
  hideGuideNode(): void {
    guidePanel()?.hideALl();
  }

  showNextGUide(data?: GuideParameter): void {
    const panel = guidePanel();
    if (panel) panel.showNextGuide(data);
    else console.log('引导未展示 无法下一步');
  }
}

function guidePanel(): GuidePanel | null {
  if (!gg.panelRouter.isShow({ panel: GuideNew })) return null;
  return (gg.panelRouter.getPanel(GuideNew)?.getComponent(PanelComponent) ?? null) as GuidePanel | null;
}

function firstStep(type: GUIDETYPE): number {
  if (type === GUIDETYPE.NEWUSER) return gg.userMgr.getGuideStepNew();
  return stepless.includes(type) ? NO_STEP : 0;
}

function refuseGuide(type: GUIDETYPE, step: number, first: number): string | null {
  if (gg.userMgr.is011PrePlayer()) return '老用户不显示引导';
  if (step === NO_STEP && gg.userMgr.hasGuide(type)) return '当前引导已完成 ， 不显示';
  return first === NO_STEP ? '当前引导无步骤记录 ， 不显示' : null;
}

const waitsForIntroduction = (plantId: number): boolean =>
  !gg.storage.getItem(`popPlant${plantId}`) && gg.userMgr.isHaveTimeCard(plantId);
