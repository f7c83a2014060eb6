import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import type { GuildLevCVO } from '../../core/tables';
import { GuildSignShowItemSkin, GuildSignShowSkin } from '../skins';

/** List of the sign-in rewards for each guild level. */
export class GuildSignShowView extends skinned(PersistentView, GuildSignShowSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_banner.url = GameManager.$_path.f_getGhqdPath('banner', 'png');
    rowsIn(this.$_scroller, GuildSignShowItem).show(GameManager.cvo.f_getGuild().f_getAllLevCVO);
    this.button(this.goBack, this.$_close);
  }
}

class GuildSignShowItem extends skinned(ScrollerItem2<GuildLevCVO>, GuildSignShowItemSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_back);
  }
  override f_drawData({ lev, $_icon, $_dailyaward }: GuildLevCVO): void {
    this.$_icon.source = $_icon;
    this.$_lev.html = word('guildIV190', lev);
    this.$_gains.items = $_dailyaward;
  }
}
