import { type NodeSpec, use } from '#engine';
import { headIcon } from '#src/ui/kit/badges';
import { group, icon, text } from '#src/ui/kit/basic';
import { greenButton, plainButton } from '#src/ui/kit/buttons';
import { list, row } from '#src/ui/kit/lists';
import { emptyNote } from '#src/ui/kit/spirits';
import { popup } from '#src/ui/kit/windows';
import { PlayBackListPanel } from './PlayBackListPanel';

const player = (name: string, x: number): NodeSpec =>
  group(name, { at: [x, 0] }, [
    headIcon('head', { side: 66, at: [-84, 0] }),
    text('name', '', { font: 21, align: 'left', box: [150, 30], at: [-42, 16] }),
    icon('division', '', { size: [36, 36], at: [-26, -17] }),
  ]);

const like = (): NodeSpec => {
  const button = plainButton('_btLike$', '0', { size: [112, 52], font: 22, at: [226, 0] });
  return {
    ...button,
    children: [
      ...button.children!,
      icon('heart', 'resComm/textures/symbol/heartFull', { size: [26, 26], at: [-36, 0] }),
    ],
  };
};

const battle = row({ size: [850, 96] }, [
  player('_left', -286),
  icon('swords', 'resPreLoad/textures/curtain/swords', { size: [52, 52], at: [-150, 0] }),
  player('_right', 10),
  like(),
  greenButton('_btWatch$', '观看', { size: [122, 56], font: 24, at: [350, 0] }),
]);

export default popup('精彩对局', { size: [920, 570], panel: use(PlayBackListPanel) }, [
  list('_list', { row: battle, size: [862, 478], gap: 10, at: [0, -18] }),
  emptyNote('_note', 'pear'),
]);
