import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { LayerSubIndex_T } from '../../../framework/ui/LayerSubIndex_T';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import type { AttrVO } from '../../attributes/AttrVO';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { CardHeroBookCVO } from '../../cards/tables';
import { HeroEvent } from '../../lineup/HeroEvent';
import type { ZhaomuModel } from '../../recruit/draw/ZhaomuModel';
import { HeroDetailView } from '../../screens/views/HeroDetailView';
import { bookState } from '../bookState';
import { HeroBookInfoViewSkin } from '../skins';

/** Shows a hero of the book at his highest level, with the reward for players who have ever owned him. */
export class HeroBookInfoView extends skinned(HeroDetailView, HeroBookInfoViewSkin) {
  $_cvo: CardHeroBookCVO | null = null;
  /** The player can browse the heroes with claimable rewards only if the view was opened from the hero book. */
  $_fromHeroBook = false;
  declare private claimBtn: EUIButton;
  declare private leftBtn: EUIButton;
  declare private rightBtn: EUIButton;

  private get book(): ZhaomuModel {
    return models.f_zhaomu;
  }

  protected override get f_subLayer(): number {
    return LayerSubIndex_T.$_UI_ALERT;
  }
  override f_configUI(): void {
    super.f_configUI();
    this.claimBtn = this.button(this.f_onClaim, this.$_getBtn, this.$_getImage);
    this.leftBtn = this.button(() => this.f_browse(-1), this.$_toLeft);
    this.rightBtn = this.button(() => this.f_browse(1), this.$_toRight);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { f_hero } = models;
    const { $_UPDATE_HERO_ONE, $_HERO_ADD } = HeroEvent;
    this.follow(f_hero, [$_UPDATE_HERO_ONE, $_HERO_ADD], this.f_drawReward);
  }
  override f_show(row?: CardHeroBookCVO, roleName?: string | null, fromBook?: boolean): void {
    super.f_show();
    if (row) this.f_setData(row, roleName, fromBook);
  }
  f_setData(row: CardHeroBookCVO, roleName?: string | null, fromBook = false): void {
    this.$_cvo = row;
    this.$_roleName = roleName ?? undefined;
    this.$_fromHeroBook = fromBook;
    this.$_info = ItemsModelInfo.from({ f_base_id: this.f_heroCVO?.f_itemBase ?? 0 });
    this.drawLater(this.f_drawData);
  }
  override f_getBackData(): unknown[] {
    return [this.$_cvo, this.$_roleName, this.$_fromHeroBook];
  }

  get f_heroCVO(): CardConfigCVO | undefined {
    return GameManager.cvo.f_getCardConfigDicCVO().f_getCVO(this.$_cvo?.$_card_id ?? 0);
  }
  get f_fight(): number {
    return this.$_cvo?.fc ?? 0;
  }
  get f_attrVO(): AttrVO | null {
    return this.$_cvo?.$_attr ?? null;
  }
  get f_heroLev(): number {
    return this.f_heroCVO?.$_levMax ?? 0;
  }
  get f_colorName(): string {
    const card = this.f_heroCVO;
    return card?.f_getColorName(this.$_roleName, card.f_baseStar) ?? '';
  }
  get f_dressBase(): number {
    return 0;
  }
  protected override get f_isOwn(): boolean {
    return true;
  }

  override f_drawData(): void {
    super.f_drawData();
    // The view shows the hero at its highest level, not the player's own hero.
    this.$_lvImage.source = 'label_herobook_lvmax_png';
    this.$_txtMoney.text = `${this.$_cvo?.$_money ?? 0}`;
    this.f_drawReward();
    this.f_drawArrows();
  }

  // Reward

  f_drawReward(): void {
    const state = bookState(this.$_cvo?.$_card_id ?? 0);
    const isClaimed = state === 'claimed';
    this.$_getImage.source = isClaimed ? 'label_herobook_yijinqu_png' : 'label_btn_djlq_png';
    this.$_getImage.x = isClaimed ? 591 : 582;
    this.claimBtn.f_setEnable(!isClaimed);
    this.$_redPoint.visible = state === 'claimable';
  }
  f_onClaim(): void {
    if (!this.$_cvo) return;
    const { $_card_id: card } = this.$_cvo;
    if (models.f_hero.f_isHaveHero(card)) controls.$_hero.f_getMoney(card);
    else FloatMsg.f_show(word('heroIV23'));
  }

  // Browsing: the arrows lead to the other heroes whose rewards were claimable when this view was opened.

  f_drawArrows(): void {
    const { $_heroBookActiveIdArr: cards, $_heroBookActiveSelectIndex: at } = this.book;
    const canBrowse = this.$_fromHeroBook && cards.length > 1 && cards.includes(this.$_cvo?.$_card_id ?? 0);
    this.leftBtn.f_visible = canBrowse && at > 0;
    this.rightBtn.f_visible = canBrowse && at < cards.length - 1;
  }
  f_browse(step: number): void {
    const { book } = this;
    const at = book.$_heroBookActiveSelectIndex + step;
    const row = GameManager.cvo.f_getCardHeroBook().f_getCVO(book.$_heroBookActiveIdArr[at]);
    if (!row) return;
    book.$_heroBookActiveSelectIndex = at;
    this.f_setData(row, null, true);
  }

  override f_onClickClose(): void {
    const { $_view } = Manager_T;
    this.goBack();
    // If `goBack` has not opened the hero book again, open the collections screen, which has it as a tab.
    const isBack = [ViewId.HERO_BOOK, ViewId.JING_LING_BOOK].some((book) => $_view.f_isOpenning(book));
    if (!isBack) open(ViewId.JING_LING_BOOK);
  }
}
