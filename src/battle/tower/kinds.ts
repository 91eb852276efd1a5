import type { PlantClass } from '#src/battle/units/kinds';
import { helpers } from './helpers/index';
import { monsters } from './monsters/index';
import { TowerBossPlant } from './TowerBossPlant';
import { towerBossBroccoli } from './towerBossBroccoli';
import { towerBossYezi2 } from './towerBossYezi2';

const classes: Readonly<Record<string, PlantClass>> = {
  ...helpers,
  ...monsters,
  towerBossBroccoli,
  towerBossYezi2,
};

/** Monsters of one kind have numbers behind their names. Bosses differ in what their tables say. */
export const towerKind = (name: string): PlantClass | undefined =>
  classes[name.replace(/_\d+$/, '')] ?? (name.startsWith('towerBoss') ? TowerBossPlant : undefined);
