import { gg } from '#src/framework/gg';
import type { Told } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { PVPMgr } from '../PVPMgr';

export type ShopFacts = Partial<Pick<Told<'pvp/pvpShopHomePageV1'>, 'pvpDrawCardNum'>>;

/** Sends a report of the arena's shop, with facts about the player. */
export function reportShop(id: number, text: string, home: ShopFacts | null): void {
  const { pvpDrawCardNum = 0 } = home ?? {};
  const { pvpScore = 0 } = PVPMgr.Inst.pvpPlayerData ?? {};
  const facts = [pvpScore, gg.userMgr.getPvpCompleteNum(3), gg.userMgr.getArenaCoin(), pvpDrawCardNum].join('_');
  vq_common.mpsdk.reportEvent(id, text, facts);
}
