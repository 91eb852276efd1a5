import { Clip, type ClipKey, ClipPlayer, type ClipTrack, type ComponentSpec, use } from '#engine';

/** How one property of a node moves: `move('left', 'x', [0, -900], [0.5, 0, 'cubicOut'])`; the path "" is the node itself. */
export const move = (path: string, property: string, ...keys: readonly ClipKey[]): ClipTrack => ({
  ...(path && { path }),
  property,
  keys,
});

/** A player for clips that code starts by name. */
export const clips = (...list: readonly Clip[]): ComponentSpec => use(ClipPlayer, { clips: [...list] });

/** A motion that goes on as long as the node is seen. */
export const endless = (seconds: number, ...tracks: readonly ClipTrack[]): ComponentSpec =>
  use(ClipPlayer, { clips: [new Clip('endless', seconds, { tracks, times: 0 })], playOnLoad: true });

/** A motion with which the node appears. */
export const entrance = (seconds: number, ...tracks: readonly ClipTrack[]): ComponentSpec =>
  use(ClipPlayer, { clips: [new Clip('entrance', seconds, { tracks })], playOnLoad: true });
