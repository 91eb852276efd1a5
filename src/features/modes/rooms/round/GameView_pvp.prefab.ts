import { ClipPlayer, Label, ref } from '#engine';
import { prepareView } from '#src/battle/prepare/prepareView';
import { waitingPlate } from '#src/battle/prepare/waitingPlate';
import { atEdge, text } from '#src/ui/kit/basic';
import { symbolButton } from '#src/ui/kit/buttons';
import { calling } from '#src/ui/kit/clicks';
import { GamePlay_pvp } from './GamePlay_pvp';
import { COUNTDOWN_X, roomGuide } from './guideNodes';
import { playerList } from './heads';
import { roomOpening, versus } from './openingNodes';
import { PlayerList } from './PlayerList';
import { RoomGuide } from './RoomGuide';
import { TalentButton } from './TalentButton';
import { talentButton } from './talentNodes';
import { Versus } from './Versus';

export default prepareView(GamePlay_pvp, {
  settings: {
    playList: ref('playList', PlayerList),
    talent: ref('btnUseTalent', TalentButton),
    countDown: ref('countDown', Label),
    guide: ref('pvp_guideNode', RoomGuide),
    opening: ref('opening', ClipPlayer),
    versus: ref('versus', Versus),
  },
  more: [
    waitingPlate('等待其他玩家…'),
    talentButton,
    calling(roomGuide, GamePlay_pvp, 'guideClick'),
    text('countDown', '', { font: 24, outlined: true, at: [COUNTDOWN_X, 282], extra: [atEdge({ top: 62 })] }),
    symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
      size: [46, 44],
      at: [590, 260],
      extra: [atEdge({ right: 26, top: 76 })],
    }),
    text('tier', '', { font: 20, outlined: true, at: [346, 319], extra: [atEdge({ top: 28 })] }),
    playerList,
    roomOpening,
    versus,
  ],
});
