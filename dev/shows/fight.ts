import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { towerRobotConfig } from '#content/modes/tower/floors';
import { towerBossConfig, towerBossSkillConfig } from '#content/modes/tower/units';
import { sheets } from '#content/sheets';
import { director, instantiate, Label, type Node, seededRandom, tween } from '#engine';
import { Battle } from '#src/battle/core/Battle';
import { Fight } from '#src/battle/core/Fight';
import { plainWorld } from '#src/battle/core/plainWorld';
import { recordFight } from '#src/battle/core/record/computeFight';
import { Playback } from '#src/battle/core/record/Playback';
import { battleTables } from '#src/battle/core/tables';
import { kinds } from '#src/battle/plants/kinds';
import { BattleTime } from '#src/battle/run/BattleTime';
import { bossLineup } from '#src/battle/run/opponents/bossLineup';
import { BattleScreen, battleField } from '#src/battle/screen/BattleScreen';
import { EffectView, effectNode } from '#src/battle/screen/EffectView';
import { standOnFloor, withBoss } from '#src/battle/tower/floors';
import { EFFECTS, type EffectName } from '#src/battle/units/effects';
import type { Lineup, UnitRecord } from '#src/battle/units/records';
import { ActionPlant, type PlantName } from '#src/enums/ActionPlant';
import { GAMEMODE } from '#src/enums/run';
import { ANY_SCHOOL } from '#src/enums/team';
import type { OwnedRune } from '#src/tables/rows/runes';
import { text } from '#src/ui/kit/basic';
import { blueButton, yellowButton } from '#src/ui/kit/buttons';
import { arena, garden as ground } from '#src/ui/kit/scenery';

const SPEEDS = [1, 2, 4];
const GROUND = -190;
const WORLD_BOSSES: readonly PlantName[] = ['boss_Nien', 'boss_GodOfWealth'];

const tables = battleTables(sheets, {
  runes: runeConfig,
  runeLevels: runeSkillValueConfig,
  towerBosses: towerBossConfig,
  towerSkills: towerBossSkillConfig,
});

export const garden = (stage: Node): Node =>
  stage.addChild(instantiate({ name: 'ground', size: [stage.width, stage.height], children: ground({ soil: 84 }) }));

const WORN = { level: 3, wornPlantId: 0, wornPlantIndex: 3 };

const isBoss = (name: string): boolean => tables.boss(ActionPlant[name as PlantName]) !== undefined;

/** `hg*3` is a plant at level 3, `hg+3` one that has eaten three copies, `hg:4/9` one with 4 attack and 9 health. */
export function recordOf(text: string): UnitRecord | null {
  const [, name, stars = '3', eaten = '0', att, hp] =
    /^(\w+)(?:\*(\d+))?(?:\+(\d+))?(?::(\d+)\/(\d+))?$/.exec(text) ?? [];
  const baseData = att ? { hp: Number(hp), att: Number(att) } : undefined;
  return name ? { name: name as PlantName, cultivateLV: Number(stars), eatNum: Number(eaten), baseData } : null;
}

/**
 * Two rows fight, again and again, each time with other luck: `&left=nut,xrq*5&right=bwh%2B3` from the front to the
 * back, `&seed=7` for always the same fight, `&speed=4`. With `&replay` it is worked out at once and played back, with
 * `&runes` the left ones wear those that are made for them.
 *
 * `&right=yangcongboss_hard` is the boss of a level, with `&round=5`, `&spent=30` for the sunshine that the player has
 * spent in it, and `&school=2` for the school that the level demands. The world's bosses have `&hp=2000`.
 *
 * `&floor=10` is who stands on that floor of the tower, with `&boss=towerBossBale` for one of its bosses, and
 * `&helper=tower_helpPear` stands by the left row.
 */
