import { Clip, type ClipKey, type ClipOptions, ClipPlayer, type ClipTrack, type ComponentSpec, use } from '#engine';

/** How one property of a node moves: `move('left', 'x', [0, -900], [0.5, 0, 'cubicOut'])`; the path "" is the node itself. */
export const move = (path: string, property: string, ...keys: readonly ClipKey[]): ClipTrack => ({
  ...(path && { path }),
  property,
  keys,
});

/** A player for clips that code starts by name. */
export const clips = (...list: readonly Clip[]): ComponentSpec => use(ClipPlayer, { clips: [...list] });

const goesOn = (seconds: number, options: ClipOptions): ComponentSpec =>
  use(ClipPlayer, { clips: [new Clip('endless', seconds, { ...options, times: 0 })], playOnLoad: true });

/** A motion that goes on as long as the node is seen. */
export const endless = (seconds: number, ...tracks: readonly ClipTrack[]): ComponentSpec => goesOn(seconds, { tracks });

/**
 * `endless` for a slow motion: a page on which nothing else moves is drawn less often, which spares a phone's battery.
 */
export const endlessSlow = (seconds: number, ...tracks: readonly ClipTrack[]): ComponentSpec =>
  goesOn(seconds, { tracks, interval: 0.05 });

/** A motion with which the node appears. */
export const entrance = (seconds: number, ...tracks: readonly ClipTrack[]): ComponentSpec =>
  use(ClipPlayer, { clips: [new Clip('entrance', seconds, { tracks })], playOnLoad: true });
