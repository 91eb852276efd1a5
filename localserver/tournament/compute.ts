import type { Fights } from '../fights/Fights';
import type { JobName, OrderOf, ResultOf } from '../fights/jobs';

/** What the thread makes of it. Nobody waits for a tournament as for his own fight, so a failure may come through. */
export async function compute<J extends JobName>(fights: Fights, job: J, order: OrderOf<J>): Promise<ResultOf<J>> {
  const result = await fights.ask(job, order);
  if (result === null) throw new Error(`${job} has failed`);
  return result;
}
