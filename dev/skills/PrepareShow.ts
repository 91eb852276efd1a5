import { type Node, tween } from '#engine';
import { GamePlay } from '#src/battle/prepare/GamePlay';
import type { Lineup } from '#src/battle/units/records';
import type { PlantName } from '#src/enums/ActionPlant';
import { SkillTime } from '#src/enums/skill';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { openPreparation } from '../shows/prepare';
import type { PrepareScene } from './scenes';
import type { Watch } from './watching';

const SECONDS = 5;

function act(panel: GamePlay, { deed, place: wish }: PrepareScene): void {
  const { battle } = gg.gameMgr;
  const place = wish ?? battle.left.buyedPlants.indexOf(null);
  if (deed === 'begin') battle.PlantEvent({ eventTime: SkillTime.BeginBeiZhan });
  else if (deed === 'end') battle.PlantEvent({ eventTime: SkillTime.EndBeiZhan });
  else if (deed === 'buy') panel.buyShopItemToSlef(0, place);
  else if (deed === 'feed') panel.plantEatFood(0, place);
  else if (deed === 'talent') battle.left.useTalent(battle.left.buyedPlants[place]!);
  else if (deed === 'refresh') panel.onRefreshShopClick();
  else if (deed === 'can') panel.plantEatGT(0, place);
  else {
    const unit = battle.left.buyedPlants[place]!;
    panel._choose({ kind: 'unit', place, unit, cell: panel.cellOf(panel.buyedNode, place) });
    panel.onSellClick();
  }
}

/** Shows a preparation in which the player does what the skill reacts to. The returned function removes it. */
export async function showPreparation(
  stage: Node,
  scene: PrepareScene,
  { row, shop }: { row: Lineup; shop: readonly PlantName[] },
  watch: Watch,
  over: () => void,
  begin?: (panel: GamePlay) => void,
): Promise<() => void> {
  const cans = scene.deed === 'can' ? (['guantou_tomato'] as const) : [];
  await new Promise<void>((shown) =>
    openPreparation(
      stage,
      { row, shop, foods: [scene.food ?? 'shuazi'], cans, level: scene.level, rounds: scene.rounds },
      shown,
    ),
  );
  const panel = gg.panelRouter.getPanel(PanelConfigs.GameView)!.getComponentInChildren(GamePlay)!;
  const { battle } = gg.gameMgr;
  // Skills that need luck have it at once.
  if (begin) begin(panel);
  else Object.assign(battle.world, { random: () => 0 });
  watch.follow(battle, panel.screen);
  tween(panel.node)
    .delay(1)
    .call(() => act(panel, scene))
    .delay(SECONDS)
    .call(over)
    .start();
  return () => gg.panelRouter.destroy({ panel: PanelConfigs.GameView });
}
