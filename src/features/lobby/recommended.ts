import { convertPoint, tween } from '#engine';
import { RecommonPlantActivityMgr } from '#src/features/rewards/activities/recommended/RecommonPlantActivityMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { readMap } from '#src/framework/storage/storedMap';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { isAlone } from './hints';
import { topic } from './topic';

/** Storage key of the plants whose packs have been offered to the player. */
const SEEN = 'RecommonPlantActivityCardMap';
const FLIGHT_SECONDS = 0.5;

/** Packs for plants that lack copies: their button, and the offer after the player has looked at the collection. */
export const recommended = topic({
  /** Loads the packs from the server; false when none are offered. */
  async _lookForRecommended(): Promise<boolean> {
    const packs = RecommonPlantActivityMgr.getInstance();
    const isThere = vq_common.config.getUms_PayOpen() && (await packs.getRecommonPlantHomeData());
    return isThere && packs.isRecommonGiftOpen();
  },

  async _autoPopRecommonPlant(): Promise<void> {
    const panel = PanelConfigs.RecommonPlantActivity;
    if (!(await this._lookForRecommended())) return;
    await gg.panelRouter.preload(panel);
    // A lesson may have begun, or the player may have gone on.
    if (!this.isValid || !isAlone()) return;
    const seen = readMap<string>(SEEN);
    const packs = RecommonPlantActivityMgr.getInstance().recommonDataArray;
    const fresh = packs.find(({ cardId }) => !(cardId in seen));
    if (!fresh) return;
    for (const { cardId } of packs) seen[cardId] = '1';
    gg.storage.setItem(SEEN, JSON.stringify(seen));
    ViewMgr.Inst.showResViewWindow(panel, null, { cardId: fresh.cardId, showAction: true }, false);
  },

  /** The panel shrinks into the button that opens it again. */
  _closeRecommonPlantPanel(): void {
    const panel = PanelConfigs.RecommonPlantActivity;
    const hide = (): void => gg.panelRouter.hide({ panel });
    const window = gg.panelRouter.getPanel(panel)?.child('content');
    const button = [this.at('btnRecommond'), this.at('btnMore')].find(({ activeInTree }) => activeInTree);
    if (!window || !button) {
      hide();
      return;
    }
    tween(window)
      .to(FLIGHT_SECONDS, { ...convertPoint(button, window.parent!), scale: 0 }, 'sineOut')
      .call(hide)
      .start();
  },
});
