import { serverTables as tables } from '#content/serverTables';
import type { Node } from '#engine';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { opened } from '../opened';
import { buildWorld } from '../world';

/** Half of all plants, some of them ready for their next star. */
const collected =
  (show: (stage: Node) => void) =>
  (stage: Node): void => {
    buildWorld(stage);
    const own = tables.cardConfig.filter(({ id }) => id > 0 && id % 5 < 3);
    gg.userMgr.getServerData().userCardMap = Object.fromEntries(
      own.map(({ id }) => {
        const record = { id, level: id === 3 ? 16 : 1 + (id % 7), excessCardsNum: (id * 7) % 13 };
        return [id, JSON.stringify(record)];
      }),
    );
    gg.userMgr.getServerData().cardProficientMap = { 1: 35 };
    show(stage);
  };

export const cultivateNew = collected(opened(PanelConfigs.cultivateNew));
