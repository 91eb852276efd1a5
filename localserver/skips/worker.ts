import { parentPort, workerData } from 'node:worker_threads';
import { fightOut, type SkipOrder } from './fightOut';

parentPort?.postMessage(fightOut(workerData as SkipOrder));
