import { use, WayOut } from '#engine';
import { group, richText, text } from '#src/ui/kit/basic';
import { greenButton } from '#src/ui/kit/buttons';
import { turningRays } from '#src/ui/kit/scenery';
import { popup } from '#src/ui/kit/windows';
import { GotPlantNewPlayer } from './GotPlantNewPlayer';

const light = turningRays(980, { at: [0, 60], opacity: 170 });

export default popup('新伙伴', { size: [600, 590], panel: use(GotPlantNewPlayer), close: false, behind: [light] }, [
  group('_spirit', { at: [0, 8], scale: 0.78 }),
  text('_name', '', { font: 34, at: [0, -22] }),
  richText('_skill', '', { font: 25, align: 'center', width: 540, at: [0, -106] }),
  greenButton('_btClose$', '确定', { size: [220, 72], at: [0, -230], extra: [use(WayOut)] }),
]);
