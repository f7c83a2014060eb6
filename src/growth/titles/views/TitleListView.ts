import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { chenghao03Skin, chenghao04Skin } from '../skins';
import { TitleConst } from '../TitleConst';
import { TitleEvent } from '../TitleEvent';
import { TEMPORARY_GROUP, type TitleCVO } from '../tables';
import { attributesOf } from './attributes';
import { buttonLook, runAction } from './buttons';
import { remainingTime } from './remainingTime';

/** Lists the titles. Temporary ones are only listed while the player owns them. */
export class TitleListView extends skinned(ScreenView, chenghao03Skin) {
  declare private list: Rows<TitleCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, TitleListItemView);
    this.button(this.close, this.$_closeBtn);
    this.f_drawList();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getTitleModel(), [TitleEvent.$_TITLE_LIST_UPDATE], this.f_drawList);
  }
  f_setData(_from = 0): void {
    this.drawLater(this.f_drawList);
  }
  override f_getBackData(): unknown[] {
    return [0];
  }
  private f_drawList(): void {
    const isListed = ({ id, $_group }: TitleCVO) =>
      $_group !== TEMPORARY_GROUP || models.f_getTitleModel().f_isTitleActive(id);
    this.list.show(
      GameManager.cvo
        .f_getTitles()
        .f_cvos.filter(isListed)
        .sort((a, b) => b.id - a.id),
    );
  }
}

/** A title in the list. */
export class TitleListItemView extends skinned(ScrollerItem2<TitleCVO>, chenghao04Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(() => {
      if (this.$_data) runAction(this.$_data.id);
    }, this.$_action);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.every(1000, this.f_updateTime);
  }
  override f_drawData(title: TitleCVO): void {
    const state = models.f_getTitleModel().f_getTitleBtnState(title.id);
    Object.assign(this.$_action, buttonLook(state));
    this.$_onDress.visible = state === TitleConst.$_BTN_DRESS;
    this.$_title.title = title.id;
    this.$_from.text = title.f_getTitleFromStr;
    this.$_pathIcon.visible = !!title.f_getTitleFromStr;
    const attributes = attributesOf(title).slice(0, 2);
    for (const [i, icon] of [this.$_attrIcon1, this.$_attrIcon2].entries()) {
      icon.visible = !!attributes[i];
      icon.source = attributes[i]?.icon ?? '';
    }
    this.$_attrTxt.html = attributes.map(({ html }) => html).join('<br/>');
    this.f_updateTime();
  }
  private f_updateTime(): void {
    const title = this.$_data;
    if (!title) return;
    const owned = models.f_getTitleModel().owned(title.id);
    this.$_time.text = word('titleIV4', owned ? remainingTime(owned) : title.f_getTitleTime);
  }
}
