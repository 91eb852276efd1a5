import { type Picture, services } from '#engine';

/** Single pictures are drawn for dense screens. */
const PIXELS_PER_UNIT = 2;

/** Exactly one of the callbacks comes, in a later turn; none for an empty address. */
export function loadRemotePic(
  address: string,
  onPicture: (picture: Picture) => void,
  onError?: ((error: unknown) => void) | null,
): void {
  if (!address) return;
  services.pictures.load(address).then(
    ({ width, height }) =>
      onPicture({ path: address, width: width / PIXELS_PER_UNIT, height: height / PIXELS_PER_UNIT }),
    (error) => {
      console.error('TzUtils', address, error);
      onError?.(error);
    },
  );
}
