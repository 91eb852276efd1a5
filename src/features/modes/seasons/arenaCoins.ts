import { Button, Label, type NodeSpec, ref, use } from '#engine';
import { EAwardType } from '#src/enums/EAwardType';
import { CurrencyBadge } from '#src/enums/Ecurrency';
import { EShowType } from '#src/enums/EShowType';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { CurrencyComm } from '#src/ui/badges/CurrencyComm';
import { plusSign } from '#src/ui/kit/badges';
import { box, icon, type Place, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';

/** Shows the player's arena coins; the panel around it calls `tellCoins` on a tap. */
export function arenaCoins(label: string, place: Place): NodeSpec {
  const amount = use(CurrencyComm, { selShowType: CurrencyBadge.pvpGold, valLabel: ref(label, Label) });
  const extra = [use(Button), amount, ...(place.extra ?? [])];
  return box('_btCoins$', boxes.pill, { ...place, size: [190, 46], extra }, [
    icon('icon', 'resComm/textures/currency/PVPGold', { size: [36, 36], at: [-72, 0] }),
    text(label, '0', { font: 24, color: color.white, box: [100, 32], at: [2, 0] }),
    plusSign({ at: [73, 0] }),
  ]);
}

/** Tells what arena coins buy, and where more of them are earned. */
export const tellCoins = (): void =>
  ViewMgr.Inst.showCommonItemInfoWindow({ showData: { type: EShowType.prop, id: EAwardType.pvpGold } });
