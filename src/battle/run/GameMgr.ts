import { join } from '#engine';
import { access } from './access';
import { featureUnlocks } from './featureUnlocks';
import { GameState } from './GameState';
import { genrePacks } from './genrePacks';
import { lives } from './lives';
import { mode } from './mode';
import { paths } from './paths';
import { plants } from './plants';
import { rewards } from './rewards';
import { rounds } from './rounds';
import { shownBattle } from './shownBattle';
import { signIn } from './signIn';
import { sunshine } from './sunshine';
import { tables } from './tables';

/** The run hub: what is being played, and the state of that run. */
export class GameMgr extends join(
  GameState,
  access,
  featureUnlocks,
  genrePacks,
  lives,
  mode,
  paths,
  plants,
  rewards,
  rounds,
  shownBattle,
  signIn,
  sunshine,
  tables,
) {}
