import { type Node, tween } from '#engine';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { Tutorial } from '#src/features/tutorial/Tutorial';
import { gg } from '#src/framework/gg';
import { ViewMgr } from '#src/start/navigation/ViewMgr';
import { plug } from '#src/upper/index';
import { prepare } from './prepare';

/** One step of a tutorial over a preparation: `&type=1&step=5`, with what `?show=prepare` takes. */
export function guide(stage: Node): void {
  const query = new URLSearchParams(location.search);
  prepare(stage);
  plug({ guide: new Tutorial() });
  gg.userMgr.data.guide.push(GUIDETYPE.MUBIAO_TEN);
  const begin = (): void => {
    if (!('shown' in window)) {
      tween(stage).delay(0.1).call(begin).start();
      return;
    }
    const type = Number(query.get('type') ?? 1) as GUIDETYPE;
    ViewMgr.Inst.showGudieNew(type, null, false, { levelIndex: 0 }, Number(query.get('step') ?? 5));
  };
  begin();
}
