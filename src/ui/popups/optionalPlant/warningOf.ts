import { gg } from '#src/framework/gg';
import { plantRow } from '#src/player/plants/plantRows';

/** The warning before a plant is chosen for an activity, which only rewards stars that the plant gets during it. */
export function warningOf(id: number): string {
  const level = gg.userMgr.getOwnPlant(id)?.level ?? 0;
  if (level === 0) return '你选择了一个未拥有的精灵，活动任务需要使用选定精灵达成目标，选定后无法更换，是否确定？';
  if (level === 1) return '你已获得该精灵，选择它将无法获得活动中免费的解锁奖励，是否确定选择它？';
  const stars = level - 1;
  const name = plantRow(id)?.name ?? '';
  return `你的${name}已到达${stars}星，选择它将无法获得活动中前${stars}星的免费升星奖励，是否确定选择它？`;
}
