import type { Node } from '#engine';
import { GAMEMODE } from '#src/enums/run';
import { gg } from '#src/framework/gg';
import { PanelConfigs } from '#src/framework/panels/PanelConfigs';
import { serverTables } from '#src/tables/server/index';
import { opened } from '../opened';
import { buildWorld } from '../world';

/** Shows something to a player who owns most spirits. */
const rich =
  (show: (stage: Node) => void) =>
  (stage: Node): void => {
    buildWorld(stage);
    const cards = serverTables.allConfigData!.cardConfig.filter(({ id }) => id % 4);
    const userCardMap = Object.fromEntries(
      cards.map(({ id }) => [id, JSON.stringify({ id, level: 1 + (id % 9), excessCardsNum: 0 })]),
    );
    gg.userMgr.initServerData({ userCardMap, diamonds: 3000 });
    show(stage);
  };

export const teams = rich(opened(PanelConfigs.teamEditorChoose, { gameMode: GAMEMODE.nomal }));
export const teamEdit = rich(opened(PanelConfigs.teamEditorEdit, { teamIndex: 1 }));
export const newSpirits = opened(PanelConfigs.teamEditReplaceTip, {
  replacePlantId: [
    [5, 3],
    [8, 2],
    [7, 1],
  ],
  cardType: 1,
  teamName: '队伍1',
});
export const styles = rich(opened(PanelConfigs.gba));
export const film = opened(PanelConfigs.gbaVideo, { teachUrl: 'none' });
