import type { FastifyInstance } from 'fastify';
import { cardCollectionRewardConfig } from '#content/collection/collections';
import type { OperationsMap } from '#src/network/messages/http';

/** What this deployment sets; the client has a default for everything else. */
const operations: OperationsMap = {
  // notices may scroll over the screen
  ShowOpen: '1',
  // sets of the guide whose films aren't there
  teamVideos: cardCollectionRewardConfig.map(({ id }) => id).join(','),
};

export function addOperations(app: FastifyInstance): void {
  app.get('/operations', async () => JSON.stringify(operations));
}
