import type { TEAMTYPE } from '#src/enums/team';

/** What a training run is played with. */
interface TestSet {
  teamType: TEAMTYPE;
  /** Which school. */
  battle: number;
  star: number;
  diff: number;
}

export class TestGame {
  setTestSetMode(_set: TestSet): void {}
}
