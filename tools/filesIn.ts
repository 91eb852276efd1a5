import { readdirSync } from 'node:fs';
import { sep } from 'node:path';

/** The files in a folder and its subfolders. Their names have slashes on every system, as in addresses and imports. */
export const filesIn = (folder: string, ending: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith(ending))
    .map((file) => file.replaceAll(sep, '/'));
