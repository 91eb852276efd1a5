import { Button, Label, type Touch, tween, wait } from '#engine';
import { ProStuck, UnlockKind } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { readMap } from '#src/framework/storage/storedMap';
import { askLater } from '#src/network/requests/askServer';
import { arenaUnlock } from '#src/start/navigation/isUnlocked';
import { setText } from '#src/ui/kit/fill';
import { upper } from '#src/upper/index';
import { topic } from './topic';

/** Buttons of the three modes: the one in front, then those to its right and its left. */
const modes = ['btnMaoXian', 'btn2', 'Cgms'] as const;
type Mode = (typeof modes)[number];

const ORDER = 'mainUI_mddileNodeMap';
/** A touch that has moved this far no longer counts as a tap. */
const SWIPE = 8;
/**
 * Part of a turn, from 0 to 1: one that has come this far when the finger lifts completes itself, any other goes back.
 */
const ENOUGH = 0.3;
const SETTLE_SECONDS = 0.2;
const TURN_SECONDS = 0.5;
const POINTER_SECONDS = 3;

const seasonName = (): string => `第${gg.userMgr.getCurrentSeaon()}赛季`;

/** The x of a card's red point, where no other card covers it: the card at the left has only its outer edge free. */
const redX = (slot: number): number => (slot === 2 ? -112 : 112);

const next = (slot: number, by: number): number => (slot + by + 3) % 3;

const own = ['mddileNodeMap', 'middleBtns', 'middleData', 'middleIsMoving', '_moveRate', '_moveStartPosX'] as const;

