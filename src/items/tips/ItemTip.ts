import { ConditionVO } from '../../core/config/ConditionVO';
import { GameManager } from '../../core/GameManager';
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { GameUtil } from '../../core/role/GameUtil';
import { BaseItemTip } from '../../core/ui/BaseItemTip';
import { skinned } from '../../engine';
import { NumImageConfig } from '../../framework/anim/NumImageConfig';
import { NumImageView } from '../../framework/anim/NumImageView';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { word } from '../../framework/LangManager_T';
import { Manager_T } from '../../framework/Manager_T';
import { GameColor } from '../../framework/ui/widgets/looks/GameColor';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { Diamond } from '../icons/Diamond';
import { ItemsConst } from '../stores/ItemsConst';
import type { ItemsCVO, ItemTujingCVO } from '../stores/tables';
import { gotoSource, ItemTujing } from './ItemTujing';
import { ItemTipSkin } from './skins';

/** Minimum height of the description. */
const MIN_TEXT_HEIGHT = 90;
const MIN_TIP_HEIGHT = 260;
/** Height of the empty space below the content. */
const BOTTOM_SPACE = 50;
const { $_GROUP_MAOXIAN, $_GROUP_MONEY, $_GROUP_SHOW, $_GROUP_HERO, $_GROUP_ZHANLING, $_GROUP_JINGLING_CLIP } =
  ItemsConst;

/** Shows the description of an item, how many the player has, and where to get more. */
export class ItemTip extends skinned(BaseItemTip, ItemTipSkin) {
  $_count = 0;
  /** Scroll position at which the list of sources opens. */
  $_tujingPos = 0;
  /** Lower edge of the content placed so far. */
  $_bottomY = 0;
  declare $_tujing: ItemTujing | null;
  declare $_diamond: Diamond;
  private $_combat: NumImageView | null = null;

  override f_configUI(): void {
    super.f_configUI();
    this.$_diamond = this.own(Manager_T.$_pool.f_create(Diamond));
    this.$_diamond.f_move(this.$_iconBack.x, this.$_iconBack.y);
    const { $_iconLayer0, $_iconLayer1, $_iconLayer2, $_iconLayer3 } = this;
    this.f_addViewChild(this.$_diamond, $_iconLayer0, $_iconLayer1, $_iconLayer2, $_iconLayer3);
    this.button(() => Manager_T.$_tip.f_hide(), this.$_btnCloseBack);
  }

  /** Shows an item. `position` is the scroll position of the list of sources. */
  f_setCvoData(cvo: ItemsCVO, count = 1, position = 0): void {
    if (cvo === this.$_cvo && count === this.$_count) return;
    this.f_cvo = cvo;
    this.$_count = count;
    this.$_tujingPos = position;
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_repaint();
  }
  f_setData(item: unknown, count = 1, position = 0): void {
    this.f_setCvoData(item as ItemsCVO, count, position);
  }

  // Contents

  override f_drawData(): void {
    const { $_cvo } = this;
    if (!$_cvo) return;
    this.$_titleTxt.html = $_cvo.f_getColorName(this.$_titleTxt.size);
    this.f_drawIcon();
    this.showPower(null);
    this.$_nameTxt.html = this.descriptionOf($_cvo);
    this.$_bottomY = this.$_nameTxt.y + Math.max(MIN_TEXT_HEIGHT, Math.ceil(this.$_nameTxt.textHeight));
    this.$_paper.height = this.$_bottomY + 14 - this.$_paper.y;
    this.f_drawTipSize();
  }
  protected f_drawIcon(): void {
    this.$_diamond.cvo = this.$_cvo;
  }

  private descriptionOf(cvo: ItemsCVO): string {
    if (cvo.$_group === $_GROUP_HERO && cvo.f_heroCVO) return cvo.f_heroCVO.f_heroDes;
    if (cvo.$_group === $_GROUP_ZHANLING) {
      const soul = controls.$_items.f_soulCVO(cvo);
      if (soul) {
        this.showPower(soul.$_fight);
        const bound = soul.$_onlyHero ? [HtmlUtil_T.f_addColorTag(soul.f_onlyHeroDesc, GameColor.$_RED)] : [];
        return [soul.$_des, ...bound].join('\n');
      }
    }
    const [condition] = cvo.f_condVos;
    const requirement = condition && condition.$_type !== ConditionVO.$_USE_COUNT ? condition.f_getDesc(true) : '';
    return [this.ownedCountText(cvo), requirement, cvo.$_desc].filter(Boolean).join('\n');
  }
  /**
   * Returns the text that says how many the player has. Some items have no such text: returns an empty string for them.
   */
  private ownedCountText(cvo: ItemsCVO): string {
    const items = models.f_getItems();
    const store = cvo.$_group === $_GROUP_MAOXIAN ? ItemsConst.$_MAOXIAN : ItemsConst.$_BAG;
    const count = items.f_getCountByBase(cvo.id, store);
    if (cvo.$_isHideNum || cvo.$_group === $_GROUP_SHOW) return '';
    if (cvo.$_group === $_GROUP_MONEY) {
      const money = GameManager.cvo.f_getMoneyIcon().f_getByItem(cvo.id);
      if (money ? money.f_notShowOwnCnt : !count) return '';
    }
    if (cvo.f_isClip || cvo.$_group === $_GROUP_JINGLING_CLIP) {
      const color = count >= cvo.f_hechengNeed ? GameColor.$_GREEN : GameColor.$_RED;
      return word('commonIV48', HtmlUtil_T.f_addColorTag(`${count}`, color), cvo.f_hechengNeed);
    }
    const short = GameUtil.f_getNumShortStr3(count);
    if (!cvo.$_usable || cvo.f_isLimitUse()) return word('commonIV1', short);
    if (!cvo.f_useCnt) return word('commonIV136', short);
    return word('commonIV135', short, `${items.f_leftUseCnt(cvo.id)}/${cvo.f_useCnt}`);
  }
  /** Shows the power of a war soul, or hides it if `power` is null. */
  private showPower(power: number | null): void {
    this.$_fightImg.visible = power !== null;
    if (power === null) {
      if (this.$_combat) this.$_combat.visible = false;
      return;
    }
    if (!this.$_combat) {
      this.$_combat = this.addOwned(Manager_T.$_pool.f_create(NumImageView));
      this.$_combat.scaleX = 0.9;
      this.$_combat.scaleY = 0.9;
      this.$_combat.f_move(77, 203);
    }
    this.$_combat.visible = true;
    this.$_combat.f_update(power, NumImageConfig.$_TYPE_FIGHT2);
  }

  /** Places the list of sources below the text and sets the height of the tip. */
  f_drawTipSize(): void {
    if (this.$_cvo?.f_hasTujing()) {
      this.$_tujing ??= this.$_commLayer1.addChild(new ItemTujing());
      this.$_tujing.y = this.$_bottomY + 20;
      this.$_tujing.f_setData(this);
      this.$_bottomY = this.$_tujing.y + this.$_tujing.height;
    }
    this.height = Math.max(this.$_bottomY + BOTTOM_SPACE, MIN_TIP_HEIGHT);
    this.f___resize();
    this.$_tujing?.f_afterResize();
  }
  f_checkShowGuide(): void {
    this.$_tujing?.f_checkShowGuide();
  }

  /** Opens a source. If it is a shop, the shop highlights the item. */
  f_goto(source: ItemTujingCVO, _position: number): void {
    gotoSource(source, this.itemId);
  }
  protected get itemId(): number {
    return this.$_cvo?.id ?? 0;
  }
}
