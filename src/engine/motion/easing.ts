/** Maps the part of the time that has passed, 0 to 1, to the part of the way. */
export type Curve = (ratio: number) => number;

const BACK = 1.70158;
const ELASTIC_TURN = (2 * Math.PI) / 0.3;

const shapes = {
  sine: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  quad: (t: number) => t * t,
  cubic: (t: number) => t * t * t,
  quart: (t: number) => t * t * t * t,
  back: (t: number) => t * t * ((BACK + 1) * t - BACK),
  elastic: (t: number) =>
    t === 0 || t === 1 ? t : -(2 ** (10 * (t - 1))) * Math.sin((t - 1 - 0.3 / 4) * ELASTIC_TURN),
};

export type EasingName = 'linear' | `${keyof typeof shapes}${'In' | 'Out' | 'InOut'}`;

/** The name of a curve, or any function as a custom curve. */
export type Easing = EasingName | Curve;

const curves: Record<string, Curve> = { linear: (t) => t };
for (const [name, shape] of Object.entries(shapes)) {
  curves[`${name}In`] = shape;
  curves[`${name}Out`] = (t) => 1 - shape(1 - t);
  curves[`${name}InOut`] = (t) => (t < 0.5 ? shape(2 * t) / 2 : 1 - shape(2 - 2 * t) / 2);
}

export const curveOf = (easing: Easing): Curve => (typeof easing === 'function' ? easing : curves[easing]!);
