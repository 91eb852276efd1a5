declare module 'virtual:pictures' {
  import type { PictureIndex } from '#src/engine/assets/pictureManifest';

  export const pictures: PictureIndex;
}
