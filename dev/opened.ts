import type { Node } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import { platform } from '#src/platform/records/current';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { garden } from './shows/kit';
import { buildWorld } from './world';

/** What the game server replies, by path. */
type Replies = Readonly<Record<string, object>>;

/** A show of a panel over the garden, opened as the game opens it. */
export const opened =
  <D>(panel: PanelRecord<D>, data?: NoInfer<D>, replies: Replies = {}) =>
  (stage: Node): void => {
    garden(stage);
    buildWorld(stage);
    vq_common.serverdata.sendServerData = (url, _body, ok, fail) => {
      const reply = replies[url.slice(platform.serverURL.length)];
      if (reply) ok?.(JSON.stringify({ error: 0, ...reply }));
      else fail?.(new Error(`${url} has no reply`));
    };
    ViewMgr.Inst.showResViewWindow(panel, null, data);
  };
