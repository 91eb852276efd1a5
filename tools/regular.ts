import type { Page } from 'playwright-core';
import { GUIDETYPE } from '#src/enums/GUIDETYPE';
import { packSave } from '#src/platform/server/saveFormat';

/** The record of somebody who has played some runs, was taught everything and gets no offers for newcomers. */
export const regular = {
  dVer: '2.0.0',
  roundAllNum: 3,
  guide: Object.values(GUIDETYPE).filter((id) => typeof id === 'number'),
};

/** Gives a new player the record of a regular one, so that the game begins in the lobby. */
export const asRegular = (page: Page): Promise<unknown> =>
  page.route(/\/data\/getBigData/, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    if (route.request().url().includes('getBigDataVersion')) json.data.version ||= 1;
    else json.data ||= packSave(JSON.stringify(regular));
    await route.fulfill({ response, json });
  });
