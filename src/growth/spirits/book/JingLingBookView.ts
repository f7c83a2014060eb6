import { GameManager } from '../../../core/GameManager';
import { goTo } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { JingLingConst, JingLingEvent } from '../JingLingConst';
import type { JingLingBookCVO } from '../tables';
import { JingLingBookItem2Skin, JingLingBookItemSkin, JingLingBookViewSkin } from './skins';

const { $_JINGLING_BOOK_ACTIVED, $_JINGLING_BOOK_CAN_ACTIVE } = JingLingConst;
const { $_JINGLING_BOOK_CANT_ACTIVE, $_JINGLING_BOOK_CAN_ACTIVE_ONE } = JingLingConst;

/** The x positions of the two spirits of a pair. If an entry has only one spirit, it is placed between them. */
const [LEFT, RIGHT] = [88, 238];

/**
 * The list of all pairs of spirits. If the player has owned both spirits, he can activate the pair, which strengthens
 * his line-up. Some entries have only one spirit.
 */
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
    this.drawLater(this.f_drawData);
  }
  private f_drawData(): void {
    const pairs = GameManager.cvo.f_getJingLing().$_bookData.f_values;
    this.list.show([...pairs].sort((a, b) => a.id - b.id));
  }
}

/** Base class of the small and the large cell. Each cell shows a pair. */
class PairItem extends ScrollerItem2<JingLingBookCVO> {
  /** State of the pair, a `$_JINGLING_BOOK_` constant. */
  protected get state(): number {
    return models.f_getJingLing().f_getBookState(this.$_data?.id ?? 0);
  }
  /** Returns the attributes that the pair adds, as text. `format` can change the values, for example their colour. */
  protected attributesOf({ $_attr }: JingLingBookCVO, format = (value: string) => value): string {
    return $_attr.f_keys
      .map((id) => {
        const name = GameManager.cvo.f_getAttr().f_getInfo(id)?.$_name ?? '';
        return name + format(`+${$_attr.f_getValueShowStr(id)}`);
      })
      .join('<br/>');
  }
  protected f_activate(): void {
    if (this.$_data) controls.$_jingLing.f_activeBook(this.$_data.id);
  }
  /**
   * Called after a tap on a spirit. Activates the pair if possible, otherwise shows the spirit on the spirit screen.
   */
  protected f_onSpirit(spirit = 0): void {
    if (this.state === $_JINGLING_BOOK_CAN_ACTIVE) this.f_activate();
    else if (spirit) {
      const tab = JingLingConst.$_TAB_UPGRADE;
      goTo(ViewId.JING_LING, tab, 0, spirit, true);
    }
  }
}

/** The cell of the list. It shows the pictures of both spirits. */
export class JingLingBookItem2 extends skinned(PairItem, JingLingBookItem2Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onCover, this.$_cover, this.$_state);
    this.button(() => this.f_onSpirit(this.$_data?.$_leftId || this.$_data?.$_rightId), this.$_left);
    this.button(() => this.f_onSpirit(this.$_data?.$_rightId || this.$_data?.$_leftId), this.$_right);
  }

  override f_drawData(pair: JingLingBookCVO): void {
    this.$_title.text = pair.$_itemName;
    this.$_attr.html = this.attributesOf(pair, (value) => HtmlUtil_T.f_addColorTag(value, GameColor.$_GREEN));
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
    this.$_dark.visible = this.$_cover.visible = state !== $_JINGLING_BOOK_ACTIVED;
    this.$_state.visible = state === $_JINGLING_BOOK_CANT_ACTIVE || state === $_JINGLING_BOOK_CAN_ACTIVE_ONE;
    this.$_state.source = state === $_JINGLING_BOOK_CANT_ACTIVE ? 'tujian_whd_png' : 'tujian_wjh_png';
    this.$_red.visible = canActivate;
    this.$_eff.effect = canActivate ? 'tujian_jihuo' : '';
  }

  /** Called after a tap on a pair that is not active. Activates it, or tells the player which spirits are missing. */
  private f_onCover(): void {
    const { $_data: pair, state } = this;
    if (!pair) return;
    if (state === $_JINGLING_BOOK_CAN_ACTIVE) {
      this.f_activate();
      return;
    }
    const collected = models.f_getJingLing().$_bookIdList;
    const missing = [pair.$_leftId, pair.$_rightId].filter((id) => id && !collected.includes(id));
    const names = missing.map((id) => GameManager.cvo.f_getJingLing().f_getCVO(id)?.f_colorName ?? '');
    FloatMsg.f_show(word(names.length === 1 ? 'jinglingIV41' : 'jinglingIV40', ...names));
  }
}

/** A larger cell that shows the moving figures of both spirits. No screen uses it at present. */
export class JingLingBookItem extends skinned(PairItem, JingLingBookItemSkin) {
  declare private activateButton: EUIButton;

  override f_configUI(): void {
    super.f_configUI();
    this.button(() => this.f_onSpirit(this.$_data?.$_leftId || this.$_data?.$_rightId), this.$_left);
    this.button(() => this.f_onSpirit(this.$_data?.$_rightId || this.$_data?.$_leftId), this.$_right);
    this.activateButton = this.button(this.f_onActivate, this.$_activate);
  }
  override f_drawData(pair: JingLingBookCVO): void {
    const { state } = this;
    const isActive = state === $_JINGLING_BOOK_ACTIVED;
    const canActivate = state === $_JINGLING_BOOK_CAN_ACTIVE;
    const isPair = !!pair.$_leftId && !!pair.$_rightId;
    this.$_back.source = `jltj_bg${isPair ? 2 : 1}_png`;
    this.$_title.text = pair.$_itemName;
    this.$_attr.html = `${word('jinglingIV25')}<br/>${this.attributesOf(pair)}`;
    const sides = [
      [this.$_figure1, pair.$_leftId, LEFT],
      [this.$_figure2, pair.$_rightId, RIGHT],
    ] as const;
    for (const [figure, id, x] of sides) {
      figure.look = GameManager.cvo.f_getJingLing().f_getCVO(id)?.f_dragonbonePath ?? '';
      figure.x = isPair ? x : (LEFT + RIGHT) / 2;
      figure.alpha = isActive || canActivate ? 1 : 0.5;
    }
    this.$_eff.effect = isActive ? 'spiritbook' : '';
    this.$_cover.visible = !isActive && !canActivate;
    this.$_mark.visible = this.activateButton.f_visible = !isActive;
    this.activateButton.f_setGray(!canActivate);
    this.$_red.visible = canActivate;
  }
  private f_onActivate(): void {
    if (this.state === $_JINGLING_BOOK_CAN_ACTIVE) this.f_activate();
  }
}
