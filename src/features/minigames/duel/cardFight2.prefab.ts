import { Button, TouchBlocker, use } from '#engine';
import { atEdge, box, fill, group, icon, text } from '#src/ui/kit/basic';
import { backButton } from '#src/ui/kit/buttons';
import { textSize } from '#src/ui/kit/look';
import { dusk, garden } from '#src/ui/kit/scenery';
import { emptyCard } from '../cards/cardNodes';
import { CardFight2 } from './CardFight2';

const places = [0, 1, 2];

const slot = (name: string, x: number) =>
  box(
    name,
    { fill: 0xffffff, fillAlpha: 0.14, radius: 20, edge: { color: 0xfff3cf, width: 4, alpha: 0.6 } },
    { size: [156, 204], at: [x, 0] },
  );

export default group('root', { size: [1280, 720], extra: [fill, use(CardFight2), use(TouchBlocker)] }, [
  ...garden({ light: dusk }),
  box(
    'table',
    { fill: [0x9a6536, 0x7a4c26], radius: 60, edge: { color: 0xd9a25e, width: 8 } },
    { size: [760, 268], at: [0, 0] },
  ),
  slot('di1', -118),
  slot('di2', 118),
  icon('versus', 'resComm/textures/symbol/attack', { size: [52, 52] }),
  text('ownSide', '我方', { font: textSize.big, outlined: true, at: [-290, 0] }),
  text('otherSide', '对手', { font: textSize.big, outlined: true, at: [290, 0] }),
  group('cards', {}, [
    ...places.map((place) => emptyCard(`_other${place}`)),
    ...places.map((place) => emptyCard(`_btCard#${place}`, { extra: [use(Button)] })),
  ]),
  group('_words'),
  backButton({ extra: [atEdge({ left: 16, top: 16 })] }),
]);
