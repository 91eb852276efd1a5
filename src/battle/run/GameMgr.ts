import { join } from '#engine';
import { picturePaths } from '#src/ui/cells/picturePaths';
import { access } from './access';
import { analytics } from './analytics';
import { currentBattle } from './currentBattle';
import { featureUnlocks } from './featureUnlocks';
import { GameState } from './GameState';
import { genrePacks } from './genrePacks';
import { keeping } from './keeping';
import { keptRuns } from './keptRuns';
import { levelPack } from './levelPack';
import { lives } from './lives';
import { mode } from './mode';
import { accepting } from './opponents/accepting';
import { matching } from './opponents/matching';
import { rightSide } from './opponents/rightSide';
import { robots } from './opponents/robots';
import { opponentState } from './opponents/state';
import { plants } from './plants';
import { preparing } from './preparing';
import { props } from './props';
import { pveHome } from './pveHome';
import { records } from './records';
import { rewards } from './rewards';
import { roundReports } from './roundReports';
import { rounds } from './rounds';
import { serverLineups } from './serverLineups';
import { settlement } from './settlement';
import { shownBattle } from './shownBattle';
import { signIn } from './signIn';
import { sunshine } from './sunshine';
import { tables } from './tables';
import { teaching } from './teaching';
import { tower } from './tower';
import { unitStats } from './unitStats';

/** The run hub: what is being played, and the state of that run. */
export class GameMgr extends join(
  GameState,
  accepting,
  access,
  analytics,
  currentBattle,
  featureUnlocks,
  genrePacks,
  keeping,
  keptRuns,
  levelPack,
  lives,
  matching,
  mode,
  opponentState,
  picturePaths,
  plants,
  preparing,
  props,
  pveHome,
  records,
  rewards,
  rightSide,
  robots,
  roundReports,
  rounds,
  serverLineups,
  settlement,
  shownBattle,
  signIn,
  sunshine,
  tables,
  teaching,
  tower,
  unitStats,
) {}
