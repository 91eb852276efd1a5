import { type Node, tween } from '#engine';
import { gg } from '#src/framework/gg';
import { setText } from '#src/ui/kit/fill';
import type { Blow } from '../cards/Card';
import { pause, played } from '../cards/cardNodes';
import type { FloatingWords } from '../FloatingWords';
import { OWN } from './places';

interface Fighter {
  node: Node;
  att: number;
}

/** Where the player's card rises before it strikes, from its own place. */
const RISE = { x: 51, y: 23 } as const;

/** The player's card strikes an enemy blow by blow, until one of the two is dead. */
export async function showAttack(
  self: Fighter,
  enemy: Fighter,
  blows: readonly Blow[],
  words: FloatingWords,
): Promise<void> {
  const side = Math.sign(enemy.node.x);
  const { x, y } = enemy.node;
  for (const [hp, enemyHp] of blows) {
    const met = (): void => {
      gg.audioMgr?.playEffect('game/pingshou');
      setText(self.node.need('health'), hp);
      setText(enemy.node.need('health'), enemyHp);
      words.show(`- ${enemy.att}`, 'strong', OWN.x, OWN.y + 30);
      words.show(`- ${self.att}`, 'strong', x, y + 30);
      tween(enemy.node)
        .to(0.1, { x: x + 5 * side, angle: -5 * side, scale: 0.9 })
        .to(0.1, { x, angle: 0, scale: 1 })
        .start();
    };
    await played(
      tween(self.node)
        .to(0.2, { x: RISE.x * side, y: OWN.y + RISE.y, scale: 1.2 }, 'quadOut')
        .delay(0.15)
        .to(0.1, { x, y, scale: 1 }, 'quadIn')
        .call(met)
        .to(0.1, OWN),
    );
    await pause(self.node, 0.2);
  }
}
