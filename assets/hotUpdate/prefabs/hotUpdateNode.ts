import { Label, ProgressBar, ref, use } from '#engine';
import { HotUpdateNode } from '#src/start/update/HotUpdateNode';
import { box, fill, group, text } from '#src/ui/kit/basic';
import { boxes, color } from '#src/ui/kit/look';
import { progress } from '#src/ui/kit/meters';

const update = use(HotUpdateNode, {
  progressBar: ref('bar', ProgressBar),
  progressLabel: ref('label', Label),
  progressTips: ref('tips'),
  manifestAsset: 'project.manifest',
});

export default group('hotUpdateNode', { size: [1280, 720], extra: [fill, update] }, [
  box('tips', boxes.pill, { size: [640, 96], at: [0, -270] }, [text('label', '', { color: color.white, at: [0, 20] })]),
  progress('bar', { size: [580, 26], at: [0, -290] }),
]);
