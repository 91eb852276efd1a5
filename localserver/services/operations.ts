import type { FastifyInstance } from 'fastify';
import { cardCollectionRewardConfig } from '#content/collection/collections';
import type { OperationsMap } from '#src/network/messages/http';

/** The settings that this server gives to clients. Clients have a default for every other one. */
const operations = (testers: readonly string[]): OperationsMap => ({
  gonggao:
    '亲爱的园丁：\\n欢迎来到精灵森林！奖杯越多，开放的玩法就越多，比如挑战赛和冲榜活动。\\n每天来签到，还有好礼等着你。',
  // notices may scroll over the screen
  ShowOpen: '1',
  // sets of the guide whose films aren't there
  teamVideos: cardCollectionRewardConfig.map(({ id }) => id).join(','),
  // activities that run for some days
  ActivityOpen2: '1',
  // after this run the small games introduce themselves
  miniGameRound: '5',
  GiftCodeOpen: '1',
  testid: testers.join(','),
});

export function addOperations(app: FastifyInstance, testers: readonly string[]): void {
  const text = JSON.stringify(operations(testers));
  app.get('/operations', async () => text);
}
