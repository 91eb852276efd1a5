import { Button, TouchBlocker, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { backButton } from '#src/ui/kit/buttons';
import { cardStyle, color, textSize } from '#src/ui/kit/look';
import { markRow } from '#src/ui/kit/meters';
import { garden, moonlight } from '#src/ui/kit/scenery';
import { emptyCard } from '../cards/cardNodes';
import { CardFight } from './CardFight';
import { STAGES } from './CardRun';
import { APART, OWN, PAIR } from './places';

const sides = [0, 1];

const food = (side: number) =>
  box(`_btFood#${side}`, cardStyle(0), { size: [170, 190], at: [(side * 2 - 1) * APART, PAIR], extra: [use(Button)] }, [
    icon('icon', '', { size: [100, 100], at: [0, 30] }),
    text('hp', '', { font: textSize.small, color: color.red, box: [150, 26], at: [0, -42] }),
    text('attack', '', { font: textSize.small, color: color.gold, box: [150, 26], at: [0, -68] }),
  ]);

export default group('root', { size: [1280, 720], extra: [fill, use(CardFight), use(TouchBlocker)] }, [
  ...garden({ light: moonlight }),
  group('top', { size: [300, 60], at: [0, 310], extra: [atEdge({ top: 16 })] }, [
    markRow('_stages', 'resComm/textures/symbol/attack', 0, STAGES.length),
  ]),
  text('_hint', '', { outlined: true, at: [0, -62] }),
  group('cards', {}, [
    ...sides.map((side) => emptyCard(`_btEnemy#${side}`, { at: [(side * 2 - 1) * APART, PAIR], extra: [use(Button)] })),
    ...sides.map(food),
    emptyCard('_self', { at: [OWN.x, OWN.y] }),
  ]),
  group('_words'),
  backButton({ extra: [atEdge({ left: 16, top: 16 })] }),
]);
