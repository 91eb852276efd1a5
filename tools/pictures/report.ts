import { missingPictures } from './missing';

const missing = missingPictures();
for (const [path, file] of [...missing].sort()) console.log(`${path}  (${file})`);
console.log(missing.size === 0 ? 'Every picture is drawn.' : `${missing.size} pictures are not drawn yet.`);
