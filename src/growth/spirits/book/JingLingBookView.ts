import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { EUIView_T } from '../../../framework/ui/widgets/EUIView_T';
import { FloatMsg } from '../../../framework/ui/widgets/FloatMsg';
import { GameColor } from '../../../framework/ui/widgets/GameColor';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { JingLingConst, JingLingEvent } from '../JingLingConst';
import type { JingLingBookCVO } from '../tables';
import { JingLingBookItem2Skin, JingLingBookViewSkin } from './skins';

const { $_JINGLING_BOOK_ACTIVED, $_JINGLING_BOOK_CAN_ACTIVE } = JingLingConst;
const { $_JINGLING_BOOK_CANT_ACTIVE, $_JINGLING_BOOK_CAN_ACTIVE_ONE } = JingLingConst;

/** The pairs of spirits: each that is whole makes the line-up stronger. */
export class JingLingBookView extends skinned(EUIView_T, JingLingBookViewSkin) {
  declare private list: Rows<JingLingBookCVO>;

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, JingLingBookItem2, { columns: 3 });
    this.f_setData();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getJingLing(), [JingLingEvent.$_FLUSH_BOOK], this.f_drawData);
  }
  f_setData(): void {
    this.later(this.f_drawData);
  }
  private f_drawData(): void {
    const pairs = GameManager.cvo.f_getJingLing().$_bookData.f_values;
    this.list.show([...pairs].sort((a, b) => a.id - b.id));
  }
}

export class JingLingBookItem2 extends skinned(ScrollerItem2<JingLingBookCVO>, JingLingBookItem2Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onCover, this.$_cover, this.$_state);
    this.button(() => this.f_onSpirit(this.$_data?.$_leftId || this.$_data?.$_rightId), this.$_left);
    this.button(() => this.f_onSpirit(this.$_data?.$_rightId || this.$_data?.$_leftId), this.$_right);
  }
  private get state(): number {
    return models.f_getJingLing().f_getBookState(this.$_data?.id ?? 0);
  }

  override f_drawData(pair: JingLingBookCVO): void {
    this.$_title.text = pair.$_itemName;
    this.$_attr.html = pair.$_attr.f_keys
      .map((id) => {
        const value = HtmlUtil_T.f_addColorTag(`+${pair.$_attr.f_getValueShowStr(id)}`, GameColor.$_GREEN4);
        return `${GameManager.cvo.f_getAttr().f_getInfo(id)?.$_name ?? ''}${value}`;
      })
      .join('<br/>');
    const sides = [
      [this.$_leftImg, pair.$_leftId],
      [this.$_rightImg, pair.$_rightId],
    ] as const;
    for (const [image, id] of sides) {
      const picture = GameManager.cvo.f_getJingLing().f_getCVO(id)?.$_animationPath;
      image.url = picture ? GameManager.$_path.f_getJingLingPath(picture) : null;
    }
    const { state } = this;
    const canActivate = state === $_JINGLING_BOOK_CAN_ACTIVE;
    this.$_cover.visible = state !== $_JINGLING_BOOK_ACTIVED;
    this.$_state.visible = state === $_JINGLING_BOOK_CANT_ACTIVE || state === $_JINGLING_BOOK_CAN_ACTIVE_ONE;
    this.$_state.source = state === $_JINGLING_BOOK_CANT_ACTIVE ? 'tujian_whd_png' : 'tujian_wjh_png';
    this.$_red.visible = canActivate;
    this.$_eff.effect = canActivate ? 'tujian_jihuo' : '';
  }

  // Taps

  private f_activate(): void {
    if (this.$_data) controls.get('$_jingLing').f_activeBook(this.$_data.id);
  }
  private f_onCover(): void {
    const { $_data: pair, state } = this;
    if (!pair) return;
    const name = (id: number) => GameManager.cvo.f_getJingLing().f_getCVO(id)?.f_colorName ?? '';
    const isKnown = models.f_getJingLing().$_bookIdList.includes(pair.$_leftId);
    if (state === $_JINGLING_BOOK_CAN_ACTIVE) this.f_activate();
    else if (state === $_JINGLING_BOOK_CAN_ACTIVE_ONE) {
      FloatMsg.f_show(word('jinglingIV41', name(isKnown ? pair.$_rightId : pair.$_leftId)));
    } else FloatMsg.f_show(word('jinglingIV40', name(pair.$_leftId), name(pair.$_rightId)));
  }
  /** Shows the spirit, whether the player has it or not. */
  private f_onSpirit(spirit = 0): void {
    if (this.state === $_JINGLING_BOOK_CAN_ACTIVE) this.f_activate();
    else if (spirit) {
      const tab = JingLingConst.$_TAB_UPGRADE;
      Manager_T.$_view.f_show(ViewId.JING_LING, [tab, 0, spirit, true], ViewOpenType_T.$_GOTO);
    }
  }
}
