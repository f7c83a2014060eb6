import { texts } from '../texts';
import { coreTables } from './core';
import { animations } from './effects';
import { errorCodes } from './errorCodes';
import { platforms } from './platforms';
import { portraits } from './portraits';
import { roleNames } from './roleNames';
import { shareTables } from './share';
import { unlocks } from './unlocks';
import { viewLinks } from './viewLinks';
import { type TableRows, writeTables } from './write';

/** The rows of the sample world. Features list their tables beside the rows; tables with a file each stand here. */
export const tables: readonly TableRows[] = [
  coreTables,
  shareTables,
  {
    f_getAnimation: [animations],
    f_getErrorCode: [errorCodes],
    f_getIcon: portraits,
    f_getName: [roleNames],
    f_getOpen: [unlocks],
    f_getPlatform: [platforms],
    f_getViewLink: [viewLinks],
  },
];

/** data.txt of the sample world. */
export function dataFile(): Uint8Array {
  return writeTables(tables, texts);
}
