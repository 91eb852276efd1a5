import { Button, type NodeSpec, use } from '#engine';
import { atEdge, box, group, icon, text, withMore } from '#src/ui/kit/basic';
import { blueButton, greenButton, plainButton } from '#src/ui/kit/buttons';
import { tabPlate, tierPicture } from '#src/ui/kit/cards';
import { editField } from '#src/ui/kit/fields';
import { hand } from '#src/ui/kit/hand';
import { rows } from '#src/ui/kit/lists';
import { boxes, color, textSize } from '#src/ui/kit/look';
import { badge } from '#src/ui/kit/meters';
import { page } from '#src/ui/kit/windows';
import { schoolMark } from '../cultivate/collectionCards';
import { schoolCounts } from './schoolCounts';
import { SPIRIT, spiritCell } from './spiritCell';
import { TeamEditorChoose } from './TeamEditorChoose';

const TAB = [196, 78] as const;
const LINE = SPIRIT + 8;

const tab = (team: number): NodeSpec =>
  tabPlate(`_btTeam#${team}$`, { size: TAB, at: [0, 215 - (team - 1) * 88], extra: [use(Button)] }, [
    text('name', '', { font: 23, box: [TAB[0] - 30, 36] }),
    badge('used', '使用中', { at: [56, 34], color: color.green, font: 17, active: false }),
    box('lock', { fill: color.dim, fillAlpha: 0.62, radius: 16 }, { size: TAB, active: false }, [
      icon('lock', 'resComm/textures/symbol/lock', { size: [34, 34], at: [-58, 0] }),
      icon('icon', 'resComm/textures/currency/Jewel', { size: [32, 32], at: [-14, 0] }),
      text('price', '1000', { font: 24, outlined: true, at: [36, 0] }),
    ]),
  ]);

const rank = (tier: number): NodeSpec =>
  group(`line${tier}`, { at: [0, 215 - (tier - 1) * LINE] }, [
    icon('tier', tierPicture(tier), { size: [46, 46], at: [-360, 0] }),
    rows(`_rank${tier}`, { row: spiritCell('_btCard$'), gap: 7, align: 'start', size: [680, SPIRIT], at: [16, 0] }),
  ]);

export default page('编队', { panel: use(TeamEditorChoose) }, [
  group('_tabs', { size: TAB, at: [-520, -34], extra: [atEdge({ left: 20 })] }, [1, 2, 3, 4, 5, 6].map(tab)),
  box('board', boxes.window, { size: [790, 560], at: [-10, -34] }, [
    group('lines', { at: [0, 0] }, [1, 2, 3, 4, 5, 6].map(rank)),
  ]),
  group('right', { size: [210, 560], at: [515, -34], extra: [atEdge({ right: 20 })] }, [
    box('_names', boxes.window, { size: [228, 264], at: [0, 149] }, [
      plainButton('_btChangeTeamName$', '修改队伍名称', { size: [196, 44], font: textSize.small, at: [0, 94] }),
      editField('_name', { size: [196, 48], at: [0, 44], limit: 8, align: 'center', font: 22 }),
    ]),
    box('_trialNote', boxes.window, { size: [228, 264], at: [0, 149], active: false }, [
      text('_trialSchool', '', { font: 20, box: [206, 30], at: [0, 106] }),
      text('_trialTime', '', { font: 18, color: color.softInk, box: [206, 30], at: [0, 80] }),
      schoolMark('_trialMark', 48, { at: [0, 42] }),
    ]),
    schoolCounts('_schools', { at: [0, 141] }),
    withMore(
      greenButton('_btSwitchTeam$', '使用该编队', { size: [210, 70], at: [0, -40], font: 26 }),
      box('tick', { fill: color.white, radius: 18 }, { size: [36, 36], at: [96, 30] }, [
        icon('icon', 'resComm/textures/symbol/check', { size: [28, 28] }),
      ]),
    ),
    blueButton('_btEdit$', '编辑队伍', { size: [210, 70], at: [0, -126], font: 26 }),
    text('note', '*注：完成5，6阶编队配置时，备战界面会提升刷新出精灵的几率', {
      font: 17,
      box: 214,
      lineHeight: 24,
      at: [0, -222],
      outlined: true,
    }),
    // Beside the button's caption, and above the note.
    hand('_spFinger', { at: [66, -88] }),
  ]),
]);
