import { buildPictures } from './build';

await buildPictures({ out: 'build/pictures', log: console.log });
