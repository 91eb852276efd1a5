import { expect, test, vi } from 'vitest';
import { RowReports } from '#src/features/modes/rooms/RowReports';
import { gg } from '#src/framework/gg';

const sent: { path: string; sunshine: number; answer(error: number): void }[] = [];
vi.mock('#src/features/modes/rooms/askRoom', () => ({
  UNHEARD: -1,
  askRoom: (path: string, { sunshine }: { sunshine: number }) =>
    new Promise((resolve) => sent.push({ path, sunshine, answer: (error) => resolve({ reply: null, error }) })),
}));

const settle = (): Promise<void> => new Promise((resolve) => setTimeout(resolve));

test('a room hears of one deed after the other, each with what the player has by then', async () => {
  let sunshine = 10;
  const battle = { getAllPlants: () => [], left: { shopGhostAddDataMap: {} } };
  gg.gameMgr = { battle, getJBNum: () => sunshine } as never;
  const reports = new RowReports({ roomid: 'room1' } as never, () => {});
  reports.tell('room/refreshShop', {} as never);
  reports.tell('room/sellOutPlant', {} as never);
  sunshine = 7;
  expect(sent).toHaveLength(1);
  sent[0]!.answer(-1);
  await settle();
  // The lost one needn't be told again: the next says all.
  expect(sent.map(({ path, sunshine: had }) => [path, had])).toEqual([
    ['room/refreshShop', 10],
    ['room/sellOutPlant', 7],
  ]);
  sent[1]!.answer(0);
  await settle();
  expect(sent).toHaveLength(2);
});
