import type { GuildHelpCvo } from '../tables';

/** Of the bar of a request that is complete. */
export const BAR_WIDTH = 234;
/** What is asked for, as markup. */
export const itemText = ({ $_gainItem }: GuildHelpCvo): string => `${$_gainItem?.f_colorName}*${$_gainItem?.num}`;
