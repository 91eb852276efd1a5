import type { BoxStyle, Node, NodeSpec } from '#engine';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { SeriesState } from '#src/network/messages/rooms';
import { BoxSwitch } from '#src/ui/cards/BoxSwitch';
import { group, icon, type Place, text } from '#src/ui/kit/basic';
import { plate } from '#src/ui/kit/cards';
import { setText } from '#src/ui/kit/fill';
import { color } from '#src/ui/kit/look';

const seriesKinds = {
  [SeriesState.promotion]: { name: '晋级赛', symbol: 'rise' },
  [SeriesState.relegation]: { name: '保级赛', symbol: 'shield' },
} as const;

const SIDE = 26;
const mark = (fill: number): BoxStyle => ({ fill, radius: SIDE / 2, edge: { color: color.white, width: 3 } });
const marks = [
  { ...mark(0x4a2f86), edge: { color: color.white, width: 3, alpha: 0.45 } },
  mark(0x6cc23c),
  mark(color.red),
];

const result = (i: number): NodeSpec =>
  plate(`result${i + 1}`, marks, { size: [SIDE, SIDE], at: [i * 36, 0] }, [
    icon('won', 'resComm/textures/symbol/check', { size: [17, 17], active: false }),
    icon('lost', 'resComm/textures/symbol/close', { size: [15, 15], active: false }),
  ]);

export const seriesMarks = (place: Place): NodeSpec => group('marks', place, [0, 1, 2].map(result));

/** What a series is about, and its three matches: `drawSeries` fills them. */
export const seriesStrip = (name: string, place: Place = {}): NodeSpec =>
  group(name, { ...place, active: false }, [
    icon('kind', '', { size: [36, 36], at: [-92, 0] }),
    text('name', '', { font: 22, outlined: true, at: [-36, 0] }),
    seriesMarks({ at: [24, 0] }),
  ]);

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
export function drawMarks(marks: Node, results: readonly number[]): void {
  for (const [i, mark] of marks.children.entries()) {
    const result = results[i];
    mark.getComponent(BoxSwitch)!.index = result === undefined ? 0 : result ? 1 : 2;
    mark.need('won').active = result === 1;
    mark.need('lost').active = result === 0;
  }
}
