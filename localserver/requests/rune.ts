import { runeConfig, runeSkillValueConfig } from '#content/battle/runes';
import { EAwardType } from '#src/enums/EAwardType';
import { summed } from '#src/framework/data/summed';
import { isFree, runeSlots } from '#src/tables/rows/runes';
import { spend } from '../accounts/holdings';
import { ownPlant } from '../accounts/plants';
import { grantRewards } from '../accounts/rewards';
import { addRune, consume, levelRow, runeOf, runesOf, takeOff } from '../accounts/runes';
import { booked } from '../activities/index';
import { oneOf } from '../luck';
import { impossible, REFUSED, Refusal } from './Refusal';
import { type Requests, reads } from './Requests';

export const rune: Requests = {
  'rune/getConfigV1': reads(() => ({ runeConfig, runeSkillValueConfig })),

  'rune/getV1': reads(({ account }) => ({ userRunes: { all: { all: account.secrets.runes } } })),

  'rune/decomposeV1': ({ account }, { decomposeRuneIds }) => {
    const broken = runesOf(account, decomposeRuneIds);
    consume(account, broken);
    booked(account, 'runesDecomposed', broken.length);
    const rewards = summed(
      broken.flatMap(({ id, level }) => {
        const row = levelRow(id, level);
        return [row?.exp, row?.shard].filter((reward) => !!reward);
      }),
    );
    grantRewards(account, rewards);
    return { rewards };
  },

  'rune/upgradeV1': ({ account }, { runeId, compoundRuneIds }) => {
    const rune = runeOf(account, runeId);
    const copies = runesOf(account, compoundRuneIds);
    const next = levelRow(rune.id, rune.level + 1);
    if (!next) throw new Refusal(REFUSED, '符文已满级');
    if (copies.length !== next.lvUp || copies.some((copy) => copy === rune || copy.id !== rune.id)) {
      throw new Refusal(REFUSED, '符文数量不足');
    }
    if (!isFree(rune) && ownPlant(account, rune.wornPlantId).level < next.minStar) {
      throw new Refusal(REFUSED, '精灵星级不足');
    }
    consume(account, copies);
    spend(account, EAwardType.GOLD, next.lvMoney);
    spend(account, EAwardType.RuneExp, next.lvExp);
    rune.level++;
    booked(account, 'runeUpgraded');
    return { userCoin: account.goldCoin, userRuneExp: account.userRuneExp, upgradeRune: rune };
  },

  'rune/mosaicV1': ({ account }, { mosaicRuneId, cardId, runeIndex }) => {
    const rune = runeOf(account, mosaicRuneId);
    const plant = ownPlant(account, cardId);
    const isTaken = account.secrets.runes.some((r) => r.wornPlantId === cardId && r.wornPlantIndex === runeIndex);
    if (!runeSlots.includes(runeIndex) || rune.quality > runeIndex || isTaken || !isFree(rune)) {
      impossible();
    }
    if (plant.level < (levelRow(rune.id, rune.level)?.minStar ?? 0)) throw new Refusal(REFUSED, '精灵星级不足');
    Object.assign(rune, { wornPlantId: cardId, wornPlantIndex: runeIndex });
    (account.userCardsRuneInfo[cardId] ??= []).push(String(mosaicRuneId));
    return {};
  },

  'rune/unloadV1': ({ account }, { unloadRuneId }) => {
    const rune = runeOf(account, unloadRuneId);
    return { unloadRune: takeOff(account, rune) };
  },

  'rune/unloadAllV1': ({ account }, { unloadRuneIds }) => ({
    unloadRunes: runesOf(account, unloadRuneIds).map((rune) => takeOff(account, rune)),
  }),

  'rune/addRunes': ({ account }) => {
    for (let i = 0; i < 5; i++) addRune(account, oneOf(runeConfig).id);
    return {};
  },
};
