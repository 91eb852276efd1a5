import { join } from '#engine';
import { bossChallenge } from './counters/BossChallenge';
import { guides } from './counters/Guides';
import { holdings } from './counters/Holdings';
import { lobbyCounters } from './counters/LobbyCounters';
import { modeCounters } from './counters/ModeCounters';
import { videoCounters } from './counters/VideoCounters';
import { looks } from './plants/Looks';
import { ownedPlants } from './plants/OwnedPlants';
import { plantOffers } from './plants/PlantOffers';
import { runes } from './plants/Runes';
import { cards } from './purchases/Cards';
import { giftPacks } from './purchases/GiftPacks';
import { passBook } from './purchases/PassBook';
import { props } from './purchases/Props';
import { playerRecord } from './record/PlayerRecord';
import { runCounters } from './runs/RunCounters';
import { snapshots } from './runs/Snapshots';
import { lifecycle } from './start/Lifecycle';
import { newDay } from './start/newDay';
import { teams } from './teams/Teams';
import { teamUpkeep } from './teams/TeamUpkeep';
import { UserState } from './UserState';
import { currencies } from './wallet/Currencies';
import { playerLevel } from './wallet/PlayerLevel';
import { rewards } from './wallet/Rewards';
import { stamina } from './wallet/Stamina';

/** The player's record. */
export class UserMgr extends join(
  UserState,
  playerRecord,
  lifecycle,
  newDay,
  // Counters
  bossChallenge,
  guides,
  holdings,
  lobbyCounters,
  modeCounters,
  videoCounters,
  // Plants
  looks,
  ownedPlants,
  plantOffers,
  runes,
  // Purchases
  cards,
  giftPacks,
  passBook,
  props,
  // Runs
  runCounters,
  snapshots,
  // Teams
  teams,
  teamUpkeep,
  // Wallet
  currencies,
  playerLevel,
  rewards,
  stamina,
) {}
