import { gg } from '#src/framework/gg';
import type { Report } from '#src/player/runs/runReports';
import { topic } from './topic';

type Deed = 'num_bought_heroes' | 'num_sold_heroes' | 'num_bought_items' | 'num_merges' | 'num_refreshes';

/** The report also lists some deeds one by one, under these names. */
const lists: { readonly [deed in Deed]?: string } = {
  num_bought_heroes: 'battle_bought_heroes_list',
  num_sold_heroes: 'battle_sold_heros_list',
  num_bought_items: 'battle_bought_items_list',
};

/** What the player does in a preparation, for the report of the round. */
export const counting = topic({
  /** `id` is of a card, or of a food. */
  _addBattlePrepStatsInfo(deed: Deed, id = 0): void {
    const { gameMgr } = gg;
    const counts = (gameMgr.getTDData('battle_prep_stats_info') ?? {}) as Record<string, number>;
    gameMgr.setTDData({ ...counts, [deed]: (counts[deed] ?? 0) + 1 }, 'battle_prep_stats_info');
    const list = lists[deed];
    if (!list) return;
    const name = deed === 'num_bought_items' ? foodName(id) : plantName(id);
    const known = (gameMgr.getTDData(list) ?? []) as readonly Report[];
    gameMgr.setTDData([...known, { hero_id: id, hero_name: name }], list);
  },

  /** Returns the frozen plants and foods of the shop. */
  _frozen(): Report[] {
    const { shopFoods, shopPlants } = gg.gameMgr.battle.left;
    const plants = shopPlants.flatMap(({ plantData, suo }) => (plantData && suo ? plantData.action : []));
    const foods = shopFoods.flatMap(({ food, suo }) => (food && suo ? food.getFoodType() : []));
    return [
      ...plants.map((id) => ({ id, name: plantName(id), category: '精灵' })),
      ...foods.map((id) => ({ id, name: foodName(id), category: '道具' })),
    ];
  },
});

const plantName = (id: number): string | undefined => gg.gameMgr.battle.world.tool.getCfg(id)?.cardName;
const foodName = (id: number): string | undefined => gg.gameMgr.battle.world.tables.food(id)?.itemname;
