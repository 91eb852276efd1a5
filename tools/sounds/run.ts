import { spawnSync } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { effects, softer } from './effects';
import { level } from './level';
import { music } from './music';
import { mix, RATE, room, type Samples } from './synth';
import { play } from './tune';

// Makes the files of the sounds anew; needs the encoder "lame". A name on the command line makes that one only.
const OUT = 'assets/sounds';
const wanted = process.argv.slice(2);
const isWanted = (name: string): boolean => wanted.length === 0 || wanted.includes(name);

function write(name: string, sound: Samples, size = ['-b', '64']): void {
  const file = join(OUT, `${name}.mp3`);
  mkdirSync(dirname(file), { recursive: true });
  const input = Int16Array.from(sound, (value) => Math.round(value * 32_767));
  const format = ['-r', '-s', String(RATE / 1000), '--bitwidth', '16', '--little-endian', '-m', 'm'];
  const { error, status, stderr } = spawnSync('lame', ['--silent', ...format, ...size, '-', file], {
    input: new Uint8Array(input.buffer),
    encoding: 'utf8',
  });
  if (error || status !== 0) throw new Error(`lame can't write ${file}: ${error?.message ?? stderr}`);
  console.log(`${file}  ${(sound.length / RATE).toFixed(1)} s`);
}

for (const [name, layers] of Object.entries(effects)) {
  if (isWanted(name)) write(name, level(room(mix(layers()), 0.12), 'effect', softer[name]));
}
for (const [name, tune] of Object.entries(music)) {
  // The longest tune has a variable bit rate: it sounds best, and each moment takes only what it needs.
  if (isWanted(name)) write(name, level(play(tune), 'music'), name === 'main/BJBGMMAIN' ? ['-V', '4'] : undefined);
}
