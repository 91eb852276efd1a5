import { use, VideoPlayer } from '#engine';
import { fill, group, icon, text } from '#src/ui/kit/basic';
import { closeButton, symbolButton } from '#src/ui/kit/buttons';
import { slider } from '#src/ui/kit/fields';
import { dim } from '#src/ui/kit/windows';
import { GbaVideo } from './GbaVideo';

/** A button with a face for either state. */
const twoFaced = (name: string, x: number, on: string, off: string) => {
  const button = symbolButton(name, '', 'blue', { at: [x, -316], size: [62, 62] });
  const face = (side: string, picture: string) =>
    icon(side, `resComm/textures/symbol/${picture}`, { size: [34, 34], active: side === 'off' });
  return { ...button, children: [face('on', on), face('off', off)] };
};

export default group('root', { size: [1280, 720], extra: [fill, use(GbaVideo)] }, [
  dim(),
  group('_film', { size: [1000, 562], at: [0, 40], extra: [use(VideoPlayer)] }),
  twoFaced('_btPlay$', -470, 'pause', 'play'),
  slider('_slider', { width: 660, at: [-80, -316] }),
  text('_time', '00:00/00:00', { font: 24, outlined: true, at: [346, -316], isLively: true }),
  twoFaced('_btVolume$', 486, 'soundOff', 'sound'),
  closeButton({ at: [560, 300] }),
]);
