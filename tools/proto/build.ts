import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { FOLDER, generate } from './generate';

for (const [name, text] of Object.entries(generate())) writeFileSync(join(FOLDER, name), text);
