import { boolean, number } from '../fields';
import type { Area } from './Area';

export const task = {
  'task/homePageV1': {},
  'task/getTaskRewardV1': { body: { rewardId: number, doubleCollection: boolean } },
  'task/getDailyTaskExpRewardV1': {},
} satisfies Area<'task'>;
