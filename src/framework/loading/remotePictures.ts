import { type Picture, services } from '#engine';

/** Pixels of a single picture for each design unit; such pictures are drawn for dense screens. */
const PIXELS_PER_UNIT = 2;

/** A picture from an address; rejects when it can't be loaded. */
export async function remotePicture(address: string): Promise<Picture> {
  try {
    const { width, height } = await services.pictures.load(address);
    return { path: address, width: width / PIXELS_PER_UNIT, height: height / PIXELS_PER_UNIT };
  } catch (error) {
    console.error('TzUtils', address, error);
    throw error;
  }
}

/** Loads a picture and calls exactly one of the callbacks, never before it returns; none for an empty address. */
export function loadRemotePic(
  address: string,
  onPicture: (picture: Picture) => void,
  onError?: ((error: unknown) => void) | null,
): void {
  if (address) remotePicture(address).then(onPicture, (error) => onError?.(error));
}
