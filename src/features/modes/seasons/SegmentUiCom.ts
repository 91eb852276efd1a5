import { Component, type Node, ProgressBar, stopTweens, type Tween, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { bandOf, type DivisionBand, divisionOf } from '#src/network/messages/ranks';
import { PVP_Division, SeriesState } from '#src/network/messages/rooms';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';
import { divisionNames, divisionPicture } from './divisions';
import { drawMarks } from './series';

/** A player on the ladder of a mode with divisions. */
export interface Climb {
  score: number;
  bands: readonly DivisionBand[];
  series: SeriesState;
  /** Results of the running series: 1 for a victory, else 0. */
  results: readonly number[];
}

const seriesWords: Readonly<Record<SeriesState, string>> = {
  [SeriesState.none]: '',
  [SeriesState.promotion]: '两次胜利即可晋级',
  [SeriesState.relegation]: '两次胜利即可保段',
};

const DELAY = 0.8;
/** Seconds in which the shield comes in. */
export const ENTRY = 1;
/** How long the score takes within a band. */
const SECONDS = 1;

/** The bands of a division are its stars: one fewer than there are bands. */
const starsOf = (score: number, bands: readonly DivisionBand[]): { lit: number; all: number } => {
  const division = divisionOf(score, bands);
  const own = bands.filter(({ sectionId }) => sectionId === division);
  return {
    lit: own.filter(({ highest }) => highest <= score).length,
    all: division === PVP_Division.Mater ? 0 : own.length - 1,
  };
};

/** The part of its band that a score has filled. */
function partOf(score: number, bands: readonly DivisionBand[]): number {
  const { highest = 0, lowest = 0 } = bandOf(score, bands) ?? {};
  const width = Math.max(1, Math.min(highest + 1, lowest + 1000) - lowest);
  return Math.min(1, (score - lowest) / width);
}

/** Places a star in the arc over the shield. */
function placeStar(star: Node, i: number, all: number): void {
  const fromTop = i - (all - 1) / 2;
  star.x = 56 * fromTop;
  star.y = 116 - 18 * fromTop ** 2;
}

/** Shows division, stars, score and series on the nodes that `segment` builds. */
export class SegmentUiCom extends Component {
  static override readonly className: string = 'SegmentUiCom';

  private _climb: Climb | null = null;
  private _shield = 0;
  /** The division whose stars show. */
  private _division = 0;
  private _lit = -1;

  /**
   * Counts from the old score to the new one; without an old one the bar only fills. The division is also heard, and
   * without an old score its shield comes in. The hub, which shows two places, is silent: their shields are there at once.
   */
  show(climb: Climb, oldScore: number | null = null, isSilent = false): void {
    this._climb = climb;
    this._division = 0;
    this._drawSeries(climb);
    this._showDivision(divisionOf(climb.score, climb.bands), isSilent, oldScore === null && !isSilent);
    stopTweens(this);
    const count = tween(this).delay(DELAY);
    if (oldScore === null) this._fill(count, isSilent);
    else this._count(count, oldScore);
    count.start();
  }

  /** Where another band begins, the bar stops for a moment and a star appears or goes out. */
  private _count(count: Tween<this>, oldScore: number): void {
    const { bands, score } = this._climb!;
    const draw = (now: number): void => {
      const rounded = Math.round(now);
      this._drawScore(rounded, partOf(rounded, bands));
      this._drawStars(rounded);
    };
    draw(oldScore);
    const band = bandOf(oldScore, bands)!;
    const edge = score > oldScore ? band.highest : band.lowest;
    if (band === bandOf(score, bands)) count.value(SECONDS, oldScore, score, draw);
    else count.value(SECONDS, oldScore, edge, draw).value(SECONDS, edge, score, draw);
  }

  /** In the hub, the bar fills for the first band first. Only then do the stars light up, and it fills again. */
  private _fill(count: Tween<this>, isHub: boolean): void {
    const { bands, score } = this._climb!;
    const first = bandOf(0, bands);
    const top = isHub && first && first !== bandOf(score, bands) ? first.highest : 0;
    this._drawScore(0, 0);
    this._drawStars(score, top === 0);
    if (top) count.value(SECONDS, 0, 1, (part) => this._drawScore(top * part, part)).call(() => this._drawStars(score));
    const full = partOf(score, bands);
    count.value(SECONDS, 0, 1, (part) => this._drawScore(top + (score - top) * part, full * part));
  }

  private _drawScore(score: number, part: number): void {
    setText(this.node.need('place/score'), Math.floor(score));
    this.node.need('place/bar').needComponent(ProgressBar).progress = part;
  }
  private _drawStars(score: number, isLit = true): void {
    const { bands } = this._climb!;
    const { all, lit: reached } = starsOf(score, bands);
    const lit = isLit ? reached : 0;
    const division = divisionOf(score, bands);
    const isFirst = division !== this._division;
    if (lit === this._lit && !isFirst) return;
    this._division = division;
    for (const [i, star] of this.node.need('stars').children.entries()) {
      star.active = i < all;
      placeStar(star, i, all);
      const on = star.need('on');
      // Of several, only the last one that lights up is seen to do so, and the last one that goes out.
      if (!isFirst && on.active !== i < lit && (i === lit - 1 || i === lit)) pop(star);
      on.active = i < lit;
    }
    this._lit = lit;
  }

  private _showDivision(division: number, isSilent: boolean, comesIn: boolean): void {
    if (division === this._shield) return;
    this._shield = division;
    loadIconSprite(this.node.need('shield'), divisionPicture(division));
    setText(this.node.need('place/name/divisionName'), divisionNames[division - 1] ?? '');
    for (const part of ['name', 'bar/inside/bar'])
      this.node.need(`place/${part}`).getComponent(BoxSwitch)!.index = division - 1;
    if (!isSilent) gg.audioMgr?.playEffect('pvp/enterPvpView');
    if (comesIn) comeIn(this.node.need('shield'));
  }

  private _drawSeries({ results, series }: Climb): void {
    const strip = this.node.need('place/series');
    strip.active = series !== SeriesState.none;
    setText(strip.need('word'), seriesWords[series]);
    const marks = strip.need('marks');
    drawMarks(marks, results);
    for (const [i, mark] of marks.children.entries()) mark.active = i < results.length;
  }
}

function comeIn(shield: Node): void {
  shield.scale = 0.3;
  tween(shield)
    .to(0.6 * ENTRY, { scale: 1.12 }, 'backOut')
    .to(0.4 * ENTRY, { scale: 1 }, 'sineInOut')
    .start();
}

function pop(node: Node): void {
  node.scale = 0.5;
  tween(node).to(0.3, { scale: 1 }, 'backOut').start();
}
