import type { FastifyInstance } from 'fastify';
import type { OperationsMap } from '#src/network/messages/http';

/** What this deployment sets; the client has a default for everything else. */
const operations: OperationsMap = {
  // notices may scroll over the screen
  ShowOpen: '1',
};

export function addOperations(app: FastifyInstance): void {
  app.get('/operations', async () => JSON.stringify(operations));
}
