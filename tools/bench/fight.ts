/** What a frame of a fight costs: ten spirits that strike each other, and thirty effects at any moment. */
import { sheets } from '#content/sheets';
import { director, instantiate, makeScene, seededRandom } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import { BattleTime } from '#src/battle/run/BattleTime';
import { BattleScreen, battleField } from '#src/battle/screen/BattleScreen';
import { EFFECTS, type EffectName } from '#src/battle/units/effects';
import type { PlantName } from '#src/enums/ActionPlant';
import { openScreen } from './screen';
import { timed } from './timed';

const SECONDS = 12;
/** An effect starts every second frame, so that thirty are seen at a time. */
const EFFECT_FRAMES = 2;
const ROWS: readonly (readonly PlantName[])[] = [
  ['nut', 'pineapple', 'xrq', 'lotus', 'baihe'],
  ['chestnut', 'yingtao', 'bwh', 'whiteMG', 'xiaonangua'],
];

async function openFight(): Promise<(frame: number) => void> {
  await openScreen();
  const field = makeScene().addChild(instantiate(battleField([640, 200])));
  const battle = new Battle(plainWorld({ tables: battleTables(sheets), kinds, random: seededRandom(1) }));
  for (const isLeft of [true, false])
    battle.setRow(
      ROWS[isLeft ? 0 : 1]!.map((name) => ({ name, baseData: { hp: 900, att: 1 } })),
      isLeft,
    );
  const screen = field.needComponent(BattleScreen);
  screen.attach(battle);
  const ready = screen.bring(battle);
  const waiting = setInterval(() => director.step(1 / 60), 5);
  await ready;
  clearInterval(waiting);
  director.tasks.start(new BattleTime(battle));
  new Fight(battle).start(() => {});

  const names = Object.keys(EFFECTS) as EffectName[];
  return (frame) => {
    const units = battle.getAlivePlants(frame % 4 === 0);
    if (frame % EFFECT_FRAMES === 0) {
      const at = units[frame % units.length]!;
      battle.stage.effect(names[(frame / EFFECT_FRAMES) % names.length]!, at);
    }
    director.step(1 / 60);
  };
}

window.measure = async () => timed(SECONDS * 60, await openFight());
