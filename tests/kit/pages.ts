import { Label, type Node, RichText } from '#engine';
import { ArenaMainMgr } from '#src/features/modes/arena/hub/ArenaMainMgr';
import { PVPMgr } from '#src/features/modes/rooms/PVPMgr';
import { RankTab } from '#src/features/modes/seasons/ranks/SoloRank';
import { WorldBossMgr } from '#src/features/modes/worldBoss/WorldBossMgr';
import type { PanelRecord } from '#src/framework/contracts';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { BookType, EWelfareCenterActivity, ShopType } from '#src/ui/popups/ways/menus';

export type Way = readonly [panel: PanelRecord, enter?: () => void];

export const to = <D>(panel: PanelRecord<D>, data: NoInfer<D>): Way => [
  panel,
  () => ViewMgr.Inst.showResViewWindow(panel, null, data),
];

/** Pages that tell how the player's day, week or season stands. The tower's isn't here: it closes with its week. */
export const pages: Record<string, Way> = {
  lobby: [PanelConfigs.mainUiPanel, () => {}],
  adventure: [PanelConfigs.adventure],
  'endless mode': [PanelConfigs.enterForever],
  arenas: [PanelConfigs.arenaMain, () => void ArenaMainMgr.Inst.enterArena()],
  'ranked rooms': [PanelConfigs.pvpView, () => void PVPMgr.Inst.enterPVP(true)],
  'solo arena': [PanelConfigs.prepareMain, () => void ArenaMainMgr.Inst.enterGame1v1()],
  'arena’s road': [PanelConfigs.LevelAward1v1],
  'arena’s shop': to(PanelConfigs.ShopEntrance, { entranceType: ShopType.ShopPvp }),
  'tower’s shop': [PanelConfigs.towerShop],
  'world boss': [PanelConfigs.worldBoss, () => WorldBossMgr.Inst.openPage(() => {})],
  challenges: [PanelConfigs.CopyActivityEntrance],
  bosses: [PanelConfigs.gageTask1],
  'best against bosses': [PanelConfigs.GageRank],
  market: [PanelConfigs.GageMarket],
  missions: [PanelConfigs.dispatch],
  'missions’ quick rewards': [PanelConfigs.dispatchRewardQuick],
  tournament: [PanelConfigs.peakBattleActivity],
  tasks: [PanelConfigs.task],
  mail: [PanelConfigs.mail],
  mall: [PanelConfigs.mall],
  draws: [PanelConfigs.drawCard],
  diamonds: [PanelConfigs.getDiamond],
  stamina: [PanelConfigs.getTL],
  'monthly card': [PanelConfigs.normalCardPopup],
  'monthly cards’ rewards': [PanelConfigs.mallCardAward],
  'trophy road': [PanelConfigs.trophyReward],
  'ranked week': [PanelConfigs.meleeRankActivity],
  leaderboards: [PanelConfigs.leaderboards],
  'arena’s last season': to(PanelConfigs.soloRank, { showIndex: RankTab.arena + 1 }),
  activities: [PanelConfigs.rechargeActivity],
  'runes’ activity': [PanelConfigs.RuneActivity],
  'sign-in': to(PanelConfigs.welfareCenter, { type: EWelfareCenterActivity.sign }),
  'adventure’s pass': to(PanelConfigs.ValuableBookEntrance, BookType.LuandouBook),
  'tower’s pass': to(PanelConfigs.ValuableBookEntrance, BookType.MotaBook),
  'arena’s pass': to(PanelConfigs.ValuableBookEntrance, BookType.SoloGatePass),
  'rooms’ pass': to(PanelConfigs.ValuableBookEntrance, BookType.GatePass),
};

/** Names of nodes that are left out, since they change by themselves: the lobby's posters take turns. */
const passing: readonly string[] = ['haibao'];
/** Texts that tell how much time is left. */
const countdown = /\d+(天|小时|分钟?|秒)|\d+:\d\d(:\d\d)?/g;

/** Returns all texts of the page, and its red points. */
export function textsOn(panel: PanelRecord): string[] {
  const texts: string[] = [];
  const read = (node: Node): void => {
    if (!node.active || passing.includes(node.name)) return;
    const { text } = node.getComponent(Label) ?? node.getComponent(RichText) ?? {};
    if (text) texts.push(`${node.parent?.name}/${node.name}: ${text.replace(countdown, '…')}`);
    if (node.name === 'red') texts.push(`${node.parent?.name} has a red point`);
    for (const child of node.children) read(child);
  };
  if (!gg.panelRouter.isShow({ panel })) return ['closed'];
  read(gg.panelRouter.getPanel(panel)!);
  return texts;
}

/** The texts that the first list has and the second hasn't. */
export function without(texts: readonly string[], others: readonly string[]): string[] {
  const left = [...others];
  return texts.filter((text) => {
    const at = left.indexOf(text);
    if (at >= 0) left.splice(at, 1);
    return at < 0;
  });
}
