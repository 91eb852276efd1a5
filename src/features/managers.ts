import { plug } from '#src/upper/index';
import { CultivateMgr } from './cultivate/CultivateMgr';
import { PVE_ForeverMgr } from './endless/PVE_ForeverMgr';
import { GbaMgr } from './guide/GbaMgr';
import { ActivityTaskMgr } from './tasks/ActivityTaskMgr';
import { TaskMgr } from './tasks/TaskMgr';
import { TeamEditorMgr } from './teams/TeamEditorMgr';
import { TowerGameMgr } from './tower/TowerGameMgr';
import { Tutorial } from './tutorial/Tutorial';

/**
 * The managers of all features. They come in a file of their own, before the login's reply is applied,
 * so that none of them misses its data; panels come later, with their bundles.
 */
export function plugManagers(): void {
  plug({
    activityTasks: ActivityTaskMgr.Inst,
    tasks: TaskMgr.Inst,
    cardCollection: GbaMgr.Inst,
    cultivate: CultivateMgr.Inst,
    guide: new Tutorial(),
    endless: PVE_ForeverMgr.Inst,
    teamEditor: TeamEditorMgr.Inst,
    tower: TowerGameMgr.INST,
  });
}
