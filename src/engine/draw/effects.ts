import 'pixi.js/filters';
import { type Container, defaultFilterVert, Filter, GlProgram, UniformGroup } from 'pixi.js';
import type { Effect, EffectName } from '../widgets/Drawable';

const HEAD = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform highp vec4 uInputSize;
uniform highp vec4 uOutputFrame;
`;

/** Where a pixel lies in what is shown, 0 to 1 from its upper left corner. */
const SPOT = 'vec2 spot = vTextureCoord * uInputSize.xy / uOutputFrame.zw;';

const SOURCES: Record<EffectName, string> = {
  // A slanted band of light that runs from left to right.
  sweep: `${HEAD}
uniform float at;
uniform float width;
uniform float strength;
void main() {
  ${SPOT}
  vec4 color = texture(uTexture, vTextureCoord);
  float band = 1.0 - smoothstep(0.0, width, abs(spot.x + (spot.y - 0.5) * 0.3 - at));
  finalColor = vec4(color.rgb + color.a * band * strength, color.a);
}`,
  // Light along the inside of the outline: where a pixel's surroundings are partly empty.
  innerGlow: `${HEAD}
uniform float color;
uniform float strength;
void main() {
  vec4 own = texture(uTexture, vTextureCoord);
  float around = 0.0;
  for (int i = 0; i < 12; i++) {
    float turn = float(i) * 0.5236;
    vec2 way = vec2(cos(turn), sin(turn)) * uInputSize.zw;
    around += texture(uTexture, vTextureCoord + way * 4.0).a + texture(uTexture, vTextureCoord + way * 8.0).a;
  }
  float edge = clamp((1.0 - around / 24.0) * 2.0 * strength, 0.0, 1.0) * own.a;
  vec3 glow = vec3(floor(color / 65536.0), mod(floor(color / 256.0), 256.0), mod(color, 256.0)) / 255.0;
  finalColor = vec4(mix(own.rgb, glow * own.a, edge), own.a);
}`,
  // Fades in from left to right: transparent up to `from`, fully visible at `to`.
  softMask: `${HEAD}
uniform float from;
uniform float to;
void main() {
  ${SPOT}
  finalColor = texture(uTexture, vTextureCoord) * smoothstep(from, max(to, from + 0.0001), spot.x);
}`,
  crop: `${HEAD}
uniform float width;
uniform float height;
void main() {
  ${SPOT}
  vec2 inside = step(abs(spot - 0.5), vec2(width, height) * 0.5);
  finalColor = texture(uTexture, vTextureCoord) * inside.x * inside.y;
}`,
};

const DEFAULTS: Record<EffectName, Record<string, number>> = {
  sweep: { at: 0.5, width: 0.15, strength: 0.6 },
  innerGlow: { color: 0xffffff, strength: 1 },
  softMask: { from: 0, to: 1 },
  crop: { width: 1, height: 1 },
};

class EffectFilter extends Filter {
  private _values: UniformGroup;

  constructor(readonly effect: EffectName) {
    const values = new UniformGroup(
      Object.fromEntries(
        Object.entries(DEFAULTS[effect]).map(([key, value]) => [key, { value, type: 'f32' as const }]),
      ),
    );
    super({
      glProgram: GlProgram.from({ vertex: defaultFilterVert, fragment: SOURCES[effect], name: effect }),
      resources: { values },
      resolution: 'inherit',
    });
    this._values = values;
  }

  set(params: Record<string, number>): void {
    const uniforms = this._values.uniforms as Record<string, number>;
    for (const key of Object.keys(uniforms)) uniforms[key] = params[key] ?? DEFAULTS[this.effect][key]!;
    this._values.update();
  }
}

export function applyEffect(object: Container, effect: Effect | null): void {
  const current = object.filters?.[0];
  if (!effect) {
    if (current) object.filters = [];
    return;
  }
  let filter = current instanceof EffectFilter && current.effect === effect.name ? current : null;
  if (!filter) {
    filter = new EffectFilter(effect.name);
    object.filters = [filter];
  }
  filter.set(effect.params);
}
