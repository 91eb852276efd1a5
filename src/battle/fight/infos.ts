import { convertPoint, hits, ScrollView, stopTweens, type Touch, tween } from '#engine';
import { factsOfUnit, tellFacts } from '#src/battle/prepare/facts';
import type { Plant } from '#src/battle/units/Plant';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { topic } from './topic';

/** Distance from the ground below a unit up to the box that explains the unit. */
const ABOVE = 165;
/** Distance that this box keeps from the edges of the screen. */
const MARGIN = 8;
/** Seconds in which the box fades once it is tapped. */
const FADE = 0.3;
/** Design units that a finger may move during a tap. If it moves further on a long text, it scrolls that. */
const SLACK = 10;

/** Tells about the unit that the player touches, also in the middle of a fight; only trials of the tournament don't. */
export const infos = topic({
  onInGameTouchPlant(touch: Touch): void {
    this.hideAllInfoWin();
    const { battle } = gg.gameMgr;
    if (battle.mode === GAMEMODE.peak_qualifier) return;
    const units = [...battle.getAlivePlants(true), ...battle.getAlivePlants(false)];
    const unit = units.find(({ _node }) => _node?.isValid && _node.activeInTree && hits(_node, touch.position));
    if (unit) this._showPlantInfo(unit);
  },

  _showPlantInfo(unit: Plant): void {
    const box = this.node.need('infoNode');
    stopTweens(box);
    box.opacity = 255;
    tellFacts(box, factsOfUnit(unit));
    const { x, y } = convertPoint(unit.node, this.node);
    const side = (this.node.width - box.width) / 2 - MARGIN;
    // A unit that is jumping into its place is touched high up.
    const highest = this.node.height / 2 - box.height - MARGIN;
    box.setPosition(Math.max(-side, Math.min(side, x)), Math.min(highest, y + ABOVE));
    box.active = true;
  },

  /**
   * Closes what is told about a unit when the player taps it. The box fades first: it keeps a hasty second tap from the
   * buttons behind it, one of which leaves the fight.
   */
  onTouchBox({ position, start, target }: Touch): void {
    const way = Math.hypot(position.x - start.x, position.y - start.y);
    if (way > SLACK && target?.getComponent(ScrollView)) return;
    const box = this.node.need('infoNode');
    stopTweens(box);
    tween(box)
      .to(FADE, { opacity: 0 })
      .call(() => {
        box.active = false;
      })
      .inRealTime()
      .start();
  },

  hideAllInfoWin(): void {
    this.node.need('infoNode').active = false;
    this._hideTrammelsInfo();
  },
});
