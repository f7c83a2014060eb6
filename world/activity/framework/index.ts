/*
 * Turns the list of hub tabs into the client's tab table and registers it with the pictures and
 * the server part.
 */
import { ViewIndexCVO } from '../../../src/activity/framework/tables';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';
import { art, remote } from './art';
import { themes as server } from './server';
import { currencyOfTab, hubTabs } from './tabs';

/**
 * `$_order` follows the order of `hubTabs`. The icon and title names must match the patterns in
 * `art`.
 */
const rows = block(
  ViewIndexCVO,
  hubTabs.map(({ id, hub }, i) => ({
    id,
    $_belongView: hub,
    $_order: i + 1,
    $_moneyType: currencyOfTab[id],
    $_icon: `hub_icon_${id}`,
    $_titleTxt: `label_hub_${id}`,
    $_titleWidth: 130,
  })),
);

export const activityFramework: WorldFeature = {
  server,
  tables: { f_getViewIndex: [rows] },
  art,
  remote,
};
