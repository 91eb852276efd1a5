import { Label, ref, TouchBlocker, use } from '#engine';
import { prepareView } from '#src/battle/prepare/prepareView';
import { atEdge, box, group, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { endless, move } from '#src/ui/kit/clips';
import { boxes, color } from '#src/ui/kit/look';
import { GamePlay_pvp } from './GamePlay_pvp';
import { playerList } from './heads';
import { PlayerList } from './PlayerList';
import { TalentButton } from './TalentButton';
import { talentButton } from './talentNodes';

/** Over board and shop, while others still prepare. */
const waiting = group(
  'waiting',
  {
    size: [1280, 560],
    at: [0, -80],
    active: false,
    extra: [atEdge({ left: 0, right: 0, top: 160, bottom: 0 }), use(TouchBlocker)],
  },
  [
    box('plate', boxes.toast, { size: [330, 64], at: [0, 20] }, [
      text('label', '等待其他玩家…', {
        font: 28,
        color: color.cream,
        extra: [endless(1.2, move('', 'opacity', [0, 255, 'sineInOut'], [0.6, 130, 'sineInOut'], [1.2, 255]))],
      }),
    ]),
  ],
);

export default prepareView(GamePlay_pvp, {
  settings: {
    playList: ref('playList', PlayerList),
    talent: ref('btnUseTalent', TalentButton),
    countDown: ref('countDown', Label),
  },
  more: [
    text('countDown', '', { font: 22, outlined: true, at: [430, 274], extra: [atEdge({ top: 72 })] }),
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
      ...{ size: [46, 44], at: [590, 260] },
      extra: [atEdge({ right: 26, top: 76 })],
    }),
    waiting,
    playerList,
    talentButton,
  ],
});
