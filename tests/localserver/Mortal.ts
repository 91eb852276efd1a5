import { MortalServer } from '#tools/runs/MortalServer';
import { folder } from './client';

/** A server that can be killed, and whose clock the test moves. */
export class Mortal extends MortalServer {
  constructor() {
    super(folder(), folder(), new Date(2026, 4, 20, 12).getTime());
  }
}
