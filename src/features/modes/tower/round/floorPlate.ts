import { Button, type Node, type NodeSpec, ProgressBar, use } from '#engine';
import { ActionPlant } from '#src/enums/ActionPlant';
import { EIconPic } from '#src/enums/pictures';
import { FLOORS_PER_LEVEL } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { atEdge, group, icon, text } from '#src/ui/kit/basic';
import { calling } from '#src/ui/kit/clicks';
import { setText } from '#src/ui/kit/fill';
import { counter, progress } from '#src/ui/kit/meters';
import { TowerGameMgr } from '../TowerGameMgr';
import type { TowerGamePlay } from './TowerGamePlay';

const WIDTH = 300;

/** How far it is to the boss, and which boss that is. */
export const floorPlate = (Panel: typeof TowerGamePlay): NodeSpec =>
  group('floor', { size: [WIDTH, 60], at: [0, 268], extra: [atEdge({ top: 62 })] }, [
    progress('progressBoss', { size: [WIDTH, 30], text: '', dark: true, tone: 'green' }),
    calling(
      group('boss$', { size: [72, 72], at: [WIDTH / 2 + 16, 4], extra: [use(Button)] }, [
        icon('bossHead', '', { size: [70, 70] }),
      ]),
      Panel,
      'onBossHeadClick',
    ),
    counter('costYg', 'resComm/textures/currency/sunshine', {
      at: [WIDTH / 2 + 128, 0],
      size: [120, 38],
      active: false,
    }),
    text('bz_name', 'BOSS层', { font: 22, outlined: true, color: 0xff8a70, at: [-WIDTH / 2 - 62, 0], active: false }),
  ]);

export function drawFloor(node: Node): void {
  const tower = TowerGameMgr.INST;
  const floor = tower.getTowerFloor(true);
  const small = (floor % FLOORS_PER_LEVEL) + 1;
  const boss = Number(tower.getNextBossConfig(tower.ownLevel)?.team);
  const bar = node.need('progressBoss');
  bar.needComponent(ProgressBar).progress = small / FLOORS_PER_LEVEL;
  setText(bar, tower.getTowerFloorLevel(floor));
  loadIconSprite(node.need('boss/bossHead'), gg.gameMgr.getPlantPicPath2(boss, EIconPic.plant_head) ?? '');
  node.need('bz_name').active = small === FLOORS_PER_LEVEL;
  node.need('costYg').active = boss === ActionPlant.towerBossSuperSunFlower;
  setText(node.need('costYg'), gg.gameMgr.tower_costYgNum);
}
