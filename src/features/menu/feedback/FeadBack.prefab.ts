import { use } from '#engine';
import { hubPages, hubTabs } from '#src/ui/kit/hubs';
import { popup } from '#src/ui/kit/windows';
import { FeadBack } from './FeadBack';

export default popup('客服反馈', { size: [860, 600], panel: use(FeadBack) }, [
  hubTabs({ size: [160, 200], tab: [160, 64], at: [-510, 150] }),
  hubPages(),
]);
