import { Clip, ClipPlayer, Component, type NodeSpec, Particles, use } from '#engine';
import { EFFECTS, type EffectName } from '#src/battle/units/effects';
import { looks } from './effectLooks';
import { lingering } from './pace';

/** Plays all parts of an effect once; a prefab's does so when it is first seen. */
export class EffectView extends Component {
  static override readonly className: string = 'EffectView';
  static override readonly settings: readonly string[] = ['seconds'];

  /** Seconds until the last part of the effect is gone. */
  seconds = 1;
  private _hasPlayed = false;

  /** Its node may be drawn once before it plays. */
  override onLoad(): void {
    if (!this._hasPlayed) this.node.needComponent(ClipPlayer).sample(0, 0);
  }

  override start(): void {
    if (!this._hasPlayed) this.play();
  }

  /** Plays the effect. Returns for how many seconds it is seen. */
  play(): number {
    this._hasPlayed = true;
    const speed = 1 / lingering();
    this.node.needComponent(ClipPlayer).play(0, { speed });
    for (const child of this.node.children) {
      const particles = child.getComponent(Particles);
      if (!particles) continue;
      particles.speed = speed;
      particles.restart();
    }
    return this.seconds / speed;
  }
}

/** The most seconds that bits of a burst are seen. */
const LONGEST_BITS = 1;

const specs = new Map<EffectName, NodeSpec>();

/** The tree of an effect, made from its row. */
export function effectNode(name: EffectName): NodeSpec {
  let spec = specs.get(name);
  if (!spec) {
    const row = EFFECTS[name];
    const parts = looks[row.look](row);
    const tracks = parts.flatMap((part) => part.tracks);
    const length = Math.max(0.1, ...tracks.map(({ keys }) => keys.at(-1)![0]));
    spec = {
      name,
      components: [
        use(EffectView, { seconds: Math.max(length, LONGEST_BITS) }),
        use(ClipPlayer, { clips: [new Clip(row.look, length, { tracks, times: row.look === 'aura' ? 0 : 1 })] }),
      ],
      children: parts.map((part) => part.node),
    };
    specs.set(name, spec);
  }
  return spec;
}
