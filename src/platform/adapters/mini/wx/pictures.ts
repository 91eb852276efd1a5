import { vq_adapter } from '../../../vq_adapter';
import type { ChooseMediaRequest, UploadFileRequest } from '../../requests';
import { ask } from '../ask';
import type { MiniGameRuntime } from '../Runtime';

const MEGABYTE = 1024 * 1024;
const MOST_BYTES = 10 * MEGABYTE;
const LONGEST_SIDE = 4096;

/** Lets the player choose a picture for the customer service. `sucess` isn't called when that fails. */
export async function choosePicture(runtime: MiniGameRuntime, { sucess }: ChooseMediaRequest): Promise<void> {
  const sizeType = vq_adapter.inst.onIOS() ? ['compressed'] : ['original', 'compressed'];
  const wish = { count: 1, mediaType: ['image'], sourceType: ['album'], sizeType };
  const { tempFiles = [] } = await ask(runtime, 'chooseMedia', wish);
  for (const { tempFilePath: path, size } of tempFiles) {
    sucess?.(size > MOST_BYTES ? await compressFile(runtime, path, size) : path);
  }
}

async function compressFile(runtime: MiniGameRuntime, src: string, size: number): Promise<string> {
  const info = await ask(runtime, 'getImageInfo', { src }).catch(() => null);
  if (info && Math.max(info.width, info.height) <= LONGEST_SIDE) return info.path;
  const quality = vq_adapter.inst.onIOS() ? 0.1 : Math.max(10, 30 - size / MEGABYTE);
  return ask(runtime, 'compressImage', { src, quality }).then(
    ({ tempFilePath }) => tempFilePath,
    () => src,
  );
}

export async function uploadPicture(runtime: MiniGameRuntime, request: UploadFileRequest): Promise<void> {
  const { serverUrl: url, imagePath: filePath, name, data: formData } = request;
  const { data } = await ask(runtime, 'uploadFile', { url, filePath, name, formData });
  const { photo } = Object(JSON.parse(String(data)));
  if (typeof photo === 'string') request.sucess?.(photo);
}
