import type { EUIView_T } from '../../framework/ui/widgets/EUIView_T';
import type { Table } from '../registry/tables';

export interface GuildRedPacketDicCVO extends Table {
  /** Type 3 is for a level of the guild, 4 for its points of the week. */
  f_getInfo(type: number, value: number): { $_total: number } | undefined;
}
/** Icons that fall for a while. */
export interface RedPacketRainEff {
  f_initIcon(icons: string[], widths: number[], heights: number[], weights?: number[]): void;
  f_initBaseInfo(iconsInRow: number, interval?: number, length?: number): void;
  f_begin(): void;
}
/** A page of the guild's activity panel. It writes there which of its own pages shows, so that back leads to it. */
export interface GuildRedPacketView extends EUIView_T {
  f_setData(page: unknown, needType: unknown, needValue: unknown, panel: { $_rViewType: unknown }): void;
}

declare module '../registry/known' {
  interface UpcomingTables {
    f_getGuildRP: GuildRedPacketDicCVO;
  }
  interface UpcomingParts {
    RedPacketRainEff: new () => RedPacketRainEff;
    GuildRedPacketView: new () => GuildRedPacketView;
  }
}
