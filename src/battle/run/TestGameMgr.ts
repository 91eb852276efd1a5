import { single } from '#src/framework/single';
import { TestGame, type TestSet } from '#src/upper/TestGame';

/** Holds the settings of the next training run. */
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
