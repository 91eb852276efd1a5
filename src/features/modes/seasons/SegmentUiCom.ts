import { Component, type Node, ProgressBar, stopTweens, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { bandOf, type DivisionBand } from '#src/network/messages/ranks';
import { PVP_Division, SeriesState } from '#src/network/messages/rooms';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { setText } from '#src/ui/kit/fill';

export const divisionNames = ['青铜', '白银', '黄金', '钻石', '大师'] as const;
export const divisionPicture = (division: number): string => `resComm/textures/division/${division}`;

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

const seriesKinds = {
  [SeriesState.promotion]: { name: '晋级赛', symbol: 'rise' },
  [SeriesState.relegation]: { name: '保级赛', symbol: 'shield' },
} as const;

const DELAY = 0.8;
const SECONDS = 1.2;

/** The bands of a division are its stars: one fewer than there are bands. */
const starsOf = (score: number, bands: readonly DivisionBand[]): { lit: number; all: number } => {
  const division = bandOf(score, bands)?.sectionId;
  const own = bands.filter(({ sectionId }) => sectionId === division);
  return {
    lit: own.filter(({ highest }) => highest <= score).length,
    all: division === PVP_Division.Mater ? 0 : own.length - 1,
  };
};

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
  private _division = 0;
  private _lit = -1;
  private _isSilent = false;

  /**
   * Counts from the old score to the new one, star by star; without an old one the bar only fills. A new division is
   * also heard, unless `isSilent`.
   */
  show(climb: Climb, oldScore: number | null = null, isSilent = false): void {
    this._climb = climb;
    this._isSilent = isSilent;
    this._lit = -1;
    this._drawSeries(climb);
    const { score } = climb;
    const from = oldScore ?? score;
    this._draw(from, oldScore === null ? 0 : 1, oldScore ?? 0);
    stopTweens(this);
    tween(this)
      .delay(DELAY)
      .value(SECONDS, 0, 1, (part) => {
        const now = Math.round(from + (score - from) * part);
        this._draw(now, oldScore === null ? part : 1, oldScore === null ? Math.round(score * part) : now);
      })
      .start();
  }

  /** Draws a score. The bar shows only `part` of it, from 0 to 1. */
  private _draw(score: number, part: number, label: number): void {
    const { bands } = this._climb!;
    const band = bandOf(score, bands);
    const { node } = this;
    setText(node.need('place/score'), label);
    if (!band) return;
    const width = Math.max(1, Math.min(band.highest + 1, band.lowest + 1000) - band.lowest);
    node.need('place/bar').needComponent(ProgressBar).progress = Math.min(1, (score - band.lowest) / width) * part;
    if (band.sectionId !== this._division) this._showDivision(band.sectionId);
    const { all, lit } = starsOf(score, bands);
    if (lit === this._lit) return;
    const isFirst = this._lit < 0;
    for (const [i, star] of node.need('stars').children.entries()) {
      star.active = i < all;
      placeStar(star, i, all);
      const on = star.need('on');
      if (!isFirst && on.active !== i < lit) pop(star);
      on.active = i < lit;
    }
    this._lit = lit;
  }

  private _showDivision(division: number): void {
    this._division = division;
    this._lit = -1;
    loadIconSprite(this.node.need('shield'), divisionPicture(division));
    setText(this.node.need('place/name/divisionName'), divisionNames[division - 1] ?? '');
    if (!this._isSilent) gg.audioMgr?.playEffect('pvp/enterPvpView');
    pop(this.node.need('shield'));
  }

  private _drawSeries({ results, series }: Climb): void {
    const strip = this.node.need('place/series');
    strip.active = series !== SeriesState.none;
    setText(strip.need('word'), seriesWords[series]);
    drawMarks(strip.need('marks'), results);
  }
}

/** Draws the series on its strip, which is hidden when no series runs. */
export function drawSeries(strip: Node, series: SeriesState, results: readonly number[]): void {
  strip.active = series !== SeriesState.none;
  if (series === SeriesState.none) return;
  const { name, symbol } = seriesKinds[series];
  setText(strip.need('name'), name);
  loadIconSprite(strip.need('kind'), `resComm/textures/symbol/${symbol}`);
  drawMarks(strip.need('marks'), results);
}

/** Marks the matches of a series as won, lost, or still to come. */
function drawMarks(marks: Node, results: readonly number[]): void {
  for (const [i, mark] of marks.children.entries()) {
    const result = results[i];
    mark.getComponent(BoxSwitch)!.index = result === undefined ? 0 : result ? 1 : 2;
    mark.need('won').active = result === 1;
    mark.need('lost').active = result === 0;
  }
}

function pop(node: Node): void {
  node.scale = 0.5;
  tween(node).to(0.3, { scale: 1 }, 'backOut').start();
}
