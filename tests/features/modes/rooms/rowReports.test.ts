import { expect, test } from 'vitest';
import { RowReports } from '#src/features/modes/rooms/RowReports';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';

interface Sent {
  path: string;
  sunshine: number;
  answered(text: string): void;
  failed(): void;
}

const settle = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));

test('a room hears of one deed after the other, each with what the player has by then', async () => {
  const sent: Sent[] = [];
  const post = (path: string, { sunshine }: { sunshine: number }, answered: Sent['answered'], failed: Sent['failed']) =>
    void sent.push({ path, sunshine, answered, failed });
  Object.assign(vq_common, { serverdata: { post } });
  let sunshine = 10;
  const battle = { getAllPlants: () => [], left: { shopGhostAddDataMap: {} } };
  gg.gameMgr = { battle, getJBNum: () => sunshine } as never;
  const reports = new RowReports({ roomid: 'room1' } as never, () => {});
  reports.tell('room/refreshShop', {} as never);
  reports.tell('room/sellOutPlant', {} as never);
  sunshine = 7;
  expect(sent).toHaveLength(1);
  sent[0]!.failed();
  await settle();
  // The lost one needn't be told again: the next says all.
  expect(sent.map(({ path, sunshine: had }) => [path, had])).toEqual([
    ['room/refreshShop', 10],
    ['room/sellOutPlant', 7],
  ]);
  sent[1]!.answered('{"error":0}');
  await settle();
  expect(sent).toHaveLength(2);
});
