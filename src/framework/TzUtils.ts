import * as collections from './data/collections';
import * as random from './data/random';
import * as rewards from './data/rewards';
import * as sessionKey from './data/sessionKey';
import * as flyingIcons from './effects/flyingIcons';
import * as listEntrance from './effects/listEntrance';
import * as looks from './effects/looks';
import * as moves from './effects/moves';
import * as popups from './effects/popups';
import * as curtains from './feedback/curtains';
import { makeToasts } from './feedback/toasts';
import { makeTouchBlocker } from './feedback/touchBlocker';
import * as windowLoading from './feedback/windowLoading';
import * as heads from './loading/heads';
import * as loadByPath from './loading/loadByPath';
import * as pictures from './loading/pictures';
import * as remotePictures from './loading/remotePictures';
import * as resourcePath from './loading/resourcePath';
import * as skeletons from './loading/skeletons';
import * as spare from './spare/tzUtils/index';
import * as labels from './text/labels';
import * as markers from './text/markers';
import * as numbers from './text/numbers';
import * as plantSkills from './text/plantSkills';

/**
 * The one utility object, `gg.tzUtils`. The game itself only uses its feedback on the screen, which tests replace; all
 * other functions are imported from the files that hold them.
 */
export const makeTzUtils = () => ({
  // Data
  ...collections,
  ...random,
  ...rewards,
  ...sessionKey,
  // Texts
  ...markers,
  ...numbers,
  ...plantSkills,
  ...labels,
  // Loading
  ...loadByPath,
  ...resourcePath,
  ...pictures,
  ...remotePictures,
  ...heads,
  ...skeletons,
  // Effects on nodes
  ...looks,
  ...moves,
  ...listEntrance,
  ...flyingIcons,
  ...popups,
  // Feedback on the screen
  ...makeToasts(),
  ...makeTouchBlocker(),
  ...windowLoading,
  ...curtains,
  // Not used by the game itself
  ...spare,
});

export type TzUtils = ReturnType<typeof makeTzUtils>;
