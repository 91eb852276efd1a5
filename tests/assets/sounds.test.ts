import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { matchTalents } from '#src/battle/talents/matchTalents';
import { SoundConfig } from '#src/framework/audio/SoundConfig';
import { filesIn } from '#tools/filesIn';
import shared from '../../assets/sounds/shared.json';

/** Finds the names of sounds in source code, in calls and in tables of music. `${…}` in a name stands for anything. */
function* namesIn(source: string): Generator<string> {
  for (const [call] of source.matchAll(/(?:playEffect|\.sound)\(.*\)/g))
    for (const [, name] of call.matchAll(/['`](.+?)['`]/g)) yield name!;
  for (const [, name] of source.matchAll(/\b(?:sound:|landing:|plantSound =) '(.+?)'/g)) yield name!;
  for (const [, name] of source.matchAll(/'([\w/]+(?:bgm|bgmmain|mainbg))'/gi)) if (name!.includes('/')) yield name!;
}

test('every sound that the game names has a file', () => {
  // The other sounds of the table are left out: nothing plays them, and their names don't say how they should sound.
  const { btn, unenough, roadbgm00, rwdjb, rwdany } = SoundConfig;
  const names = new Set<string>([btn, unenough, roadbgm00, rwdjb, rwdany]);
  for (const file of filesIn('src', '.ts'))
    for (const name of namesIn(readFileSync(join('src', file), 'utf8'))) names.add(name);
  for (const [talent, { isSilent }] of Object.entries(matchTalents)) if (!isSilent) names.add(`talent/${talent}`);
  expect(names).toContain('main/BJBGMMAIN');

  const files = filesIn('assets/sounds', '.mp3').map((file) => file.replace('.mp3', ''));
  expect(Object.values(shared).filter((name) => !files.includes(name))).toEqual([]);
  const all = [...files, ...Object.keys(shared)];
  const isSilent = (name: string): boolean => {
    const pattern = new RegExp(`^${name.replace(/\$\{.*?\}/g, '.+')}$`);
    return !all.some((file) => pattern.test(file));
  };
  expect([...names].filter(isSilent)).toEqual([]);
});
