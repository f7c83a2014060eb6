import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { AlertPanel } from '../../../core/ui/AlertPanel';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { Image, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { GuildBattleConst, GuildBattleEvent, GuildWarLabel } from '../GuildBattleConst';
import { GuildBattleGiftItemSkin, GuildBattleGiftSkin, GuildWarAwardItemSkin, GuildWarAwardSkin } from '../skins';
import type { GuildWarAwardShowCVO } from '../tables';

const model = () => models.f_getGuildBattle();
const COLUMNS = 4;
/** Space for a box, in pixels. */
const BOX = { width: 142, height: 147 };

/** Boxes of the guild. Each member who has fought can open one. */
export class GuildBattleGiftView extends skinned(ScreenView, GuildBattleGiftSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_banner.url = GameManager.$_path.f_getGuildBattlePath('di3', 'png');
    const count = GameManager.cvo.f_getGuildWarConst().f_number(GuildWarLabel.BOXES);
    for (let row = 0; row < Math.ceil(count / COLUMNS); row++) {
      this.$_boxes.addChild(Object.assign(new Image(), { source: 'jtz_di02_png', x: -2, y: BOX.height * row }));
    }
    for (let i = 0; i < count; i++) {
      const box = this.own(new GuildBattleGiftItem());
      box.f_setIndex(i);
      box.f_move(4 + (i % COLUMNS) * BOX.width, 20 + BOX.height * Math.floor(i / COLUMNS));
      this.$_boxes.addChild(box);
    }
    this.button(() => open(ViewId.GUILD_BATTLE_AWARD_SHOW), this.$_awardBtn);
    this.button(() => AlertPanel.f_show(word('guildwarIV32'), null, null, null, 0), this.$_tipsBtn);
    this.button(this.close, this.$_closeBtn);
    controls.$_guildBattle.f_sendBoxInfo();
    controls.$_guildBattle.f_sendRankInfo(GuildBattleConst.$_TOTAL_RANK_INDEX, GuildBattleConst.$_RANK_TYPE_SELF);
  }
}

class GuildBattleGiftItem extends skinned(EUIView_T, GuildBattleGiftItemSkin) {
  declare private index: number;

  f_setIndex(index: number): void {
    this.index = index;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.open, this.$_box);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(model(), [GuildBattleEvent.$_ALL_BOX], this.drawBox);
    this.f_addE(model(), GuildBattleEvent.$_SINGLE_BOX, (index: number) => index === this.index && this.drawBox());
    this.drawBox();
  }
  private drawBox(): void {
    const box = model().$_allBoxInfo?.get(this.index);
    this.$_box.source = box ? 'jtz_baoxiang2-on_png' : 'jtz_baoxiang2-off_png';
    this.$_nameBack.visible = !!box;
    this.$_nickName.text = box?.$_nickName ?? '';
    this.$_icon.visible = !!box;
    this.$_icon.item = box ? [box.$_itemBase, box.$_itemCount] : null;
  }
  private open(): void {
    if (!model().f_isInAwardHour()) FloatMsg.f_show(word('guildwarIV13'));
    else if (model().$_enterCount <= 0) FloatMsg.f_show(word('guildwarIV28'));
    else if (model().$_isGetAward) FloatMsg.f_show(word('guildwarIV12'));
    else controls.$_guildBattle.f_sendGetBox(this.index);
  }
}

/** Possible contents of the boxes. */
export class GuildBattleAwardShowView extends skinned(ScreenView, GuildWarAwardSkin) {
  override f_configUI(): void {
    super.f_configUI();
    const groups = GameManager.cvo.f_getGuildWarAwardShow().f_getAllInfo();
    rowsIn(this.$_scroller, GuildBattleAwardShowItem).show(groups);
    this.button(this.goBack, this.$_closeBtn);
  }
}

const MAX_ITEMS = 10;
const ITEMS_PER_ROW = 5;
/** Distance between two items, in pixels. */
const ITEM_DISTANCE = 118;
class GuildBattleAwardShowItem extends skinned(ScrollerItem2<GuildWarAwardShowCVO[]>, GuildWarAwardItemSkin) {
  override f_drawData(group: GuildWarAwardShowCVO[]): void {
    this.$_desc.text = group[0].$_desc;
    this.$_awardImg.removeChildren();
    for (const [i, { $_gain }] of group.slice(0, MAX_ITEMS).entries()) {
      const position = { x: ITEM_DISTANCE * (i % ITEMS_PER_ROW), y: ITEM_DISTANCE * Math.floor(i / ITEMS_PER_ROW) };
      this.$_awardImg.addChild(Object.assign(new ItemIcon(), position, { minCount: 0, item: $_gain }));
    }
  }
}
