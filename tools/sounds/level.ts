import { RATE, type Samples } from './synth';

const MOMENT = 0.1 * RATE;
/** How loud sounds are made: an effect at its loudest moment, a tune as a whole. Tunes play behind the effects. */
const LOUDNESS = { effect: 0.17, music: 0.065 };
const HIGHEST_PEAK = 0.85;
/** Samples below this value can't be heard. */
const UNHEARD = 0.002;

/** Makes all sounds equally loud, and cuts off what is silent at an effect's end. */
export function level(sound: Samples, kind: keyof typeof LOUDNESS, share = 1): Samples {
  let peak = 0;
  for (const value of sound) peak = Math.max(peak, Math.abs(value));
  const gain =
    share *
    Math.min(LOUDNESS[kind] / loudest(heard(sound), kind === 'music' ? sound.length : MOMENT), HIGHEST_PEAK / peak);
  const out = sound.map((value) => value * gain);
  return kind === 'music' ? out : cutEnd(out);
}

/** Weights the sound as the ear does: low tones count less, high ones more. */
function heard(sound: Samples): Samples {
  let deep = 0;
  let middle = 0;
  return sound.map((value) => {
    deep += 0.03 * (value - deep);
    middle += 0.25 * (value - middle);
    return value - 0.7 * deep + 0.6 * (value - middle);
  });
}

/** Returns the loudness of the loudest `stretch` samples in a row. */
function loudest(sound: Samples, stretch: number): number {
  let most = 0;
  let sum = 0;
  for (let i = 0; i < sound.length; i++) {
    sum += sound[i]! ** 2 - (sound[i - stretch] ?? 0) ** 2;
    most = Math.max(most, sum);
  }
  return Math.sqrt(most / stretch);
}

function cutEnd(sound: Samples): Samples {
  const end = sound.findLastIndex((value) => Math.abs(value) > UNHEARD) + 1;
  const fade = Math.min(end, 0.03 * RATE);
  return sound.slice(0, end).map((value, i) => value * Math.min(1, (end - i) / fade));
}
