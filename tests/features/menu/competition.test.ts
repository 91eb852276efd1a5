import { expect, test } from 'vitest';
import { Label } from '#engine';
import { MultiPlayerCompetitionMgr } from '#src/features/menu/competition/MultiPlayerCompetitionMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { panelWorld } from '#tests/kit/panelWorld';

test('an invitation to a competition opens, and a player who accepts it sees the participants', async () => {
  const { isOpen, open, panelOf, run, server, tap } = await panelWorld();
  const competition = { taskId: 1, endTime: vq_common.servertime.now + 3_600_000 };
  server.answer('multiplayerCompetition/homePageV1', { status: 0 });
  server.answer('multiplayerCompetition/reqPushV1', { data: competition });
  server.answer('multiplayerCompetition/startV1', { data: competition });
  const rank = { nickName: '小园丁', avatar: '', score: 7, mvpRatio: '50%', mvpPlantId: 1 };
  server.answer('multiplayerCompetition/initDataV1', { data: { rank: [rank], endTime: competition.endTime } });

  await MultiPlayerCompetitionMgr.Inst.requestPushTask();
  await MultiPlayerCompetitionMgr.Inst.requestPushTask();
  expect(server.to('multiplayerCompetition/reqPushV1')).toHaveLength(1);
  const invitation = await open(PanelConfigs.multiPlayerCompetition);
  await gg.panelRouter.loadAsync(PanelConfigs.multiPlayerCompetitionContent);
  tap(invitation.descendant('_btStart')!);
  await run(3);
  expect(isOpen(PanelConfigs.multiPlayerCompetition)).toBe(false);
  const places = panelOf(PanelConfigs.multiPlayerCompetitionContent);
  const row = places.descendant('_ranks')!.descendant('content')!.children[0]!;
  const texts = ['_place', '_name', '_score', '_ratio'].map((name) => row.descendant(name)!.needComponent(Label).text);
  expect(texts).toEqual(['第1名', '小园丁', '7', '50%']);
});
