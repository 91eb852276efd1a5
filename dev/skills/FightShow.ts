import { sheets } from '#content/sheets';
import { director, instantiate, type Node, seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import { BattleTime } from '#src/battle/run/BattleTime';
import { BattleScreen, battleField } from '#src/battle/screen/BattleScreen';
import type { Lineup } from '#src/battle/units/records';
import { arena } from '#src/ui/kit/scenery';
import type { Watch } from './watching';

const GROUND = -190;

export interface FightOptions {
  Screen?: typeof BattleScreen;
  /** Does what happened in the preparation, once both rows are set. */
  begin?(battle: Battle): void;
}

/** Shows a fight in which the skill is seen. The returned function removes it. */
export async function showFight(
  stage: Node,
  { left, right }: { left: Lineup; right: Lineup },
  watch: Watch,
  over: () => void,
  { Screen = BattleScreen, begin }: FightOptions = {},
): Promise<() => void> {
  const ground = stage.addChild(instantiate(arena({ at: [0, GROUND] })));
  const field = stage.addChild(instantiate(battleField([0, GROUND], Screen)));
  const battle = new Battle(plainWorld({ tables: battleTables(sheets), kinds, random: seededRandom(3) }));
  battle.setRow(left, true);
  battle.setRow(right, false);
  begin?.(battle);
  const screen = field.needComponent(BattleScreen);
  await screen.bring(battle);
  screen.attach(battle);
  watch.follow(battle, screen);
  director.tasks.start(new BattleTime(battle));
  new Fight(battle).start(over);
  return () => {
    screen.detach();
    battle.destroy();
    field.destroy();
    ground.destroy();
  };
}
