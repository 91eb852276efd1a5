import { parentPort } from 'node:worker_threads';
import { type JobName, jobs, type OrderOf } from './jobs';

export interface Message {
  job: JobName;
  order: OrderOf<JobName>;
}

// Only now does the time for a job begin to run: a start takes seconds.
parentPort!.postMessage('ready');
parentPort!.on('message', async ({ job, order }: Message) => {
  const work = jobs[job] as (order: unknown) => unknown;
  parentPort!.postMessage(await work(order));
});
