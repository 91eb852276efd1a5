import { Button, type NodeSpec, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { atEdge, box, group, icon, text } from '#src/ui/kit/basic';
import { greenButton, symbolButton } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { boxes } from '#src/ui/kit/look';
import { dusk, garden } from '#src/ui/kit/scenery';
import { page } from '#src/ui/kit/windows';
import { Game1v1TalentMap } from './Game1v1TalentMap';
import { levelNodes } from './levelNodes';

const talent = group('_btRow$', { size: [132, 142], extra: [use(BaseClass), use(Button)] }, [
  ...levelNodes(96, 0, 16),
  text('_name', '', { font: 19, box: [126, 28], at: [0, -52] }),
  icon('_in', 'resComm/textures/symbol/check', { size: [34, 34], at: [46, 56] }),
]);

const level = (one: number): NodeSpec =>
  group(`_level${one}`, { size: [112, 112], at: [0, 296 - one * 136] }, levelNodes(112));

export default page('科技', { panel: use(Game1v1TalentMap), ground: garden({ light: dusk }) }, [
  box('board', boxes.window, { size: [750, 590], at: [-244, -34] }, [
    list('_list', { row: talent, size: [714, 552], columns: 5, gap: 10 }),
  ]),
  box('card', boxes.window, { size: [436, 590], at: [376, -34] }, [
    text('_talentName', '', { font: 30, at: [0, 252] }),
    ...[1, 2, 3].map(level),
    greenButton('_btUp$', '解锁等级', { size: [220, 66], at: [0, -240] }),
  ]),
  symbolButton('_btRule$', 'resComm/textures/symbol/question', 'blue', {
    size: [46, 44],
    at: [-470, 320],
    extra: [atEdge({ left: 190, top: 18 })],
  }),
]);
