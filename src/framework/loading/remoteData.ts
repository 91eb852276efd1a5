import { services } from '#engine';

/** A JSON file from an address; rejects when it can't be had. */
export async function loadRemoteConfig(address: string): Promise<unknown> {
  try {
    return JSON.parse(new TextDecoder().decode(await services.fetchData(address)));
  } catch (error) {
    console.error('loadRemoteConfig', error, address);
    throw error;
  }
}
