import type { Node } from '#engine';
import type { PanelRecord } from '#src/framework/contracts';
import type { RequestPath, Told } from '#src/network/messages/requests/index';
import { vq_common } from '#src/platform/vq_common';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { garden } from './shows/kit';
import { buildWorld } from './world';

/** What the game server replies, by path. */
type Replies = { readonly [P in RequestPath]?: Told<P> };

/** Makes a show that opens a panel over the garden, as the game does. */
export const opened =
  <D>(panel: PanelRecord<D>, data?: NoInfer<D>, replies: Replies = {}) =>
  (stage: Node): void => {
    garden(stage);
    buildWorld(stage);
    vq_common.serverdata.post = (path, _fields, ok, fail) => {
      const reply = replies[path];
      if (reply) ok?.(JSON.stringify({ error: 0, ...reply }));
      else fail?.(new Error(`${path} has no reply`));
    };
    ViewMgr.Inst.showResViewWindow(panel, null, data);
  };
