import { serverTables as tables } from '#content/serverTables';
import type { Node } from '#engine';
import { CultivateMgr } from '#src/features/collection/cultivate/CultivateMgr';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';
import { buildWorld } from '../world';

/** Shows something to a player who owns about half of all plants, some of them ready for their next star. */
const collected =
  (show: (stage: Node) => void) =>
  (stage: Node): void => {
    buildWorld(stage);
    const own = tables.cardConfig.filter(({ id }) => id > 0 && id % 5 < 3);
    gg.userMgr.getServerData().userCardMap = Object.fromEntries(
      own.map(({ id }) => {
        const record = { id, level: id === 2 ? 16 : 1 + (id % 7), excessCardsNum: (id * 7) % 13 };
        return [id, JSON.stringify(record)];
      }),
    );
    gg.userMgr.getServerData().skinIds = ['301'];
    show(stage);
  };

export const cultivateNew = collected(opened(PanelConfigs.cultivateNew));

const plant = (id: number) => ({ cardConfig: tables.cardConfig.find((row) => row.id === id)! });
export const cultivateInfo = collected(opened(PanelConfigs.cultivateInfo, plant(27)));
export const cultivateMissing = collected(opened(PanelConfigs.cultivateInfo, plant(4)));
export const cultivateLimited = collected(
  opened(PanelConfigs.cultivateInfo, {
    cardConfig: tables.cardConfig.find(({ id, way }) => id % 5 > 2 && way.split('|').includes('10'))!,
  }),
);
export const cultivateLooks = collected(opened(PanelConfigs.cultivateInfo, plant(30)));
export const cultivateTop = collected(opened(PanelConfigs.cultivateInfo, plant(2)));
export const cultivateStarInfo = collected(opened(PanelConfigs.cultivateStarInfo, { cardId: 27 }));
export const cultivateUpgradeTip = collected(opened(PanelConfigs.cultivateUpgradeTip, { plantId: 27 }));
export const cultivateProficiency = collected((stage) => {
  CultivateMgr.Inst.initCardProficientData({ 27: '[1]' }, { 27: 35 });
  opened(PanelConfigs.cultivateProficiency, { cardId: 27 })(stage);
});
export const cultivatePromotion = collected(opened(PanelConfigs.cultivatePromotion, {}));
export const cultivateUnlockProps = collected(
  opened(
    PanelConfigs.cultivateUnlockProps,
    tables.fightItemConfig.find(({ unlockNum }) => unlockNum > 0),
  ),
);
