import { bass, drum, type Instrument, shaker, wood } from './instruments';
import { dice, keyOf, type Layer, mix, room, type Samples } from './synth';

const EIGHTHS = 8;

/** Notes by bars: "D5*2 B4 .*5 | …", a length in eighths behind the note, a dot for a rest. */
export interface Voice {
  plays: Instrument;
  notes: string;
  level?: number;
  /** Bars of silence before the voice begins. */
  waits?: number;
}

/** Four beats a bar, played over and over. Patterns of several bars, "1.2.3.4. 1.2.3.43", take turns. */
export interface Tune {
  /** Beats a minute. */
  speed: number;
  /** One chord a bar: "G Em C D". */
  chords: string;
  voices: readonly Voice[];
  /** Plays the chords' notes one by one. */
  strums: Instrument;
  /** For each eighth of a bar a note of the chord, counted from its lowest; a dot for a rest. Here and for the bass. */
  strumming?: string;
  bass?: string;
  /** How strongly the percussion plays at each eighth, from 1 to 9; a dot for not at all. */
  beats?: { drum?: string; shaker?: string; wood?: string };
}

export function play(tune: Tune): Samples {
  const eighth = 60 / tune.speed / 2;
  const bars = tune.chords.split(' ');
  const layers: Layer[] = [];
  const random = dice(tune.speed);
  // Adds a note a little too early or late, and a little too soft or loud: nobody plays like a clock.
  const add = (at: number, sound: Samples, level: number): void => {
    layers.push([Math.max(0, at * eighth + 0.005 * random()), sound, level * (1 + 0.12 * random())]);
  };

  for (const { plays, notes, level = 1, waits = 0 } of tune.voices) {
    for (const { at, key, lasts } of readNotes(notes)) {
      add(at + waits * EIGHTHS, plays(key, lasts * eighth), level * (at % 4 === 0 ? 0.5 : 0.43));
    }
  }

  const { drum: drums = '', shaker: shakers = '', wood: woods = '' } = tune.beats ?? {};
  const percussion = [
    { pattern: drums, sound: drum(), level: 0.5 },
    { pattern: shakers, sound: shaker(), level: 0.16 },
    { pattern: woods, sound: wood(), level: 0.14 },
  ];
  bars.forEach((name, bar) => {
    const chord = readChord(name);
    const start = bar * EIGHTHS;
    for (const [i, place] of inTurn(tune.strumming ?? '12346432', bar)) {
      if (place !== '.') add(start + i, tune.strums(chord[Number(place)]!, eighth), i % 4 === 0 ? 0.3 : 0.22);
    }
    for (const [i, place] of inTurn(tune.bass ?? '0...1...', bar)) {
      if (place !== '.') add(start + i, bass(chord[Number(place)]!, eighth), 0.36);
    }
    for (const { pattern, sound, level } of percussion) {
      for (const [i, strength] of inTurn(pattern, bar)) {
        if (strength !== '.') add(start + i, sound, (level * Number(strength)) / 9);
      }
    }
  });
  return room(mix(layers, bars.length * EIGHTHS * eighth), 0.22, true);
}

function inTurn(pattern: string, bar: number): Iterable<[number, string]> {
  const bars = pattern.split(' ');
  return [...bars[bar % bars.length]!].entries();
}

function readNotes(text: string): { at: number; key: number; lasts: number }[] {
  const notes: { at: number; key: number; lasts: number }[] = [];
  text.split('|').forEach((bar, n) => {
    let at = n * EIGHTHS;
    for (const word of bar.trim().split(/\s+/)) {
      const [note, length = '1'] = word.split('*');
      const lasts = Number(length);
      if (note !== '.') notes.push({ at, key: keyOf(note!), lasts });
      at += lasts;
    }
    if (at !== (n + 1) * EIGHTHS) throw new Error(`"${bar.trim()}" doesn't fill its bar`);
  });
  return notes;
}

/** Ground tone, fifth, octave, third, fifth, octave, third: spread like a harp player's hand, from G2 upwards. */
function readChord(name: string): number[] {
  const minor = name.endsWith('m');
  let ground = keyOf(`${minor ? name.slice(0, -1) : name}3`);
  if (ground >= keyOf('G3')) ground -= 12;
  const third = minor ? 15 : 16;
  return [0, 7, 12, third, 19, 24, third + 12].map((step) => ground + step);
}
