/*
 * Joins the item handlers, tables and texts into one feature for registration elsewhere.
 */
import type { WorldFeature } from '../../WorldFeature';
import { itemStores as server } from './server';
import { itemTables as tables } from './tables';
import { itemTexts as texts } from './texts';

export const stores: WorldFeature = { server, tables, texts };
