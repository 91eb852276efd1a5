import type { Node, Sprite } from '#engine';
import { Ecurrency } from '#src/enums/Ecurrency';
import { EIconPic } from '#src/enums/pictures';
import { ProStuck } from '#src/enums/run';
import type { ServerReward } from '#src/framework/data/rewards';
import { gg } from '#src/framework/gg';
import { loadIconSprite } from '#src/framework/loading/pictures';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { single } from '#src/framework/single';
import { CommonRequest } from '#src/network/requests/CommonRequest';
import { vq_common } from '#src/platform/vq_common';
import { isFree, NOBODY, type OwnedRune, RuneQuality } from '#src/tables/rows/runes';
import { did } from '#src/upper/deeds';
import { upper } from '#src/upper/index';
import { askUntilGood, RuneTables } from './RuneTables';

/** The slot of a plant into which orange runes go. */
const ORANGE_SLOT = 3;

/** What the rune operation panel is opened for. */
export enum RuneOperateSelectType {
  levelup = 0,
  consume = 1,
}

/** The player's runes. Which plants wear them is also kept in the player's record. */
export class RuneMgr extends RuneTables {
  static get INST(): RuneMgr {
    return single(RuneMgr);
  }

  /** The player's runes by `incrementId`; null before the login. */
  private _owned: Map<number, OwnedRune> | null = null;
  private _coming: Promise<unknown> | null = null;

  /**
   * Loads the runes and their tables. The login starts it, and the boot panel opens the lobby only when both are in, so
   * requests are repeated until they succeed.
   */
  initServerData(done?: () => void): void {
    this._coming ??= Promise.all([
      new Promise((loaded) => this.requestUserRunes(loaded)),
      new Promise<void>((loaded) => this.getAllRuneConfig(loaded)),
    ]);
    void this._coming.then(done);
  }

  requestUserRunes(done: (runes: readonly OwnedRune[]) => void): void {
    if (this._owned) {
      done(this.owned);
      return;
    }
    askUntilGood('rune/getV1', {}, ({ userRunes }) => {
      this._owned = new Map();
      for (const group of Object.values(userRunes)) this._keep(Object.values(group).flat());
      done(this.owned);
    });
  }

  /** All runes of the player. */
  get owned(): OwnedRune[] {
    return [...(this._owned?.values() ?? [])];
  }

  /** Stores the runes that the server has sent; fields of known ones are updated. */
  private _keep(records: readonly OwnedRune[]): void {
    const owned = (this._owned ??= new Map());
    for (const record of records) {
      const incrementId = Number(record.incrementId);
      owned.set(incrementId, { ...owned.get(incrementId), ...record, incrementId });
    }
  }

  private _drop(incrementIds: readonly number[]): void {
    for (const id of incrementIds) this._owned?.delete(id);
  }

  /** A rune of the player's; null when there is none of this number, or none have been loaded. */
  getRuneByIncrementId(incrementId: number | string): OwnedRune | null {
    return this._owned?.get(Number(incrementId)) ?? null;
  }

  // Changes. The server decides: one of the two callbacks is called, and the player is told why it refuses.

  /** Breaks runes down. */
  requestDecompose(
    incrementIds: readonly number[],
    done?: (rewards: readonly ServerReward[]) => void,
    fail?: () => void,
  ): void {
    const decomposed = ({ rewards }: { rewards: readonly ServerReward[] }): void => {
      this._drop(incrementIds);
      did('runesDecomposed', incrementIds.length);
      done?.(rewards);
      gg.eventManager.emit('runeRedPoint');
    };
    CommonRequest.getInstance().toRequest('rune/decomposeV1', { decomposeRuneIds: incrementIds }, decomposed, fail);
  }

  /** Raises a rune by a level, at the cost of copies, experience and gold. */
  requestUpgrade(
    runeId: number,
    compoundRuneIds: readonly number[],
    done?: (rune: OwnedRune | null) => void,
    fail?: () => void,
  ): void {
    const rune = this.getRuneByIncrementId(runeId);
    const { lvExp = 0, lvMoney = 0 } = (rune && this.getRuneSkill(rune.id, rune.level + 1)) ?? {};
    CommonRequest.getInstance().toRequest(
      'rune/upgradeV1',
      { runeId, compoundRuneIds },
      ({ upgradeRune, userCardsRuneInfo = {} }) => {
        const player = gg.userMgr;
        player.changeCurrency(-lvMoney, Ecurrency.JB, false, null, false, '升级符文');
        player.setUserRuneExp(player.getUserRuneExp() - lvExp);
        if (upgradeRune) this._keep([upgradeRune]);
        this._drop(compoundRuneIds);
        for (const [cardId, worn] of Object.entries(userCardsRuneInfo)) {
          player.setUserCardAllRunes(Number(cardId), [...worn]);
        }
        did('runeUpgraded');
        done?.(upgradeRune ? this.getRuneByIncrementId(upgradeRune.incrementId) : null);
        gg.eventManager.emit('runeRedPoint');
      },
      fail,
    );
  }

