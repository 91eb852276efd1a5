import { Ecurrency } from '#src/enums/Ecurrency';
import { gg } from '#src/framework/gg';
import type { ServerReply } from '#src/network/messages/http';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { plantRow, plantRows } from '#src/player/plants/plantRows';
import { getPlantUpStarConfig, isCanUpgradePlant } from '#src/player/plants/starPrices';
import type { PlantRecord } from '#src/player/record/ServerRecord';
import { RuneMgr } from '#src/player/runes/RuneMgr';
import { serverTables } from '#src/tables/server/index';
import { did } from '#src/upper/deeds';
import { topic } from './topic';

/** Refusals that the player needn't read about. */
const SILENT: readonly number[] = [14, 16];

/** Raising plants, star by star. */
export const upgrades = topic({
  getPlantUpStarConfig,
  isCanUpgradePlant,

  /**
   * Raises a plant by a level. Gold and copies go when the server agrees, and not before; a look that comes with the
   * new star is the player's then, too. A caller that asks again while the answer is on its way waits for the same
   * answer.
   */
  plantUpgrade(plantId: number, onDone?: (plant: PlantRecord) => void, onFail?: () => void): void {
    if (!gg.userMgr.getOwnPlant(plantId) || !isCanUpgradePlant(plantId)) {
      onFail?.();
      return;
    }
    const waiting = this._raising.get(plantId);
    if (waiting) {
      waiting.push({ onDone, onFail });
      return;
    }
    this._raising.set(plantId, [{ onDone, onFail }]);
    const whoAsked = () => {
      const asked = this._raising.get(plantId) ?? [];
      this._raising.delete(plantId);
      return asked;
    };
    const refused = (reply: ServerReply): void => {
      if (!SILENT.includes(reply.error)) gg.tzUtils.showToast('升级失败');
      console.log('升级失败：', plantId, reply.error);
      for (const { onFail } of whoAsked()) onFail?.();
    };
    const raised = ({ cardInfo: { level } }: { cardInfo: PlantRecord }): void => {
      const { card, coin } = getPlantUpStarConfig(plantId, level - 1);
      // More copies may have come since the server wrote its answer.
      const copies = gg.userMgr.getOwnPlant(plantId)!.excessCardsNum - card;
      const cardInfo = { id: plantId, level, excessCardsNum: Math.max(0, copies) };
      gg.userMgr.changeCurrency(-coin, Ecurrency.JB, false, null, false, '升级精灵');
      gg.userMgr.updateMyPlantData(plantId, cardInfo);
      for (const { id } of skinsOfStar(plantId, cardInfo.level - 1)) gg.userMgr.addPlantSkin(id);
      for (const { onDone } of whoAsked()) onDone?.(cardInfo);
      gg.eventManager.emit('Card_Upgrade', cardInfo);
      did('plantUpgraded', plantId);
      gg.eventManager.emit('runeRedPoint');
    };
    CommonRequest.getInstance().toRequest('card/cardUpgradeV1', { cardId: plantId }, raised, refused, false);
  },

  /** Whether any plant can be raised now. The lesson about raising plants waits for this. */
  allCultivateCanUPgrade(): boolean {
    return plantRows().some(({ id }) => id > 0 && isCanUpgradePlant(id));
  },

  /** Whether the player can raise the plant, improve its runes, or take something for its proficiency. */
  hasWork(plantId: number): boolean {
    return isCanUpgradePlant(plantId) || this.proficientCanReceive(plantId) || RuneMgr.INST.checkRedPoint(plantId);
  },

  allCultivateRedPointShow(): boolean {
    return this._ownPlantIds.some((id) => this.hasWork(id));
  },

  cultivatePhaseRedPointShow(rank: number): boolean {
    return this._ownPlantIds.some((id) => plantRow(id)?.rank === rank && this.hasWork(id));
  },

  get _ownPlantIds(): number[] {
    return Object.keys(gg.userMgr.getServerData().userCardMap).map(Number);
  },
});

/** Looks that a plant gets when it reaches the star. */
export const skinsOfStar = (plantId: number, star: number) =>
  (serverTables.allConfigData?.skinConfig ?? []).filter((skin) => skin.cardId === plantId && skin.lockStar === star);
