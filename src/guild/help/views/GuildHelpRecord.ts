import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import type { GuildHelpRecordInfo } from '../records';
import { GuildHelpRecordItemSkin, GuildHelpRecordSkin } from '../skins';
import { itemText } from './texts';

const byTime = (records: readonly GuildHelpRecordInfo[]) => [...records].sort((a, b) => a.$_time - b.$_time);

/** Page with records of help: first those of the player, then those of other members. */
export class GuildHelpRecord extends skinned(EUIView_T, GuildHelpRecordSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const { $_myRecordInfo, $_otherRecordInfo } = models.f_getGuildHelp();
    const emptyText = 'guildHelpNoRecords';
    rowsIn(this.$_ownScroller, GuildHelpRecordItem, { emptyText }).show(byTime($_myRecordInfo));
    rowsIn(this.$_otherScroller, GuildHelpRecordItem, { emptyText }).show(byTime($_otherRecordInfo));
  }
}

class GuildHelpRecordItem extends skinned(ScrollerItem2<GuildHelpRecordInfo>, GuildHelpRecordItemSkin) {
  override f_drawData(record: GuildHelpRecordInfo): void {
    const row = GameManager.cvo.f_getGuildHelp().f_getCVO(record.id);
    if (!row) return;
    const ownId = models.$_role?.id;
    const date = new Date(record.$_time * 1000);
    const time = [date.getHours(), date.getMinutes(), date.getSeconds()].join(':');
    const { f_helpColorName: helper, f_reqColorName: helped } = record;
    if (record.$_helpPlayerId === ownId) this.$_txt.html = word('guildIV97', time, helped, itemText(row));
    else if (record.$_reqPlayerId === ownId) this.$_txt.html = word('guildIV95', time, helper, itemText(row));
    else this.$_txt.html = word('guildIV96', time, helper, helped, itemText(row));
  }
}