/** The cards of the three modes, which turn like a wheel, under the finger or by a tap. */
export const carousel = topic(own, {
  initMiddleBtns(): void {
    this.middleBtns = modes.map((name) => this.at(name));
    this.middleData = this.middleBtns.map(({ x, y, scale }, i) => ({ x, y, scale, bIndex: 2 - i }));
    const kept = readMap<number>(ORDER);
    const isWhole =
      modes
        .map((name) => kept[name])
        .sort()
        .join() === '0,1,2';
    this.mddileNodeMap = isWhole ? kept : Object.fromEntries(modes.map((name, i) => [name, i]));
    this._turn(0);
    for (const node of [this.at('touchMoveLayer'), ...this.middleBtns]) {
      node.on('touchStart', this.touchMoveStart, this);
      node.on('touchMove', this.touchMove, this);
      node.on('touchEnd', this.touchMoveEnd, this);
      node.on('touchCancel', this.touchMoveCancle, this);
    }
  },

  /**
   * Shows the wheel between two positions: 1 is a whole step forward, to the right. The titles change only once the
   * finger has lifted: `faded` tells how far they have come, from 0 to 1.
   */
  _turn(rate: number, faded = 0): void {
    this._moveRate = rate;
    const part = Math.abs(rate);
    for (const node of this.middleBtns) {
      const slot = this.mddileNodeMap[node.name]!;
      const target = next(slot, Math.sign(rate));
      const [from, to] = [this.middleData[slot]!, this.middleData[target]!];
      const mix = (a: number, b: number, by = part): number => a + (b - a) * by;
      node.setPosition(mix(from.x, to.x), mix(from.y, to.y));
      node.scale = mix(from.scale, to.scale);
      node.need('red').x = mix(redX(slot), redX(target));
      // From the left, the new card comes to the front over the others; from the right, behind the one that leaves.
      node.zIndex = (rate > 0 ? to : from).bIndex;
      const front = mix(slot === 0 ? 1 : 0, target === 0 ? 1 : 0, faded);
      node.need('biaoti_d').opacity = 255 * front;
      node.need('biaoti_x').opacity = 255 * (1 - front);
    }
  },

  /** Takes over the position to which the wheel has been turned. */
  _step(by: number): void {
    for (const { name } of this.middleBtns) this.mddileNodeMap[name] = next(this.mddileNodeMap[name]!, by);
    this._turn(0);
  },

  /**
   * Turns the cards on by one place (`rate` 1 or -1), or back to where they stood (0). While they move, they can't be
   * touched.
   */
  _turnTo(rate: number, seconds: number, done?: () => void): void {
    this.middleIsMoving = true;
    const end = (): void => {
      this._step(rate);
      this.middleIsMoving = false;
      gg.storage.setItem(ORDER, JSON.stringify(this.mddileNodeMap));
      this._pointLater();
      done?.();
    };
    const from = this._moveRate;
    const turn = (part: number): void => this._turn(from + (rate - from) * part, rate === 0 ? 0 : part);
    tween(this).value(seconds, 0, 1, turn, 'sineOut').call(end).start();
  },

  // Turning under the finger

  touchMoveStart(touch: Touch): void {
    if (this.middleIsMoving || gg.panelRouter.isShow({ panel: PanelConfigs.GuideNew })) return;
    this.hideFinger();
    this._moveStartPosX = touch.position.x;
  },

  touchMove(touch: Touch): void {
    if (this._moveStartPosX === null) return;
    const way = touch.position.x - this._moveStartPosX;
    const front = this.middleBtns[0]!.needComponent(Button);
    if (front.interactable && Math.abs(way) < SWIPE) return;
    // From now on lifting the finger is no tap.
    this._setClickable(false);
    const rate = way / Math.abs(this.middleData[1]!.x - this.middleData[0]!.x);
    if (Math.abs(rate) < 1) {
      this._turn(rate);
      return;
    }
    this._step(Math.sign(rate));
    this._moveStartPosX = touch.position.x;
  },

  touchMoveEnd(_touch: Touch): void {
    if (this._moveStartPosX === null) return;
    this._moveStartPosX = null;
    if (this.middleBtns[0]!.needComponent(Button).interactable) {
      this.scheduleOnce(this._letGo, SETTLE_SECONDS);
      return;
    }
    const rate = this._moveRate;
    this._turnTo(Math.abs(rate) >= ENOUGH ? Math.sign(rate) : 0, SETTLE_SECONDS, () => {
      this._onBtSound();
      this._setClickable(true);
    });
  },

  /** Called after a touch that hasn't turned the wheel. */
  _letGo(): void {
    this._onBtSound();
    // After a tap on a card at the side, the wheel is turning now.
    if (!this.middleIsMoving) this._pointLater();
  },

  /** With the adventure in front, the pointer may come back, which a touch has hidden. */
  _pointLater(): void {
    if (this.mddileNodeMap.btnMaoXian === 0) this.scheduleOnce(this._checkFiger, POINTER_SECONDS);
  },

  touchMoveCancle(touch: Touch): void {
    this.touchMoveEnd(touch);
  },

  _setClickable(isClickable: boolean): void {
    for (const node of this.middleBtns) node.needComponent(Button).interactable = isClickable;
  },

  // Turning by a tap

  onBtStart(): void {
    this.moveMiddleBtns('btnMaoXian');
  },
  onBtnPVP(): void {
    this.moveMiddleBtns('btn2');
  },
  onBtnPK(): void {
    this.moveMiddleBtns('Cgms');
  },

  /** Brings the mode to the front and enters it. */
  moveMiddleBtns(name: Mode): void {
    if (this.middleIsMoving) return;
    const enter = { btnMaoXian: this.enterStart, btn2: this.enterPvP, Cgms: this.enterPK }[name].bind(this);
    const slot = this.mddileNodeMap[name];
    if (slot === 0) {
      enter();
      return;
    }
    this.hideFinger();
    void gg.tzUtils.blockWhile(() => wait(TURN_SECONDS * 1000));
    this._turnTo(slot === 1 ? -1 : 1, TURN_SECONDS, enter);
  },

  // What the cards show

  middleBntsData(): void {
    this._drawModes();
    // Asks the server once, even if several rewards come in one frame.
    this.scheduleOnce(this._drawSeason);
  },

  _drawModes(): void {
    const cups = gg.userMgr.getCup();
    setText(this.at('cups'), cups);
    setText(this.at('btnMaoXian').need('biaoti_d/sj'), `${cups}杯`);
    this.checkBossOpen();
    this.checkPvpOpen();
  },

  /** Shows score and division of the better season, and whether one of them has something for the player. */
  async _drawSeason(): Promise<void> {
    const season = await upper.arenaHub.lookAtSeason();
    if (!this.isValid) return;
    if (!season) {
      askLater(this._drawSeason, this);
      return;
    }
    const card = this.at('btn2');
    setText(card.need('biaoti_d/sj'), `${seasonName()} ${season.score}分`);
    const division = card.need('biaoti_d/division');
    division.active = true;
    loadIconSprite(division, `resComm/textures/division/${season.division}`);
    card.need('red').active = season.isWaiting;
    // The season's shop is also in the mall, whose red point may have changed.
    this._redPointsChanged();
  },

  checkBossOpen(): void {
    this._showLock('Cgms', gg.gameMgr.checkProUnlock(ProStuck.DungeonChallenge));
  },

  checkPvpOpen(): void {
    const unlock = arenaUnlock();
    const card = this.at('btn2');
    const season = unlock.unLock ? seasonName() : '';
    this._showLock('btn2', unlock);
    card.need('DASUO/open_g/cup').active = unlock.unLockType === UnlockKind.trophies;
    setText(card.need('biaoti_x/season'), season);
    // The score joins the season once the server has told it.
    card.need('biaoti_d/sj').needComponent(Label).text ||= season;
  },

  _showLock(name: Mode, { unLock, show }: { unLock: boolean; show: string }): void {
    const lock = this.at(name).need('DASUO');
    lock.active = !unLock;
    setText(lock.need('open_g/openLabel'), show);
  },
});
