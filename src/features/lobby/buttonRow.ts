import { stopTweens, tween } from '#engine';
import { EIconPic } from '#src/enums/pictures';
import { phaseOf } from '#src/features/rewards/contest/phases';
import { MeleeRankActivityMgr } from '#src/features/rewards/rankedWeek/MeleeRankActivityMgr';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { single } from '#src/framework/single';
import { setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { ALWAYS_FIRST, type ButtonName, buttons, groups, isOffered, names } from './buttons';
import { Sidebar } from './Sidebar';
import { topic } from './topic';

/** How many buttons the row shows while it isn't spread out. */
const PLACES = 6;
const GAP = 25;
const SLIDE_SECONDS = 0.2;

type Activity = keyof typeof groups.activities;
const activities = Object.keys(groups.activities) as Activity[];

/** Which buttons are there, and how the activities stand in their row. */
export const buttonRow = topic(['_moreShowBtns', '_thereBtns'], {
  /** Shows the buttons that are offered now. A timer calls this too, and passes a number: only `true` animates. */
  _checkAllBtnShow(isAnimated?: unknown): void {
    single(Sidebar).look(() => this.isValid && this._checkAllBtnShow());
    const there = new Set(names.filter(isOffered));
    this._thereBtns = there;
    for (const name of names) if (!(name in groups.activities)) this.at(name).active = there.has(name);
    this._showRedPoints();
    this._resetBtnPos(isAnimated === true);
    this._drawModes();
    this._showRightMore();
    this._drawPeak();
    this._drawThemes();
    this.initBannerShow();
    if (there.has('btnGetDiamond')) this._checkBtnGetDiamond();
  },

  /** Shows on their buttons what the current recharge activity and the contest's current phase are about. */
  _drawThemes(): void {
    const plant = this._thereBtns.has('btnLinHuActive') ? upper.recharge.getActivityOnePlant() : null;
    const picture = plant ? gg.gameMgr.getPlantPicPath2(plant, EIconPic.plant_head) : undefined;
    if (picture) void loadIconSprite(this.at('btnLinHuActive').need('icon'), picture);
    setText(this.at('btnRisingStar'), phaseOf(MeleeRankActivityMgr.INST.loopPhase).short);
  },

  /** Called on news of an activity, as its button may come or go. */
  _checkActivities(): void {
    if (activities.some((name) => isOffered(name) !== this._thereBtns.has(name))) this._checkAllBtnShow();
  },

  isRed(name: ButtonName): boolean {
    return this.at(name).need('red').active;
  },

  /**
   * Lines up the activities' buttons, the urgent ones first. Unless the row is spread out, those after the sixth are
   * hidden behind the arrow.
   */
  _resetBtnPos(isAnimated: boolean): void {
    const order = activities.filter((name) => this._thereBtns.has(name)).sort((a, b) => this._compare(a, b));
    const more = this.at('btnMore');
    const oldX = more.x;
    const places = this._moreShowBtns ? order.length : PLACES;
    const before = new Map(activities.map((name) => [name, this.at(name).active]));
    let edge = 0;
    let end = 0;
    for (const name of activities) {
      const node = this.at(name);
      stopTweens(node);
      const i = order.indexOf(name);
      node.active = i >= 0 && i < places;
    }
    for (const name of order) {
      const node = this.at(name);
      node.x = edge + node.width / 2;
      edge += node.width + GAP;
      if (node.active) end = edge;
    }
    more.active = order.length > PLACES;
    more.x = end + more.width / 2;
    const arrow = more.need('icon');
    stopTweens(arrow);
    arrow.scaleX = this._moreShowBtns ? -1 : 1;
    if (isAnimated) this._beginMoreAni(oldX, order.slice(PLACES), before);
  },

  _compare(a: Activity, b: Activity): number {
    const [first, second] = [buttons[a].weight, buttons[b].weight];
    const byWeight = second - first;
    if (first > ALWAYS_FIRST || second > ALWAYS_FIRST) return byWeight;
    return Number(this.isRed(b)) - Number(this.isRed(a)) || byWeight;
  },

  /** Lets the remaining buttons slide out from behind the arrow, or back there. */
  _beginMoreAni(oldX: number, rest: readonly Activity[], before: ReadonlyMap<Activity, boolean>): void {
    const more = this.at('btnMore');
    const newX = more.x;
    more.x = oldX;
    tween(more).to(SLIDE_SECONDS, { x: newX }).start();
    const arrow = more.need('icon');
    const { scaleX } = arrow;
    arrow.scaleX = -scaleX;
    tween(arrow).to(SLIDE_SECONDS, { scaleX }).start();
    for (const name of rest) {
      const node = this.at(name);
      if (node.active === before.get(name)) continue;
      const { x } = node;
      if (node.active) {
        node.x = oldX;
        tween(node).to(SLIDE_SECONDS, { x }).start();
        continue;
      }
      node.active = true;
      const hide = (): void => {
        node.active = false;
        node.x = x;
      };
      tween(node).to(SLIDE_SECONDS, { x: newX }).call(hide).start();
    }
  },

  onBtnMore(): void {
    this._onBtSound();
    this._moreShowBtns = !this._moreShowBtns;
    this._checkAllBtnShow(true);
  },
});
