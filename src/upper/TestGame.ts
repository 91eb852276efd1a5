import { TEAMTYPE } from '#src/enums/team';

/** What a training run is played with. */
export interface TestSet {
  teamType: TEAMTYPE;
  /** Index of the chosen plant set among those of `teamType`, counted from the lowest tier. */
  battle: number;
  star: number;
  diff: number;
}

export class TestGame {
  getTestSetMode(): TestSet {
    return { teamType: TEAMTYPE.ALL, battle: 0, star: 0, diff: 0 };
  }
  setTestSetMode(_set: TestSet): void {}
}
