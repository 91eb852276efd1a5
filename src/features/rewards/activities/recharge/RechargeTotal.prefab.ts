import { use } from '#engine';
import { icon, text } from '#src/ui/kit/basic';
import { textSize } from '#src/ui/kit/look';
import { RechargeTotalCom } from './RechargeTotalCom';
import { totalPage } from './totalPage';

export default totalPage(
  use(RechargeTotalCom),
  [
    [0, -70, 1],
    [0, 60, 0.8],
  ],
  [
    icon('_tier', '', { size: [40, 40], at: [-84, 190] }),
    text('_name', '', { font: textSize.normal, box: [150, 34], at: [16, 190] }),
  ],
);
