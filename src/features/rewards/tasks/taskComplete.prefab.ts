import { Clip, use } from '#engine';
import { saoGuang } from '#src/ui/effects/saoGuang';
import { atEdge, box, fill, group, icon, richText, text } from '#src/ui/kit/basic';
import { clips, move } from '#src/ui/kit/clips';
import { boxes } from '#src/ui/kit/look';
import { TaskComplete } from './TaskComplete';

const comesAndGoes = new Clip('hdcj', 2.6, {
  tracks: [
    move('notice/card', 'y', [0, 120], [0.35, 0, 'backOut'], [2.2, 0], [2.6, 130, 'sineIn']),
    move('notice/card', 'opacity', [0, 0], [0.2, 255], [2.3, 255], [2.6, 0]),
  ],
});

export default group('root', { size: [1280, 720], extra: [fill, use(TaskComplete), clips(comesAndGoes)] }, [
  group('notice', { size: [460, 92], at: [0, 290], extra: [atEdge({ top: 20 })] }, [
    box('card', { ...boxes.window, inner: undefined, radius: 22 }, { size: [460, 92] }, [
      icon('icon', 'resComm/textures/currency/cup', { size: [62, 62], at: [-182, 0], extra: [use(saoGuang)] }),
      text('_name', '', { font: 25, align: 'left', at: [-134, 18] }),
      richText('_text', '', { font: 19, at: [-134, -18] }),
    ]),
  ]),
]);
