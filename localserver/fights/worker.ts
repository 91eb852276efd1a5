import { parentPort } from 'node:worker_threads';
import { type JobName, jobs, type OrderOf } from './jobs';

export interface Message {
  job: JobName;
  order: OrderOf<JobName>;
}

// Jobs are sent only after this message: a start takes seconds, which mustn't count for a job's time limit.
parentPort!.postMessage('ready');
parentPort!.on('message', async ({ job, order }: Message) => {
  const work = jobs[job] as (order: unknown) => unknown;
  parentPort!.postMessage(await work(order));
});
