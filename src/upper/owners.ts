import { ActivityTasks } from './ActivityTasks';
import { Arena } from './Arena';
import { ArenaHub } from './ArenaHub';
import { BuffCards } from './BuffCards';
import { CardCollection } from './CardCollection';
import { ChallengeBoss, ChallengeBossBook } from './ChallengeBoss';
import { Chat } from './Chat';
import { Counters } from './Counters';
import { Cultivate } from './Cultivate';
import { Dispatch } from './Dispatch';
import { Emoji } from './Emoji';
import { Endless } from './Endless';
import { Features } from './Features';
import { GameClub } from './GameClub';
import { GrowUp } from './GrowUp';
import { Guide } from './Guide';
import { Login } from './Login';
import { Mall } from './Mall';
import { Market } from './Market';
import { MeleeGatePass } from './MeleeGatePass';
import { MeleeRank } from './MeleeRank';
import { Navigation } from './Navigation';
import { NewPlayerTasks } from './NewPlayerTasks';
import { NewYear } from './NewYear';
import { OptionalCompensation } from './OptionalCompensation';
import { Packages } from './Packages';
import { PeakBattle } from './PeakBattle';
import { PlantAscend } from './PlantAscend';
import { Platform } from './Platform';
import { Pvp } from './Pvp';
import { Recharge } from './Recharge';
import { ReportFacts } from './ReportFacts';
import { Reports } from './Reports';
import { SevenDayGift } from './SevenDayGift';
import { Talents } from './Talents';
import { Tasks } from './Tasks';
import { TeamEditor } from './TeamEditor';
import { TestGame } from './TestGame';
import { Tower } from './Tower';
import { VideoLoop } from './VideoLoop';
import { WelfareCenter } from './WelfareCenter';
import { WorldBoss } from './WorldBoss';

/** Everything that lower code asks: each class declares an interface and gives empty answers. */
export const owners = {
  activityTasks: ActivityTasks,
  arena: Arena,
  arenaHub: ArenaHub,
  buffCards: BuffCards,
  cardCollection: CardCollection,
  challengeBoss: ChallengeBoss,
  challengeBossBook: ChallengeBossBook,
  chat: Chat,
  counters: Counters,
  cultivate: Cultivate,
  dispatch: Dispatch,
  emoji: Emoji,
  endless: Endless,
  features: Features,
  gameClub: GameClub,
  growUp: GrowUp,
  guide: Guide,
  login: Login,
  mall: Mall,
  market: Market,
  meleeGatePass: MeleeGatePass,
  meleeRank: MeleeRank,
  navigation: Navigation,
  newPlayerTasks: NewPlayerTasks,
  newYear: NewYear,
  optionalCompensation: OptionalCompensation,
  packages: Packages,
  peakBattle: PeakBattle,
  plantAscend: PlantAscend,
  platform: Platform,
  pvp: Pvp,
  recharge: Recharge,
  reportFacts: ReportFacts,
  reports: Reports,
  sevenDayGift: SevenDayGift,
  talents: Talents,
  tasks: Tasks,
  teamEditor: TeamEditor,
  testGame: TestGame,
  tower: Tower,
  videoLoop: VideoLoop,
  welfareCenter: WelfareCenter,
  worldBoss: WorldBoss,
};
