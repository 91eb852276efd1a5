import { wait } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import type { Held } from './PrepareState';
import { topic } from './topic';

const { NEWUSER, SELL, SUPERPLANT } = GUIDETYPE;

/** The steps of the newcomers' tutorial that wait for each deed of the player. */
const asked = {
  card: [5, 7, 9, 20, 27],
  placed: [6, 8, 10, 21, 28],
  unit: [25],
  moved: [19],
  refreshed: [23],
  // Step 19 asks to move a unit that the player can also sell.
  sold: [19, 26],
} as const;

/** Up to this step things are tapped, not dragged, except in `DRAG`, which teaches dragging. */
const LAST_TAP = 26;
const DRAG = 19;
/** Time in which the new cards are seen before the lesson about refreshing ends, and other windows may open. */
const REFRESHED_MS = 500;

/** Takes the tutorial to its next step when the player has done what the step asks for. */
export const lessons = topic({
  _tellGuide(deed: keyof typeof asked): void {
    const type = gg.gameMgr.getGuideType();
    const step = gg.gameMgr.getGuideStep();
    const isAsked = type === NEWUSER && (asked[deed] as readonly number[]).includes(step);
    const isTouched = deed === 'unit' && step === 0 && (type === SELL || type === SUPERPLANT);
    const goOn = (): void => ViewMgr.Inst.showNextGUide();
    if (isAsked && deed === 'refreshed') {
      ViewMgr.Inst.hideGuideNode();
      void gg.tzUtils.blockWhile(() => wait(REFRESHED_MS)).then(goOn);
    } else if (isAsked || isTouched) goOn();
  },

  /** Called when the player touches the ground, which ends a choice. The next step of a lesson may need that choice. */
  _onGround(): void {
    if (gg.gameMgr.getGuideType() === GUIDETYPE.NONE) this.hideAll();
  },

  /** Explains the first super unit, whatever has made it super. */
  _tellSuper(): void {
    const { battle } = gg.gameMgr;
    if (!battle.getIsOnBeiZhan() || gg.userMgr.hasGuide(SUPERPLANT)) return;
    this._withFreeHand(() => {
      // It may have been moved or sold meanwhile.
      const levelIndex = battle.left.buyedPlants.findIndex((unit) => unit?.isSuperPlant());
      if (levelIndex >= 0 && !this._isClickStart) ViewMgr.Inst.showGudieNew(SUPERPLANT, null, false, { levelIndex });
    });
  },

  /** True while the tutorial lets the player only tap this thing. */
  _isHeldStill({ kind }: Held): boolean {
    const type = gg.gameMgr.getGuideType();
    const step = gg.gameMgr.getGuideStep();
    if (type === SELL || type === SUPERPLANT) return kind === 'unit' && step === 0;
    const isLesson = type === NEWUSER && step <= LAST_TAP;
    return isLesson && (kind === 'plant' || (kind === 'unit' && step !== DRAG));
  },
});