export async function fight(stage: Node): Promise<void> {
  const query = new URLSearchParams(location.search);
  const row = (side: string, usual: string) => (query.get(side) ?? usual).split(',').map(recordOf);
  garden(stage);
  stage.addChild(instantiate(arena({ at: [0, GROUND] })));
  const field = stage.addChild(instantiate(battleField([0, GROUND])));
  const left = row('left', 'nut,pineapple,xrq,lotus,baihe');
  let right: Lineup = row('right', 'chestnut,yingtao,bwh,whiteMG,xiaonangua');
  const [front] = right;
  const isBossLevel = right.length === 1 && !!front && isBoss(front.name);
  if (isBossLevel) {
    const challengeBoss_condition = Number(query.get('school') ?? ANY_SCHOOL);
    // World bosses have the health that their event gives them.
    const tempData = { hp: WORLD_BOSSES.includes(front.name) ? Number(query.get('hp') ?? 2000) : 0, att: 0 };
    right = bossLineup(front.name, { cultivateLV: 1, challengeBoss_condition, tempData });
  }
  const round = Number(query.get('round') ?? 0);
  const run = { getRound: () => round, costYgNum: { [round]: Number(query.get('spent') ?? 20) } };
  const ownRune = (id: number): OwnedRune[] =>
    runeConfig.flatMap((rune) => (rune.exclusive === id ? { ...rune, ...WORN, incrementId: rune.id } : []));
  const cards = query.has('runes') ? { runes: ownRune } : {};
  const named = (name: string): number | undefined => ActionPlant[query.get(name) as PlantName];
  const level = towerRobotConfig[Number(query.get('floor')) - 1];
  const floor = level ? withBoss(level, named('boss')) : null;
  const tower = { floor, helper: named('helper') ?? null, spent: 0 };
  const mode = floor || tower.helper ? GAMEMODE.tower : undefined;
  let seed = Number(query.get('seed') ?? 1);
  const begin = async (): Promise<void> => {
    const battle = new Battle(plainWorld({ tables, kinds, random: seededRandom(seed) }, { cards, run, tower }), {
      mode,
      isBossLevel: floor ? floor.boss === 1 : isBossLevel,
    });
    battle.setRow(left, true);
    if (floor) standOnFloor(battle, floor);
    else battle.setRow(right, false);
    const screen = field.needComponent(BattleScreen);
    await screen.bring(battle);
    const next = query.has('replay') ? replayOf(battle) : new Fight(battle);
    screen.attach(next.battle);
    director.tasks.start(new BattleTime(next.battle));
    next.start(() => {
      if (!query.has('seed')) seed++;
      tween(stage)
        .delay(2)
        .call(() => {
          screen.detach();
          next.battle.destroy();
          begin();
        })
        .start();
    });
  };
  speedButtons(stage, Number(query.get('speed') ?? 1));
  await begin();
  Object.assign(window, { shown: true });
}

function replayOf(battle: Battle): Fight {
  const { action_list } = recordFight(new Fight(battle));
  return new Playback(new Battle(battle.world), action_list);
}

function speedButtons(stage: Node, speed: number): void {
  const fast = stage.addChild(instantiate(blueButton('speed', `×${speed}`, { at: [-43, 256], size: [74, 46] })));
  const pause = stage.addChild(instantiate(yellowButton('pause', '❚❚', { at: [45, 256], size: [74, 46] })));
  director.speed = speed;
  fast.on('click', () => {
    director.speed = SPEEDS[(SPEEDS.indexOf(director.speed) + 1) % SPEEDS.length]!;
    fast.getComponentInChildren(Label)!.text = `×${director.speed}`;
  });
  pause.on('click', () => {
    if (director.paused) director.resume();
    else director.pause();
    pause.getComponentInChildren(Label)!.text = director.paused ? '▶' : '❚❚';
  });
}

/** What effects look like, with their names; `&look=gain` shows all of one look. */
export function battleEffects(stage: Node): void {
  garden(stage);
  const look = new URLSearchParams(location.search).get('look');
  const all = Object.keys(EFFECTS) as EffectName[];
  const firstOf = (name: EffectName) => all.find((other) => EFFECTS[other].look === EFFECTS[name].look);
  const names = all.filter((name) => (look ? EFFECTS[name].look === look : firstOf(name) === name));
  names.forEach((name, i) => {
    const [x, y] = [-560 + (i % 8) * 160, 250 - Math.floor(i / 8) * 168];
    const title = look ? name : `${EFFECTS[name].look} (${name})`;
    stage.addChild(instantiate(text(name, title, { at: [x, y - 80], font: 13, outlined: true })));
    const effect = stage.addChild(instantiate({ ...effectNode(name), at: [x, y] }));
    const again = tween(effect).call(() => effect.needComponent(EffectView).play());
    tween(effect).forever(again.delay(2)).start();
  });
  Object.assign(window, { shown: true });
}
