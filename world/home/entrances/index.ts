/*
 * Builds the table of game mode entrances from the list that the pictures also use, so a row and
 * its picture belong together through the id.
 */
import { FubenEnterCVO } from '../../../src/home/entrances/tables';
import { unlocks } from '../../core/unlocks';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';
import { entrancePictures } from './art';
import { entrances as list } from './list';

/** Returns a short text that says when the mode opens. */
function openingText(rule: number): string {
  const { $_conds, $_serverDay } = unlocks.get(rule);
  const [kind, minimum] = $_conds.split(',');
  // `vip,3` becomes `VIP3开启`; the server day is not mentioned here.
  if (kind === 'vip') return `VIP${minimum}开启`;
  return $_serverDay > 1 ? `${minimum}级，开服第${$_serverDay}天开启` : `${minimum}级开启`;
}

/**
 * Rule 0 skips the lookup and leaves `$_des1` empty, as for id 11.
 */
const rows = block(
  FubenEnterCVO,
  list.map(({ id, list: $_type, rule, text, gains = '' }, index) => ({
    id,
    $_type,
    index,
    $_pic: String(id),
    $_des: text,
    $_des1: rule ? openingText(rule) : '',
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
