import { FubenEnterCVO } from '../../../src/home/entrances/tables';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';
import { entrancePictures } from './art';
import { entrances as list } from './list';

const rows = block(
  FubenEnterCVO,
  list.map(({ id, list: $_type, text, gains = '' }, index) => ({
    id,
    $_type,
    index,
    $_pic: String(id),
    $_des: text,
    $_des1: '敬请期待',
    $_gains: gains,
  })),
);

export const entrances: WorldFeature = {
  remote: entrancePictures,
  tables: { f_getFubenEnter: [rows] },
  texts: {
    zzxyIV: { 14: '战争学院今天已经关闭' },
  },
};
