import { type NodeSpec, ref, use } from '#engine';
import { serverView } from '#src/battle/fight/serverView';
import { EmojiBar } from '#src/features/modes/rooms/emojis/EmojiBar';
import { EmojiBubble } from '#src/features/modes/rooms/emojis/EmojiBubble';
import { emojiBar, emojiBubble } from '#src/features/modes/rooms/emojis/emojiNodes';
import { FightTalent } from '#src/features/modes/rooms/round/FightTalent';
import { GameFighting_pvp } from '#src/features/modes/rooms/round/GameFighting_pvp';
import { lifeStyles } from '#src/features/modes/rooms/round/lifeLevels';
import { talentInfo } from '#src/features/modes/rooms/talentInfo';
import { passMark } from '#src/features/modes/seasons/pass/passMark';
import { atEdge, box, icon, text } from '#src/ui/kit/basic';
import { petals } from '#src/ui/kit/lights';
import { boxes, color } from '#src/ui/kit/look';

const talent = (name: string, side: 'left' | 'right'): NodeSpec => {
  const way = side === 'left' ? 1 : -1;
  const place = { at: [-486 * way, 236] as const, extra: [use(FightTalent), atEdge({ [side]: 136, top: 102 })] };
  return box(name, { ...boxes.row, radius: 22 }, { size: [44, 44], active: false, ...place }, [
    icon('icon', '', { size: [36, 36] }),
    talentInfo('info', { at: [60 * way, -32] }),
  ]);
};

/** Falls over the field after a won round. */
const ribbons = petals(
  'ribbons',
  {
    area: [1280, 40],
    rate: 60,
    duration: 1,
    life: [1.6, 2.4],
    speed: [60, 180],
    direction: [240, 300],
    gravity: { x: 0, y: -180 },
    scale: [1, 0.8],
    opacity: [255, 120],
    angle: [0, 360],
    spin: [-300, 300],
    colors: [0xffd24a, 0xff8a70, 0x7fd6ff, 0x9be36a, 0xff9ad5],
  },
  { at: [0, 440], starts: false },
);

export default serverView(GameFighting_pvp, {
  canLeave: true,
  settings: {
    talents: [ref('ownTalent', FightTalent), ref('otherTalent', FightTalent)],
    bubbles: [ref('ownEmoji', EmojiBubble), ref('otherEmoji', EmojiBubble)],
    emojis: ref('emojiBar', EmojiBar),
  },
  lifeStyles: lifeStyles.map((style) => ({ ...style, radius: 19 })),
  underResult: [
    ribbons,
    box('bonus', boxes.toast, { size: [330, 50], at: [0, -66], active: false }, [
      text('label', '', { font: 23, color: color.cream }),
    ]),
  ],
  more: [
    passMark('ownPass', { at: [-436, 236], extra: [atEdge({ left: 188, top: 105 })] }),
    passMark('otherPass', { at: [436, 236], extra: [atEdge({ right: 188, top: 105 })] }),
    talent('ownTalent', 'left'),
    talent('otherTalent', 'right'),
    emojiBubble('ownEmoji', { at: [-500, 120], extra: [atEdge({ left: 80, top: 180 })] }),
    emojiBubble('otherEmoji', { at: [500, 120], extra: [atEdge({ right: 80, top: 180 })] }),
    emojiBar,
  ],
});
