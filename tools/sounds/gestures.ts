import type { Instrument } from './instruments';
import { keyOf, type Layer, type Samples, shape, sung, wind } from './synth';

/** Notes one after the other, `apart` seconds between them. */
export function run(plays: Instrument, notes: string, apart: number, { from = 0, level = 1 } = {}): Layer[] {
  return notes.split(' ').map((note, i) => [from + i * apart, plays(keyOf(note), apart), level]);
}

/** A soft tone that glides from pitch to pitch. */
export function glide(seconds: number, ...pitches: number[]): Samples {
  const tone = sung(
    seconds,
    (time) => {
      const place = (time / seconds) * (pitches.length - 1);
      const i = Math.min(Math.floor(place), pitches.length - 2);
      return pitches[i]! * (pitches[i + 1]! / pitches[i]!) ** (place - i);
    },
    [0.15],
  );
  return shape(tone, 0.015, seconds * 0.6);
}

/** Leaves that sweep past. */
export function leaves(seconds: number, ...[from, to]: [from: number, to: number]): Samples {
  const sweep = (time: number): number => from * (to / from) ** (time / seconds);
  return shape(wind(seconds, sweep), seconds * 0.35, seconds * 0.55);
}
