export const RATE = 44_100;

export type Samples = Float32Array;
/** A sound in a mix, with the second at which it begins, and its loudness. */
export type Layer = readonly [at: number, sound: Samples, level?: number];

const silence = (seconds: number): Samples => new Float32Array(Math.ceil(seconds * RATE));

const STEPS: Readonly<Record<string, number>> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

/** Half tones from C0, for notes such as "A4", "F#5" or "Bb3". */
export function keyOf(note: string): number {
  const [, name, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(note) ?? [];
  if (!name) throw new Error(`"${note}" is no note`);
  return STEPS[name]! + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * Number(octave);
}

export const hertz = (key: number): number => 440 * 2 ** ((key - keyOf('A4')) / 12);

/** The same noise each time, so that a sound changes only with its recipe. */
export function dice(seed = 1): () => number {
  let state = seed;
  return () => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) | 0;
    return state / 2 ** 31;
  };
}

/** A partial of a struck or plucked body: its pitch against the ground tone, and the seconds until it has faded. */
export type Partial = readonly [ratio: number, level: number, fades: number];

export function struck(frequency: number, partials: readonly Partial[]): Samples {
  const out = silence(Math.max(...partials.map(([, , fades]) => fades)));
  for (const [ratio, level, fades] of partials) {
    const step = (2 * Math.PI * frequency * ratio) / RATE;
    if (step > 2.5) continue;
    // A damped oscillator; it reaches a thousandth of its start when it has faded.
    const damping = 0.001 ** (1 / (fades * RATE));
    const feedback = 2 * damping * Math.cos(step);
    let before = 0;
    let now = level * Math.sin(step);
    for (let i = 1; i < fades * RATE; i++) {
      out[i]! += now;
      [before, now] = [now, feedback * now - damping * damping * before];
    }
  }
  return shape(out, 0.003, 0.01);
}

/** A wave of slowly changing pitch; `pitch` gets the seconds since the start. */
export function sung(seconds: number, pitch: (time: number) => number, overtones: readonly number[] = []): Samples {
  const out = silence(seconds);
  let phase = 0;
  for (let i = 0; i < out.length; i++) {
    phase += (2 * Math.PI * pitch(i / RATE)) / RATE;
    out[i] = Math.sin(phase);
    for (const [n, level] of overtones.entries()) out[i]! += level * Math.sin(phase * (n + 2));
  }
  return out;
}

/** Noise around one pitch, which may move. */
export function wind(seconds: number, pitch: (time: number) => number, width = 0.7, seed = 1): Samples {
  const out = silence(seconds);
  const random = dice(seed);
  let low = 0;
  let band = 0;
  for (let i = 0; i < out.length; i++) {
    const reach = 2 * Math.sin((Math.PI * pitch(i / RATE)) / RATE);
    low += reach * band;
    band += reach * (random() - low - width * band);
    out[i] = band * width;
  }
  return out;
}

/** Fades in and out at the ends. */
export function shape(sound: Samples, rises: number, falls: number): Samples {
  const last = sound.length - 1;
  for (let i = 0; i <= last; i++) {
    const gain = Math.min(1, i / (rises * RATE), (last - i) / (falls * RATE));
    sound[i]! *= gain * gain * (3 - 2 * gain);
  }
  return sound;
}

/** Puts layers together. In a loop of that many seconds, what rings on over the end is heard at the start. */
export function mix(layers: readonly Layer[], loop?: number): Samples {
  const out = silence(loop ?? Math.max(...layers.map(([at, sound]) => at + sound.length / RATE)));
  for (const [at, sound, level = 1] of layers) {
    const start = Math.round(at * RATE);
    for (let i = 0; i < sound.length; i++) {
      const place = start + i;
      if (loop) out[(place + out.length) % out.length]! += sound[i]! * level;
      else if (place < out.length) out[place]! += sound[i]! * level;
    }
  }
  return out;
}

const ECHOES = [1557, 1617, 1491, 1422];
const SPREADERS = [225, 556];

/** A small room around a sound. A loop is played twice: the room still rings when it begins again. */
export function room(sound: Samples, wet: number, loops = false): Samples {
  const rings = loops ? 0 : 0.5 * RATE;
  const length = sound.length + rings;
  const out = new Float32Array(length);
  const echoes = ECHOES.map((delay) => ({ line: new Float32Array(delay), dull: 0 }));
  const spreaders = SPREADERS.map((delay) => new Float32Array(delay));
  for (let i = 0; i < length * (loops ? 2 : 1); i++) {
    const dry = sound[i % length] ?? 0;
    let back = 0;
    for (const echo of echoes) {
      const place = i % echo.line.length;
      const heard = echo.line[place]!;
      echo.dull += 0.55 * (heard - echo.dull);
      echo.line[place] = dry + 0.78 * echo.dull;
      back += heard / ECHOES.length;
    }
    for (const line of spreaders) {
      const place = i % line.length;
      const heard = line[place]!;
      line[place] = back + 0.5 * heard;
      back = heard - 0.5 * line[place]!;
    }
    out[i % length] = dry + wet * back;
  }
  return out;
}
