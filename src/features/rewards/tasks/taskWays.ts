import { TaskType } from '#src/enums/TaskType';
import { arenaUnlock, isArenaUnlocked } from '#src/start/navigation/isUnlocked';
import { upper } from '#src/upper/index';
import { toAdventure, toBosses, toCultivation, toDraws, toMissions, toRooms, toShop, type Way } from './places';

const toArenaHub: Way = () => {
  if (isArenaUnlocked()) void upper.arenaHub.enterArena();
};

const ways: { readonly [Key in TaskType]?: Way } = {
  [TaskType.meleeWin]: toAdventure,
  [TaskType.meleeGetSilverMedal]: toAdventure,
  [TaskType.meleeWinTenTimes]: toAdventure,
  [TaskType.meleeSellPlant]: toAdventure,
  [TaskType.meleeUseProps]: toAdventure,
  [TaskType.meleeSyntheticSuperPlant]: toAdventure,
  [TaskType.meleeInsistRound]: toAdventure,
  [TaskType.treasureTrove]: toAdventure,
  [TaskType.participationTreasureTrove]: toAdventure,
  [TaskType.drawCard]: toDraws,
  [TaskType.diamondDrawCardOne]: toDraws,
  [TaskType.diamondDrawCardTen]: toDraws,
  [TaskType.seedDrawCardOne]: toDraws,
  [TaskType.seedDrawCardTen]: toDraws,
  [TaskType.plantUpgrade]: toCultivation,
  [TaskType.bossChallenge]: toBosses,
  [TaskType.arenaGame]: toArenaHub,
  // These ask for a final place, which only the ranked rooms have.
  [TaskType.arenaGame1]: toRooms,
  [TaskType.arenaGame2]: toRooms,
  [TaskType.arenaGame3]: toRooms,
  [TaskType.arenaGame4]: toRooms,
  [TaskType.arenaGame5]: toRooms,
  [TaskType.arenaGame6]: toRooms,
  [TaskType.arenaDan]: toArenaHub,
  [TaskType.completeDispatch]: toMissions,
  [TaskType.randomShopBuy]: toShop,
};

/** Returns what leads to where a task is done; null for a task that counts by itself. */
export const wayOf = (key: string): Way | null => ways[key as TaskType] ?? null;

/** Whether a task can be done yet: false only for arena matches while the arena is locked. */
export const isReachable = (key: string): boolean => key !== TaskType.arenaGame || arenaUnlock().unLock;
