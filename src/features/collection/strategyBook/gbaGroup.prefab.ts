import { Button, use } from '#engine';
import { BaseClass } from '#src/ui/base/BaseClass';
import { teamType } from '#src/ui/kit/badges';
import { redPoint } from '#src/ui/kit/buttons';
import { list } from '#src/ui/kit/lists';
import { popup } from '#src/ui/kit/windows';
import { GbaGroup } from './GbaGroup';

const badge = teamType('_btGenre$', { canChoose: false, extra: [use(BaseClass), use(Button)] });

export default popup('全部流派', { size: [740, 260], panel: use(GbaGroup) }, [
  list('_genres', {
    row: { ...badge, children: [...badge.children!, redPoint({ at: [66, 20], active: false }, '_red')] },
    columns: 4,
    gap: [16, 20],
    size: [680, 210],
    centred: true,
    at: [0, -8],
  }),
]);
