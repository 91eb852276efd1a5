import * as collections from './data/collections';
import * as random from './data/random';
import * as rewards from './data/rewards';
import * as sessionKey from './data/sessionKey';
import * as clips from './effects/clips';
import * as flyingIcons from './effects/flyingIcons';
import * as geometry from './effects/geometry';
import * as listEntrance from './effects/listEntrance';
import * as looks from './effects/looks';
import * as moves from './effects/moves';
import * as banner from './feedback/banner';
import * as curtains from './feedback/curtains';
import * as overPanel from './feedback/overPanel';
import * as popups from './feedback/popups';
import { makeToasts } from './feedback/toasts';
import { makeTouchBlocker } from './feedback/touchBlocker';
import * as windowLoading from './feedback/windowLoading';
import * as heads from './loading/heads';
import * as loadByPath from './loading/loadByPath';
import * as pictures from './loading/pictures';
import * as remoteData from './loading/remoteData';
import * as remotePictures from './loading/remotePictures';
import * as resourcePath from './loading/resourcePath';
import * as skeletons from './loading/skeletons';
import * as labels from './text/labels';
import * as markers from './text/markers';
import * as numbers from './text/numbers';
import * as plantSkills from './text/plantSkills';

/** The one utility object, `gg.tzUtils`. Each topic is a file of functions; a new one is imported and named here. */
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
  ...remoteData,
  ...heads,
  ...skeletons,
  // Effects on nodes
  ...looks,
  ...clips,
  ...moves,
  ...geometry,
  ...listEntrance,
  ...flyingIcons,

  // Feedback on the screen
  ...makeToasts(),
  ...makeTouchBlocker(),
  ...windowLoading,
  ...curtains,
  ...popups,
  ...banner,
  ...overPanel,
});

export type TzUtils = ReturnType<typeof makeTzUtils>;
