import { type NodeSpec, use } from '#engine';
import { group } from '#src/ui/kit/basic';
import { plainButton, tabs } from '#src/ui/kit/buttons';
import { popup } from '#src/ui/kit/windows';
import { groupTeach } from './groupTeach';

const titles = {
  begin: ['认识精灵', '合成与升星', '站位技巧', '阳光怎么花', '道具的用法'],
  teams: ['果系阵容', '花系阵容', '壳系阵容', '菜系阵容', '亡灵阵容'],
};

const posts = (names: readonly string[]): NodeSpec[] =>
  names.map((name, i) => plainButton(`_btPost#${i + 1}$`, name, { size: [440, 62], font: 26, at: [0, 130 - i * 74] }));

export default popup('新手攻略', { size: [640, 580], panel: use(groupTeach) }, [
  tabs('_tabs', { begin$: '入门', teams$: '阵容' }, { size: [190, 54], at: [0, 212] }),
  group('_begin', { at: [0, -20] }, posts(titles.begin)),
  group('_teams', { at: [0, -20], active: false }, posts(titles.teams)),
]);
