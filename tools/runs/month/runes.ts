import { ProStuck } from '#src/enums/run';
import { payShards, shardsOf } from '#src/features/modes/tower/shop/shards';
import { TowerGameMgr } from '#src/features/modes/tower/TowerGameMgr';
import { buy } from '#src/features/shop/buying/buy';
import { gg } from '#src/framework/gg';
import { claim } from '#src/network/requests/claim';
import { plantRow } from '#src/player/plants/plantRows';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { DAY_GIFT, type OwnedRune } from '#src/tables/rows/runes';
import type { TowerShopRow } from '#src/tables/server/index';

const NOBODY = -1;
const SLOTS = [1, 2, 3];

async function take({ costNum, costType, id, itemType }: TowerShopRow): Promise<void> {
  await buy({
    price: 'free',
    take: async () => {
      const reply = await claim('demonTower/runeShopBuyV1', { shopId: id });
      return reply && { ...reply, rewards: [reply.reward] };
    },
    bought: () => {
      if (itemType !== DAY_GIFT) payShards(costType, costNum);
      else if (TowerGameMgr.INST.towerHomePageData) TowerGameMgr.INST.towerHomePageData.getDayFree = true;
    },
  });
}

/** Spends each kind of shard on the rune that the player has most of, so that it can be raised. */
async function shop(): Promise<void> {
  const { INST: tower } = TowerGameMgr;
  const { INST: runes } = RuneMgr;
  if (!(await tower.requestHomePage())) return;
  const gift = tower.towerShopConfigs.find(({ itemType }) => itemType === DAY_GIFT);
  if (gift && !tower.towerHomePageData?.getDayFree) await take(gift);
  const countOf = ({ runeId }: TowerShopRow): number => runes.owned.filter(({ id }) => id === runeId).length;
  for (let bought = true; bought; ) {
    const [next] = tower.towerShopConfigs
      .filter(({ costNum, costType, itemType }) => itemType !== DAY_GIFT && shardsOf(costType) >= costNum)
      .sort((a, b) => countOf(b) - countOf(a));
    const before = next && shardsOf(next.costType);
    if (next) await take(next);
    bought = !!next && shardsOf(next.costType) !== before;
  }
}

/** The best plant of the player's team that can wear the rune, and the slot. */
function placeFor(rune: OwnedRune): [plant: number, slot: number] | null {
  const { INST: runes } = RuneMgr;
  const least = runes.getRuneSkill(rune.id, rune.level)?.minStar ?? 0;
  const levelOf = (id: number): number => gg.userMgr.getMyPlant(id)?.level ?? 0;
  const team = gg.userMgr.getTeamData(1).toSorted((a, b) => levelOf(b) - levelOf(a));
  for (const id of team) {
    const fits = rune.exclusive ? rune.exclusive === id : !rune.group || plantRow(id)?.type === rune.group;
    const slot = SLOTS.find(
      (place) =>
        place >= rune.quality &&
        !runes.owned.some(({ wornPlantId, wornPlantIndex }) => wornPlantId === id && wornPlantIndex === place),
    );
    if (fits && slot && levelOf(id) >= least) return [id, slot];
  }
  return null;
}

/** Whether the rune has a next level, and the plant that wears it enough stars for that. */
function canGrow({ id, level, wornPlantId }: OwnedRune): boolean {
  const next = RuneMgr.INST.getRuneSkill(id, level + 1);
  return !!next && next.minStar <= (gg.userMgr.getMyPlant(wornPlantId)?.level ?? 0);
}

async function wear(): Promise<void> {
  const { INST: runes } = RuneMgr;
  for (const rune of runes.owned) {
    const place = rune.wornPlantId === NOBODY ? placeFor(rune) : null;
    // Spare copies of a rune that can still grow are kept for its next levels.
    const isWanted = runes.owned.some((other) => other.id === rune.id && canGrow(other));
    if (place && !isWanted)
      await new Promise<void>((done) => runes.requestMosaic(place[0], rune.incrementId, place[1], done, done));
  }
  for (const rune of runes.owned) {
    const { id, incrementId, level } = rune;
    const next = runes.getRuneSkill(id, level + 1);
    const spare = runes.owned.filter((other) => other.id === id && other.wornPlantId === NOBODY);
    if (!next || !canGrow(rune) || next.lvUp > spare.length) continue;
    if (next.lvMoney > gg.userMgr.JB || next.lvExp > gg.userMgr.getUserRuneExp()) continue;
    const copies = spare.slice(0, next.lvUp).map((other) => other.incrementId);
    await new Promise<unknown>((done) => runes.requestUpgrade(incrementId, copies, done, () => done(null)));
  }
}

/** Turns shards into runes, puts these on plants, and raises them. */
export async function runes(): Promise<void> {
  if (!gg.gameMgr.checkProUnlock(ProStuck.Rune).unLock) return;
  await shop();
  await wear();
}
