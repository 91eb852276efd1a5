import { hertz, keyOf, mix, type Samples, shape, struck, sung, wind } from './synth';

/** Plays a key for some seconds; what is struck or plucked fades by itself. */
export type Instrument = (key: number, seconds: number) => Samples;

/** How long a note rings, compared with C5: low notes ring longer. */
const ring = (key: number): number => 2 ** ((keyOf('C5') - key) / 24);

export const harp: Instrument = (key) => {
  const long = ring(key);
  return struck(hertz(key), [
    [1, 0.6, 1.6 * long],
    [2, 0.3, 1.1 * long],
    [3, 0.16, 0.7 * long],
    [4, 0.08, 0.45 * long],
    [5, 0.05, 0.3 * long],
    [6, 0.03, 0.2 * long],
  ]);
};

export const marimba: Instrument = (key) =>
  struck(hertz(key), [
    [1, 0.8, 0.7 * ring(key)],
    [3.93, 0.16, 0.14],
    [9.2, 0.05, 0.05],
  ]);

export const kalimba: Instrument = (key) =>
  struck(hertz(key), [
    [1, 0.7, 1.2 * ring(key)],
    [2.01, 0.12, 0.6],
    [5.4, 0.08, 0.12],
  ]);

export const bell: Instrument = (key) =>
  struck(hertz(key), [
    [1, 0.5, 1.3],
    [2.76, 0.14, 0.5],
    [5.4, 0.05, 0.2],
  ]);

export const bass: Instrument = (key) =>
  struck(hertz(key), [
    [1, 0.9, 0.9],
    [2, 0.35, 0.6],
    [3, 0.12, 0.3],
  ]);

export const flute: Instrument = (key, seconds) => {
  const frequency = hertz(key);
  // The breath reaches the pitch from just below; long notes begin to tremble.
  const tone = sung(
    seconds + 0.06,
    (time) =>
      frequency *
      (1 - 0.012 * Math.exp(-time * 40) + 0.004 * Math.min(1, time * 2) * Math.sin(2 * Math.PI * 5.2 * time)),
    [0.22, 0.1, 0.03],
  );
  const breath = wind(seconds + 0.06, () => frequency * 2, 0.3, key);
  for (let i = 0; i < tone.length; i++) tone[i] = 0.4 * tone[i]! + 0.06 * breath[i]!;
  return shape(tone, 0.05, 0.09);
};

/** The stick on its skin is all that a phone's loudspeaker lets through. */
export const drum = (): Samples => {
  const skin = shape(
    wind(0.06, () => 900, 0.6, 5),
    0.002,
    0.055,
  );
  const body = sung(0.22, (time) => 75 + 110 * Math.exp(-time * 30));
  return mix([
    [0, shape(body, 0.003, 0.2)],
    [0, skin, 3.5],
  ]);
};

export const shaker = (): Samples =>
  shape(
    wind(0.07, () => 6500, 1.2, 7),
    0.015,
    0.05,
  );

export const wood = (key = keyOf('G5')): Samples =>
  struck(hertz(key), [
    [1, 0.6, 0.07],
    [2.7, 0.25, 0.04],
  ]);
