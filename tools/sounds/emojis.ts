import { glide, leaves, run } from './gestures';
import { bell, drum, flute, harp, kalimba, marimba, wood } from './instruments';
import { keyOf, type Layer } from './synth';

/** Sounds of the emojis that players send each other in fights, each about half a second long. */
export const emojis: Readonly<Record<string, () => readonly Layer[]>> = {
  'emoji/dazhaohu': () => run(marimba, 'G5 C6', 0.12),
  'emoji/dianzan': () => run(bell, 'C6 G6', 0.09),
  'emoji/daxiao': () => run(kalimba, 'C6 A5 C6 A5 C6', 0.08),
  'emoji/daku': () => [[0, glide(0.5, 620, 300), 0.6], ...run(flute, 'E5 C5', 0.22, { level: 0.5 })],
  'emoji/jiayou': () => [[0, drum(), 0.8], [0.14, drum(), 0.8], ...run(marimba, 'E5 G5 C6', 0.09, { from: 0.24 })],
  'emoji/shengqi': () => [
    [0, drum(), 1.1],
    [0.05, glide(0.35, 180, 420), 0.7],
  ],
  'emoji/sikao': () => run(wood, 'C5 C5 E5', 0.16, { level: 0.8 }),
  'emoji/kunle': () => [[0, leaves(0.5, 200, 700), 0.8], ...run(flute, 'C5 A4', 0.26, { level: 0.4 })],
  'emoji/renlaji': () => [
    [0, glide(0.24, 380, 900), 0.5],
    [0.28, wood(keyOf('C4')), 1.1],
    [0.3, drum(), 0.8],
  ],
  'emoji/deyi': () => run(flute, 'G5 B5 D6', 0.12, { level: 0.7 }),
  'emoji/qiurao': () => run(kalimba, 'E5 D5 E5 D5', 0.1, { level: 0.7 }),
  'emoji/jingdai': () => [[0, glide(0.3, 300, 1100), 0.6], ...run(bell, 'E6', 0.1, { from: 0.28 })],
  'emoji/songhua': () => run(harp, 'C5 E5 G5 C6', 0.08, { level: 0.8 }),
  'emoji/renshu': () => run(flute, 'C6 G5 E5', 0.15, { level: 0.6 }),
  'emoji/ganbei': () => run(bell, 'E6 E6 B6', 0.08, { level: 0.8 }),
  'emoji/huangguan': () => run(marimba, 'C5 G5 C6 E6', 0.09),
};
