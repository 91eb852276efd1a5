import { ClipPlayer, type ClipPlayOptions, Node, Skeleton } from '#engine';

/** Plays a clip. Resolves when the next clip stops on the node: this one, or another that took its place. */
function playToEnd(player: ClipPlayer | null, which: string | number, options: ClipPlayOptions): Promise<void> {
  if (!player?.isValid) return Promise.resolve();
  return new Promise((resolve) => {
    player.node.once('clipStopped', () => resolve());
    player.play(which, options);
  });
}

export function playAnimalForever(node: Node, index = 0): void {
  const player = node.getComponent(ClipPlayer);
  player?.stop();
  player?.play(index, { times: 0 });
}

export async function playAnimalOnce(node: Node, speed = 1, index = 0, done?: (() => void) | null): Promise<void> {
  await playToEnd(node.getComponent(ClipPlayer), index, { times: 1, speed });
  done?.();
}

export const playAnimalFromTime = (node: Node, from: number, speed = 1, index = 0): Promise<void> =>
  playToEnd(node.getComponent(ClipPlayer), index, { times: 1, speed, from });

/** Plays a clip by its name, or without a name by its place in the list. */
export async function playAnimOnce(
  target: ClipPlayer | Node | null | undefined,
  clip?: string | null,
  index = 0,
): Promise<void> {
  const player = target instanceof Node ? target.getComponent(ClipPlayer) : target;
  if (player?.find(clip || index)) await playToEnd(player, clip || index, { times: 1 });
}

/** Shows one moment of a clip. The `ClipPlayer` is stopped first, so that code that waits for its clip goes on. */
function hold(player: ClipPlayer, seconds: number, clip: string): void {
  player.stop();
  player.sample(seconds, clip);
}

/** Returns the default clip if there is one, else the named one. */
const clipOf = (player: ClipPlayer, clip = ''): string => player.defaultClip || clip;

/** Shows the first moment of the default clip, or else of the named one. */
export function playAnimalZero(node: Node, clip?: string): void {
  const player = node.getComponent(ClipPlayer);
  if (player) hold(player, 0, clipOf(player, clip));
}

/** Shows the last moment of the default clip, or else of the named one. */
export function playAnimalLast(node: Node, clip?: string): void {
  const player = node.getComponent(ClipPlayer);
  if (!player) return;
  const which = clipOf(player, clip);
  hold(player, player.lengthOf(which), which);
}

/** Brings what a clip moves, or what all clips move, to its first moment. */
export function playAnimalClipZero(node: Node, clip?: string): void {
  const player = node.getComponent(ClipPlayer);
  for (const { name } of player?.clips ?? []) if (player && (!clip || name === clip)) hold(player, 0, name);
}

/** Stops the current clip and shows its first moment. */
export function stopAnimal(node: Node): void {
  const player = node.getComponent(ClipPlayer);
  if (player?.current) hold(player, 0, player.current.name);
}

export function playSpineAnimalOnce(node: Node, animation: string): Promise<void> {
  const skeleton = node.getComponent(Skeleton);
  if (!skeleton?.isValid) return Promise.resolve();
  return new Promise((resolve) => {
    node.once('skeletonCompleted', () => resolve());
    skeleton.play(animation, 1);
  });
}