  /** Puts a rune into a slot of a plant. */
  requestMosaic(cardId: number, incrementId: number, slot: number, done?: () => void, fail?: () => void): void {
    const mounted = (): void => {
      const rune = this.getRuneByIncrementId(incrementId);
      if (rune) Object.assign(rune, { wornPlantId: cardId, wornPlantIndex: slot });
      gg.userMgr.addUserCardRune(cardId, String(incrementId));
      done?.();
      gg.eventManager.emit('runeRedPoint');
    };
    CommonRequest.getInstance().toRequest(
      'rune/mosaicV1',
      { mosaicRuneId: incrementId, cardId, runeIndex: slot },
      mounted,
      fail,
    );
  }

  requestUnload(cardId: number, incrementId: number, done?: () => void, fail?: () => void): void {
    CommonRequest.getInstance().toRequest(
      'rune/unloadV1',
      { unloadRuneId: incrementId, cardId },
      ({ unloadRune }) => this._takenOff([unloadRune], done),
      fail,
    );
  }

  requestOnekeyUnload(incrementIds: readonly number[], done?: () => void, fail?: () => void): void {
    CommonRequest.getInstance().toRequest(
      'rune/unloadAllV1',
      { unloadRuneIds: incrementIds },
      ({ unloadRunes }) => this._takenOff(unloadRunes, done),
      fail,
    );
  }

  private _takenOff(runes: readonly OwnedRune[], done?: () => void): void {
    for (const { incrementId } of runes) {
      const wearer = this.getRuneByIncrementId(incrementId)?.wornPlantId ?? NOBODY;
      gg.userMgr.deletUserCardRune(wearer, incrementId);
    }
    this._keep(runes);
    done?.();
    gg.eventManager.emit('runeRedPoint');
  }

  /** Adds runes that the server has granted with other requests; a rune that comes twice counts once. */
  addUserRune(records?: readonly OwnedRune[] | null): void {
    const added = records?.filter(({ incrementId }) => !this.getRuneByIncrementId(incrementId)) ?? [];
    if (added.length === 0) return;
    this._keep(added);
    did('runesGained', added.length);
    gg.eventManager.emit('runeRedPoint');
  }

  /** Gives the player a few random runes, for the debug tools; they show after the next start. */
  gm_addRune(): void {
    vq_common.serverdata.post('rune/addRunes', {});
  }

  // Questions

  isRuneInBag(id: number): boolean {
    return this.owned.some((rune) => rune.id === id);
  }

  isRuneMaxLevel({ id, level }: OwnedRune): boolean {
    return level >= this.getRuneAllSkill(id).length;
  }

  /** Can the player put an orange rune on this plant, or level up one that it wears, in this slot or in any? */
  checkRedPoint(cardId: number, slot?: number): boolean {
    if (!gg.gameMgr.checkProUnlock(ProStuck.Rune).unLock) return false;
    const canTakeOrange = slot === undefined || slot === ORANGE_SLOT;
    return (canTakeOrange && this.checkCanEquiptRune(cardId)) || this.checkLevelUpByCardID(cardId, slot);
  }

  /** Has the player an orange rune that would improve this plant? */
  checkCanEquiptRune(cardId: number): boolean {
    return this.owned.some((rune) => rune.exclusive === cardId && this._improves(cardId, rune));
  }

  private _improves(cardId: number, rune: OwnedRune): boolean {
    const card = gg.userMgr.getOwnPlant(cardId);
    const row = this.getRuneSkill(rune.id, rune.level);
    if (!card || !row || card.level < row.minStar) return false;
    const present = this.wornBy(cardId, ORANGE_SLOT)[0];
    return !present || present.quality < RuneQuality.Orange || present.level < rune.level;
  }

  /** The runes that the plant wears, in this slot or in all. */
  wornBy(cardId: number, slot?: number | null): OwnedRune[] {
    const worn = (gg.userMgr.getUserCardRune(cardId) ?? []).flatMap((id) => this.getRuneByIncrementId(id) ?? []);
    return slot == null ? worn : worn.filter((rune) => rune.wornPlantIndex === slot);
  }

  /** Can the player pay the next level of a rune that the plant wears, in this slot or in any? */
  checkLevelUpByCardID(cardId: number, slot?: number | null): boolean {
    const card = gg.userMgr.getOwnPlant(cardId);
    return !!card && this.wornBy(cardId, slot).some((rune) => this._canLevelUp(rune, card.level));
  }

  private _canLevelUp(rune: OwnedRune, star: number): boolean {
    const next = this.getRuneSkill(rune.id, rune.level + 1);
    if (!next || next.lvMoney > gg.userMgr.JB || next.lvExp > gg.userMgr.getUserRuneExp()) return false;
    return next.minStar <= star && this.copiesOf(rune).length >= next.lvUp;
  }

  /** Runes of the same kind that no plant wears; raising the rune takes some of them. */
  copiesOf(rune: OwnedRune): OwnedRune[] {
    return this.owned.filter((one) => one.id === rune.id && one !== rune && isFree(one));
  }

  // Screens

  setRuneIcon(id: number, node: Node | Sprite | null): void {
    loadIconSprite(node, gg.gameMgr.getPlantPicPath2(id, EIconPic.runeIcon) ?? '');
  }

  jumpToRuneOperate(type: RuneOperateSelectType, incrementId?: number, onShowed?: () => void): void {
    upper.navigation.showResViewWindow(PanelConfigs.runeOperate, onShowed, { type, incrementId });
  }
}
