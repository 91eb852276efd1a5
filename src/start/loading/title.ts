import type { NodeSpec } from '#engine';
import { atEdge, group, text } from '#src/ui/kit/basic';
import { garden } from '#src/ui/kit/scenery';

/** What the player sees from the first picture to the lobby: the garden and the game's name. */
export const titleScreen = (): NodeSpec[] => [
  ...garden({ soil: 110 }),
  group('gameTitle', { at: [0, 130] }, [
    text('name', 'Sorvane', { font: 110, outlined: true }),
    text('motto', '植物精灵的花园', { font: 32, outlined: true, at: [0, -84] }),
  ]),
];

/** What the player reads until the boot panel writes its own text in the same place. */
export const waitingText = (name: string): NodeSpec =>
  group(name, { at: [0, -146], extra: [atEdge({ bottom: 214 })] }, [
    text('caption', '正在打开花园的大门…', { outlined: true }),
  ]);
