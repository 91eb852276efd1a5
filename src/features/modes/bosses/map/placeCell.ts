import type { Node } from '#engine';
import { Box } from '#engine';
import { CHALLENGEMODE } from '#src/enums/run';
import { loadIconSprite } from '#src/framework/loading/pictures';
import type { LevelRobotRow } from '#src/tables/rows/index';
import type { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { boxes } from '#src/ui/kit/look';
import { bossPicture, hasReward, isPassed, levelsAt } from '../levels';
import { heightAt, pictures, STEP } from './road';

const [PASSED, NEXT, AHEAD] = [0x5cab2e, 0xf08a24, 0x6a5a9a];
const DUSK = 0x6b5d99;

/** Draws one place. `reached` is the last main level that was passed. */
export function drawPlace(cell: BaseClass, level: LevelRobotRow, reached: number, isLast: boolean): void {
  const { belong } = level;
  const isNext = belong === reached + 1;
  const isDone = isPassed(level);
  const stand = cell.$('_stand')!;
  stand.y = heightAt(belong);
  drawRoad(cell.$('_road')!, belong, isLast);
  cell.$('_light')!.active = isNext;
  cell.$('_stone')!.tint = isDone || isNext ? 0xffffff : DUSK;
  const flag = cell.$('_flag')!;
  flag.active = isDone;
  const isEasy = level.challenge - 1 === CHALLENGEMODE.easy;
  if (isDone) loadIconSprite(flag, `${pictures}/${isEasy ? 'flag' : 'flagHard'}`);
  const boss = cell.$('_boss')!;
  boss.active = !isDone;
  boss.scale = isNext ? 1.7 : 1;
  boss.tint = isNext ? 0xffffff : DUSK;
  if (!isDone) loadIconSprite(boss, bossPicture(level));
  const number = cell.$('_number')!;
  number.needComponent(Box).style = {
    ...boxes.pill,
    radius: 18,
    fill: isDone ? PASSED : isNext ? NEXT : AHEAD,
    fillAlpha: 1,
  };
  setText(number, belong);
  const levels = levelsAt(level);
  drawStars(cell.$('_stars')!, levels.length, levels.filter(isPassed).length);
  cell.$('_red')!.active = levels.some(hasReward);
}

/** Draws the piece of road that leads to the next place. */
function drawRoad(road: Node, place: number, isLast: boolean): void {
  road.active = !isLast;
  const rise = heightAt(place + 1) - heightAt(place);
  road.setPosition(0, heightAt(place));
  road.width = Math.hypot(STEP, rise);
  road.angle = (Math.atan2(rise, STEP) * 180) / Math.PI;
}

function drawStars(stars: Node, count: number, won: number): void {
  for (const [i, star] of stars.children.entries()) {
    star.active = i < count;
    star.x = (i - (count - 1) / 2) * 36;
    loadIconSprite(star, `resComm/textures/symbol/${i < won ? 'starFull' : 'starEmpty'}`);
  }
}
