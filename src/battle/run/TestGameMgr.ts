import { single } from '#src/framework/single';
import { TestGame, type TestSet } from '#src/upper/TestGame';

/** What the next training run is played with. */
export class TestGameMgr extends TestGame {
  static get INST(): TestGameMgr {
    return single(TestGameMgr);
  }

  private _set = super.getTestSetMode();

  override getTestSetMode(): TestSet {
    return this._set;
  }
  override setTestSetMode(set: TestSet): void {
    this._set = set;
  }
}
