import { welcomeMail } from '#content/rewards/mails';
import type { Node } from '#engine';
import { TaskType } from '#src/enums/TaskType';
import { MailMgr } from '#src/features/rewards/mail/MailMgr';
import { TaskMgr } from '#src/features/rewards/tasks/TaskMgr';
import { DAY } from '#src/framework/data/TimeUtils';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';
import { buildWorld } from '../world';

export const task = (stage: Node): void => {
  opened(PanelConfigs.task, undefined, {
    'task/homePageV1': {
      dailyTaskRewardRecord: { 101: 1 },
      weeklyTaskRewardRecord: {},
      achievementTaskRewardRecord: { 301: 1 },
      dailyTaskExp: 60,
      dailyTaskRewardState: 0,
    },
  })(stage);
  TaskMgr.Inst.completeTask(TaskType.meleeWin, null, 7);
  TaskMgr.Inst.completeTask(TaskType.meleeUseProps, null, 3);
};
export const taskReward = opened(PanelConfigs.taskReward, { taskId: 102, num: 10, type: 1 });
export const achieved = opened(PanelConfigs.taskComplete, 301);

export const mail = (stage: Node): void => {
  const now = Date.now();
  const waiting = { ...welcomeMail(now), mailId: 1, state: 1, expiryTime: now + DAY };
  const show = opened(PanelConfigs.mail, undefined, { 'mail/mailHomeV1': { mailMap: [waiting] } });
  show(stage);
  void MailMgr.Inst.requestData();
};

export const frames = opened(PanelConfigs.AvatarFrame, undefined, {
  'headBox/homePageV1': { userHeadBoxSet: ['101', '102', '105'], userHeadBoxExpireTimeMap: {}, userWearHeadBoxId: 101 },
});
export const maps = opened(PanelConfigs.mapChoose);
export const sevenDays = (stage: Node): void => {
  const show = opened(PanelConfigs.sevenAdventure, undefined, {
    'sevenDayActivity/homePageV1': {
      sevenDayRewardMap: { 101: 1 },
      sevenDayRewardExpMap: { 1: 1 },
      sevenDayActivityExp: 160,
    },
  });
  buildWorld(stage);
  gg.userMgr.getServerData().registerTime = Date.now() - 2 * 86_400_000;
  show(stage);
};
export const sevenGo = opened(PanelConfigs.sevenGo, {});
