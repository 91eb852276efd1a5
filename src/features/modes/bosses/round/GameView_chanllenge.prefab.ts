import { type BoxStyle, Button, type NodeSpec, use } from '#engine';
import { prepareView } from '#src/battle/prepare/prepareView';
import { atEdge, box, group, icon, richText, text } from '#src/ui/kit/basic';
import { calling } from '#src/ui/kit/clicks';
import { boxes, cardStyle, color } from '#src/ui/kit/look';
import { markRow } from '#src/ui/kit/meters';
import { GamePlay_ChallengeBoss } from './GamePlay_ChallengeBoss';

const strength = (name: string, style: BoxStyle, x: number): NodeSpec =>
  box(name, style, { size: [62, 32], at: [x, -58] }, [
    text('label', '', { font: 20, color: color.white, box: [54, 28] }),
  ]);

/** The boss that waits at the end of the preparation. A tap describes it. */
const bossHead = calling(
  box(
    'bossHeadNode',
    { ...cardStyle(3), radius: 24 },
    { size: [148, 148], at: [546, 200], extra: [use(Button), atEdge({ right: 20, top: 84 })] },
    [
      icon('bossSP', '', { size: [128, 128], at: [0, 6] }),
      strength('attack', boxes.attack, -34),
      strength('hp', boxes.health, 34),
    ],
  ),
  GamePlay_ChallengeBoss,
  'onBtBossInfo',
);

const bossMessage = box(
  'bossMessageNode',
  { ...boxes.window, radius: 20 },
  { size: [420, 262], at: [236, 144], active: false, extra: [atEdge({ right: 184, top: 84 })] },
  [
    text('bossName', '', { font: 27, at: [0, 100], box: [380, 36] }),
    text('gkNum', '', { font: 19, color: color.softInk, at: [0, 70], box: [380, 28] }),
    richText('skill', '', { font: 21, at: [-188, 44], width: 376, anchor: [0, 1] }),
  ],
);

/** The player's lives as hearts, in place of the usual counters of lives and wins. */
const lives = group('lives', { size: [370, 46], at: [-359, 321], extra: [atEdge({ left: 96, top: 16 })] }, [
  { ...markRow('hearts', 'resComm/textures/symbol/heartFull', 4), scale: 0.72 },
]);

export default prepareView(GamePlay_ChallengeBoss, { more: [lives, bossHead, bossMessage] });
