/*
 * Bundles the attribute tables, one text format and the icons into a feature.
 */
import type { WorldFeature } from '../../WorldFeature';
import { art } from './art';
import { attributeTables as tables } from './tables';

export const attributes: WorldFeature = { tables, texts: { attr: { 1: '{0}：{1}' } }, art };
