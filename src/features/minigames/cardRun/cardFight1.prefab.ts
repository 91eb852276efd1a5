import { Button, TouchBlocker, use } from '#engine';
import { atEdge, fill, group, text } from '#src/ui/kit/basic';
import { backButton } from '#src/ui/kit/buttons';
import { markRow } from '#src/ui/kit/meters';
import { garden, moonlight } from '#src/ui/kit/scenery';
import { emptyCard } from '../cards/cardNodes';
import { CardFight } from './CardFight';
import { STAGES } from './CardRun';
import { APART, OWN, PAIR } from './places';

const sides = [0, 1];

const choice = (name: string) => (side: number) =>
  emptyCard(`${name}#${side}`, { at: [(side * 2 - 1) * APART, PAIR], extra: [use(Button)] });

export default group('root', { size: [1280, 720], extra: [fill, use(CardFight), use(TouchBlocker)] }, [
  ...garden({ light: moonlight }),
  group('top', { size: [300, 60], at: [0, 310], extra: [atEdge({ top: 16 })] }, [
    markRow('_stages', 'resComm/textures/symbol/attack', 0, STAGES.length),
  ]),
  text('_hint', '', { outlined: true, at: [0, -62] }),
  group('cards', {}, [
    ...sides.map(choice('_btEnemy')),
    ...sides.map(choice('_btFood')),
    emptyCard('_self', { at: [OWN.x, OWN.y] }),
  ]),
  group('_words'),
  backButton({ extra: [atEdge({ left: 16, top: 16 })] }),
]);
