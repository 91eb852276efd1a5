import { ProStuck } from '#src/enums/run';
import { TaskType } from '#src/enums/TaskType';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { vq_common } from '#src/platform/vq_common';
import { arenaUnlock, isArenaUnlocked, isUnlocked } from '#src/start/navigation/isUnlocked';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { goMall } from '#src/ui/popups/ways/jumps';
import { EShopMenuIndex } from '#src/ui/popups/ways/menus';
import { upper } from '#src/upper/index';

type Way = () => void;

const open =
  (panel: PanelRecord): Way =>
  () =>
    ViewMgr.Inst.showResViewWindow(panel);

const adventure: Way = () => ViewMgr.Inst.goAdventure();
const draw = open(PanelConfigs.drawCard);
const arena: Way = () => {
  if (isArenaUnlocked()) void upper.arenaHub.enterArena();
};
/** Opens the ranked rooms: tasks that ask for a final place can only be done there. */
const rooms: Way = () => {
  if (isUnlocked(ProStuck.PVP)) void upper.pvp.enterPVP(true);
};
const dispatch: Way = () => {
  if (isUnlocked(ProStuck.Dispatch)) ViewMgr.Inst.showResViewWindow(PanelConfigs.dispatch);
};
const shop: Way = () => {
  if (vq_common.config.getUms_PayOpen()) goMall(EShopMenuIndex.shop);
  else gg.tzUtils.showToast('IOS暂未开放');
};

const ways: { readonly [Key in TaskType]?: Way } = {
  [TaskType.meleeWin]: adventure,
  [TaskType.meleeGetSilverMedal]: adventure,
  [TaskType.meleeWinTenTimes]: adventure,
  [TaskType.meleeSellPlant]: adventure,
  [TaskType.meleeUseProps]: adventure,
  [TaskType.meleeSyntheticSuperPlant]: adventure,
  [TaskType.meleeInsistRound]: adventure,
  [TaskType.treasureTrove]: adventure,
  [TaskType.participationTreasureTrove]: adventure,
  [TaskType.drawCard]: draw,
  [TaskType.diamondDrawCardOne]: draw,
  [TaskType.diamondDrawCardTen]: draw,
  [TaskType.seedDrawCardOne]: draw,
  [TaskType.seedDrawCardTen]: draw,
  [TaskType.plantUpgrade]: open(PanelConfigs.cultivateNew),
  [TaskType.bossChallenge]: () => ViewMgr.Inst.goBossChallenge(),
  [TaskType.arenaGame]: arena,
  [TaskType.arenaGame1]: rooms,
  [TaskType.arenaGame2]: rooms,
  [TaskType.arenaGame3]: rooms,
  [TaskType.arenaGame4]: rooms,
  [TaskType.arenaGame5]: rooms,
  [TaskType.arenaGame6]: rooms,
  [TaskType.arenaDan]: arena,
  [TaskType.completeDispatch]: dispatch,
  [TaskType.randomShopBuy]: shop,
};

/** Returns what leads to where a task is done; null for a task that counts by itself. */
export const wayOf = (key: string): Way | null => ways[key as TaskType] ?? null;

/** Whether a task can be done yet: false only for arena matches while the arena is locked. */
export const isReachable = (key: string): boolean => key !== TaskType.arenaGame || arenaUnlock().unLock;
