import { ClipPlayer } from '#engine';
import { gg } from '#src/framework/gg';
import type { ShowRequest } from '#src/framework/panels/PanelComponent';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { BaseClass } from '#src/ui/base/BaseClass';
import { setText } from '#src/ui/kit/fill';
import { taskText } from './Task';
import { TaskMgr } from './TaskMgr';

declare module '#src/framework/panels/PanelData' {
  interface PanelData {
    /** Id of the task. */
    taskComplete: number;
  }
}

/** Tells the player that an achievement has been reached. The notice blocks nothing below it. */
export class TaskComplete extends BaseClass<number> {
  static override readonly className: string = 'TaskComplete';

  override show({ data, onShowed }: ShowRequest<number>): void {
    onShowed();
    const row = TaskMgr.Inst.getDataBykey(data);
    const leave = (): void => gg.panelRouter.hide({ panel: PanelConfigs.taskComplete });
    if (!row) {
      leave();
      return;
    }
    setText(this.$('_name'), row.name);
    setText(this.$('_text'), taskText(row, TaskMgr.Inst.data.achievementShowTip?.[row.id] ?? 0));
    this.getComponent(ClipPlayer)!.play('hdcj', {}, leave);
  }
}
