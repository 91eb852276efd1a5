import { use } from '#engine';
import { box, icon, text } from '#src/ui/kit/basic';
import { row, rows } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { TowerMark } from './TowerMark';

const boss = row({ size: [136, 164], bare: true }, [
  box('stage', { fill: [0x6b59a6, 0x8f7bc9], radius: 22 }, { size: [124, 124], at: [0, 18] }, [
    icon('_head', '', { size: [98, 98] }),
    icon('_mark', 'resComm/textures/symbol/starFull', { size: [56, 56], at: [42, -40] }),
  ]),
  text('_level', '', { font: 22, at: [0, -62] }),
]);

export default popup('魔塔印记', { size: [800, 450], panel: use(TowerMark) }, [
  rows('_bosses', { row: boss, columns: 5, gap: [12, 14], at: [0, 162] }),
]);
