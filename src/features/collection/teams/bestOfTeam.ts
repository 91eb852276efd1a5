import { GAMEMODE } from '#src/enums/run';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { gg } from '#src/framework/gg';

const ownLevel = (id: number): number => gg.userMgr.getMyPlant(id)?.level ?? 0;

/** Plants of the adventure's team, the strongest first. */
export function bestOfTeam(team = gg.userMgr.getCurrTeam(GAMEMODE.nomal) ?? [], level = ownLevel): number[] {
  const quality = (id: number): number => CultivateMgr.Inst.getPlantConfig1(id)?.quality ?? 0;
  return team.toSorted((a, b) => level(b) - level(a) || quality(b) - quality(a));
}
