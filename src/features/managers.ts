import { gg } from '#src/framework/gg';
import { plug } from '#src/upper/index';
import { CultivateMgr } from './collection/cultivate/CultivateMgr';
import { MarketMgr } from './collection/market/MarketMgr';
import { GbaMgr } from './collection/strategyBook/GbaMgr';
import { TeamEditorMgr } from './collection/teams/TeamEditorMgr';
import { counters } from './counters';
import { GameClubMgr } from './menu/community/GameClubMgr';
import { ArenaMainMgr } from './modes/arena/hub/ArenaMainMgr';
import { Battle1v1Mgr } from './modes/arena/match/Battle1v1Mgr';
import { OpenBook } from './modes/books/OpenBook';
import { BossBookMgr } from './modes/bosses/book/BossBookMgr';
import { ChallengeBossMgr } from './modes/bosses/ChallengeBossMgr';
import { PVE_ForeverMgr } from './modes/endless/PVE_ForeverMgr';
import { DispatchMgr } from './modes/missions/DispatchMgr';
import { EmojiMgr } from './modes/rooms/emojis/EmojiMgr';
import { PVPMgr } from './modes/rooms/PVPMgr';
import { TalentMgr } from './modes/rooms/TalentMgr';
import { PeakBattleMgr } from './modes/tournament/PeakBattleMgr';
import { TowerGameMgr } from './modes/tower/TowerGameMgr';
import { WorldBossMgr } from './modes/worldBoss/WorldBossMgr';
import { renewRecords } from './newDay';
import { GrowUpMgr } from './rewards/activities/heroes/GrowUpMgr';
import { PlantAscendHelpMgr } from './rewards/activities/heroes/PlantAscendHelpMgr';
import { RechargeActivityMgr } from './rewards/activities/recharge/RechargeActivityMgr';
import { OptionalCompensationMgr } from './rewards/choices/OptionalCompensationMgr';
import { NewPlayerTaskNewMgr } from './rewards/newcomers/NewPlayerTaskNewMgr';
import { NewYearActivityMgr } from './rewards/newYear/NewYearActivityMgr';
import { MeleeRankActivityMgr } from './rewards/rankedWeek/MeleeRankActivityMgr';
import { ActivityTaskMgr } from './rewards/tasks/ActivityTaskMgr';
import { TaskMgr } from './rewards/tasks/TaskMgr';
import { SevenDayGiftMgr } from './rewards/week/SevenDayGiftMgr';
import { WelfareCenterMgr } from './rewards/welfare/WelfareCenterMgr';
import { MallMgr } from './shop/mall/MallMgr';
import { Tutorial } from './tutorial/Tutorial';

/**
 * The managers of all features. They come in a file of their own, before the login's reply is applied,
 * so that none of them misses its data; panels come later, with their bundles.
 */
export function plugManagers(): void {
  gg.eventManager.on('TransskyUpdate', renewRecords);
  plug({
    activityTasks: ActivityTaskMgr.Inst,
    arena: Battle1v1Mgr.Inst,
    arenaHub: ArenaMainMgr.Inst,
    newPlayerTasks: NewPlayerTaskNewMgr.Inst,
    optionalCompensation: OptionalCompensationMgr.Inst,
    newYear: NewYearActivityMgr.Inst,
    sevenDayGift: SevenDayGiftMgr.Inst,
    tasks: TaskMgr.Inst,
    counters,
    cardCollection: GbaMgr.Inst,
    cultivate: CultivateMgr.Inst,
    guide: new Tutorial(),
    mall: MallMgr.Inst,
    market: MarketMgr.Inst,
    dispatch: DispatchMgr.Inst,
    endless: PVE_ForeverMgr.Inst,
    emoji: EmojiMgr.inst,
    peakBattle: PeakBattleMgr.Inst,
    pvp: PVPMgr.Inst,
    talents: TalentMgr.Inst,
    teamEditor: TeamEditorMgr.Inst,
    gameClub: GameClubMgr.inst,
    tower: TowerGameMgr.INST,
    growUp: GrowUpMgr.Inst,
    plantAscend: PlantAscendHelpMgr.Inst,
    recharge: RechargeActivityMgr.Inst,
    welfareCenter: WelfareCenterMgr.Inst,
    meleeRank: MeleeRankActivityMgr.INST,
    meleeGatePass: OpenBook.Inst,
    challengeBoss: ChallengeBossMgr.Inst,
    challengeBossBook: BossBookMgr.Inst,
    worldBoss: WorldBossMgr.Inst,
  });
}
