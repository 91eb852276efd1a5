import { expect, test } from 'vitest';
import { RowReports } from '#src/features/modes/rooms/RowReports';
import { gg } from '#src/framework/gg';
import { vq_common } from '#src/platform/vq_common';

interface Told {
  roundId: number;
  sunshine: number;
  isReady?: boolean;
}
interface Sent extends Told {
  path: string;
  answered(text: string): void;
  failed(): void;
}

const settle = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));

/** A player in the second round of a room, whose requests the test answers. */
function reporting() {
  const sent: Sent[] = [];
  const post = (path: string, told: Told, answered: Sent['answered'], failed: Sent['failed']) =>
    void sent.push({ ...told, path, answered, failed });
  Object.assign(vq_common, { serverdata: { post } });
  const own = { sunshine: 10 };
  const battle = { getAllPlants: () => [], left: { shopGhostAddDataMap: {} } };
  gg.gameMgr = { battle, rowRound: 2, getJBNum: () => own.sunshine } as never;
  return { own, sent, reports: new RowReports({ roomid: 'room1' } as never, () => {}) };
}

test('actions are reported to the room one after the other, each with the current sunshine and round', async () => {
  const { own, reports, sent } = reporting();
  reports.tell('room/refreshShop', {} as never);
  reports.tell('room/sellOutPlant', {} as never);
  own.sunshine = 7;
  expect(sent).toHaveLength(1);
  sent[0]!.failed();
  await settle();
  // The lost report isn't repeated: the next one says everything.
  expect(sent).toMatchObject([
    { path: 'room/refreshShop', roundId: 2, sunshine: 10 },
    { path: 'room/sellOutPlant', roundId: 2, sunshine: 7 },
  ]);
  sent[1]!.answered('{"error":0}');
  await settle();
  expect(sent).toHaveLength(2);
});

test('a player who is ready reports the sunshine from before the last skills, not what they change', async () => {
  const { own, reports, sent } = reporting();
  reports.tell('room/refreshShop', {} as never);
  reports.tell('room/sellOutPlant', {} as never);
  reports.tellReady();
  own.sunshine = 0;
  sent[0]!.answered('{"error":0}');
  await settle();
  sent[1]!.answered('{"error":0}');
  await settle();
  expect(sent.map(({ isReady, sunshine }) => [isReady, sunshine])).toEqual([
    [undefined, 10],
    [true, 10],
  ]);
});
