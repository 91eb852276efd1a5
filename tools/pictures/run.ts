import { buildPictures } from '#tools/pictures/build';

await buildPictures({ out: 'build/pictures', log: console.log });
