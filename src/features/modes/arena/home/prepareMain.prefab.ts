import { type NodeSpec, use } from '#engine';
import { atEdge, box, text } from '#src/ui/kit/basic';
import { greenButton, pictureButton, plainButton, symbolButton, yellowButton } from '#src/ui/kit/buttons';
import { hand } from '#src/ui/kit/hand';
import { boxes } from '#src/ui/kit/look';
import { page } from '#src/ui/kit/windows';
import { ladder, pass, seasonBar } from '../../seasons/home/homeParts';
import { segment } from '../../seasons/segment';
import { lineupRow } from '../lineups/lineupCells';
import { stadium } from '../stadium';
import { PrepareMain } from './PrepareMain';

const LOBBY = 'resMainUI/textures/button/';

const row: NodeSpec = box('bench', { ...boxes.window, radius: 26 }, { size: [714, 176], at: [0, -170] }, [
  text('_rowName', '', { font: 22, align: 'left', at: [-328, 62] }),
  lineupRow('_row', { at: [-70, -12], scale: 0.95 }),
  text('_empty', '还没有阵容，先去挑战吧', { font: 26, outlined: true, at: [-70, -14], active: false }),
  plainButton('_btSwitch$', '切换阵容', { size: [130, 54], font: 22, at: [270, 34] }),
  yellowButton('_btChallenge$', '挑战', { size: [130, 54], font: 26, at: [270, -32] }),
  hand('_hand', { at: [270, -32] }),
]);

const side = [68, 68] as const;

export default page('', { panel: use(PrepareMain), ground: stadium }, [
  segment('_segment', { at: [0, 166], bar: -190 }),
  symbolButton('_btSeries$', 'resComm/textures/symbol/question', 'blue', {
    size: [44, 42],
    at: [196, -76],
    active: false,
  }),
  row,
  ladder('上赛季前三'),
  pass,
  pictureButton('_btLevelAward$', `${LOBBY}btnTrophy`, '段位奖励', {
    size: side,
    at: [500, 40],
    extra: [atEdge({ right: 106 })],
  }),
  pictureButton('_btAward$', 'resIconPic/award_item/itemaward4', '赛季奖励', {
    size: side,
    at: [590, 40],
    extra: [atEdge({ right: 16 })],
  }),
  plainButton('_btTeam$', '', {
    size: [212, 58],
    font: 22,
    at: [-514, -288],
    extra: [atEdge({ left: 20, bottom: 42 })],
  }),
  pictureButton('_btTalent$', 'resGame1v1/textrue/talentIcon/icon_8', '科技', {
    size: side,
    at: [586, -288],
    extra: [atEdge({ right: 20, bottom: 38 })],
  }),
  greenButton('_btMatch$', '开始匹配', { size: [300, 74], font: 36, at: [0, -311], extra: [atEdge({ bottom: 12 })] }),
  ...seasonBar,
]);
