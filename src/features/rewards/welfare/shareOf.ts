/** Returns how much of a bar is full that leads from reward to reward, from 0 to 1. Each reward has an equal share of it. */
export function shareOf(done: number, needs: readonly number[]): number {
  const next = needs.findIndex((need) => need > done);
  if (next < 0) return 1;
  const before = needs[next - 1] ?? 0;
  return (next + (done - before) / (needs[next]! - before)) / needs.length;
}
