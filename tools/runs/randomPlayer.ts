import type { Adventure } from '#localserver/rivals/Adventure';

/** Does anything that a player can do, sensible or not, and often before the last thing has ended. */
export function playWildly(run: Adventure): void {
  const { battle, random } = run;
  const { left } = battle;
  const any = (count: number): number => Math.floor(random() * count);
  const deeds: readonly (() => void)[] = [
    () => left.buyPlant(any(6), any(5)),
    () => left.buyPlant(any(6), any(5)),
    () => left.moveUnit(any(5), any(5)),
    () => left.sellUnit(any(5)),
    () => left.feed(any(3), any(5)),
    () => left.feedCan(any(5), any(5)),
    () => left.lockPlant(any(6), random() < 0.5),
    () => left.lockFood(any(3), random() < 0.5),
    () => left.buyRefresh(),
    () => battle.clock.advance(random() * 3),
  ];
  for (let turns = 10 + any(40); turns > 0; turns--) deeds[any(deeds.length)]!();
  run.settle();
}
