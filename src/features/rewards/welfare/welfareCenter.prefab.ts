import { use } from '#engine';
import { hubPages, hubTabs } from '#src/ui/kit/hubs';
import { popup } from '#src/ui/kit/windows';
import { WelfareCenter } from './WelfareCenter';

export default popup('福利中心', { size: [920, 590], panel: use(WelfareCenter) }, [
  hubTabs({ size: [150, 500], tab: [150, 104], at: [-536, 0], icons: true }),
  hubPages({ at: [0, -14] }),
]);
