import type { Requests } from '#localserver/requests/Requests';
import type { CommonRequest } from '#src/network/requests/CommonRequest';
import type { TestServer } from '#tests/platform/TestServer';

/** Never runs: the type check fails as soon as one of these compiles. */
export function misspelt(client: CommonRequest, server: TestServer): Requests[] {
  // @ts-expect-error
  client.toRequest('card/drawCard', { cardPoolId: 1, drawCardNum: 1 });
  // @ts-expect-error
  client.toRequest('card/drawCardV1', { cardPoolId: 1, drawCardNumber: 1 });
  // @ts-expect-error
  client.toRequest('pve/startBattleV1', { id: 1 });
  // @ts-expect-error
  server.answer('card/drawCard', {});
  // @ts-expect-error
  server.answer('card/drawCardV1', { drawCardResults: [] });
  return [
    // @ts-expect-error
    { 'card/drawCard': () => ({ drawCardResult: [] }) },
    // @ts-expect-error
    { 'card/drawCardV1': () => ({ drawCardResults: [] }) },
  ];
}
