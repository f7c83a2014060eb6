/*
 * Describes the selected soul and how far its quality's set bonuses are filled. Position and
 * socket arrive in two ways, from `f_setData` when the hero changes and from the selection event,
 * and both only store them and schedule `f_drawSoul`. That method reads the soul from the model
 * anew each time, so changes to worn souls need just a redraw. The button passes the stored
 * position and socket on to the bag.
 */
import { QualityConst } from '../../../core/config/QualityConst';
import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { type EngineEvent, EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ViewOpenType_T } from '../../../framework/ui/ViewConst';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroEvent } from '../../lineup/HeroEvent';
import type { IHeroModel } from '../../lineup/IHeroModel';
import type { SoulItemInfo } from '../../lineup/SoulItemInfo';
import type { HeroTabView } from '../../screens/heroTabs';
import { HeroSoulInfoViewSkin } from './skins';

/** Shows the soul in the selected socket and the set bonuses of the position. A button opens the bag. */
export class HeroSoulInfoView extends skinned(EUIView_T, HeroSoulInfoViewSkin) implements HeroTabView {
  $_isSelf = true;
  $_pos = 0;
  $_place = 1;
  $_soul: SoulItemInfo | null = null;

  private get model(): IHeroModel {
    return models.f_getHero(this.$_isSelf);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_openBag, this.$_btnBack, this.$_btnLabel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.model, HeroEvent.$_SOUL_SELECT, this.f_onSelect);
    this.f_addE(this.$_descTxt, EventType.LINK, ({ data }: EngineEvent) =>
      GameManager.$_link.f_linkStr(String(data), ViewOpenType_T.$_GOTO),
    );
    // For another player there is no redraw on red dot or wear events. The view then changes only
    // through new data or a selection.
    if (!this.$_isSelf) return;
    this.follow(this.model, [HeroEvent.$_SOUL_RED, HeroEvent.$_SOUL_WEAR_UPDATE], this.f_drawSoul);
  }
  f_setData(hero: ItemsModelInfo | null): void {
    if (!hero) return;
    // Same rule as in `HeroSoulEquipView`: a new position starts at socket 1. If the selection
    // event came first, the position already matches and the selected socket is kept.
    if (hero.pos !== this.$_pos) this.$_place = 1;
    this.$_pos = hero.pos;
    this.drawLater(this.f_drawSoul);
  }
  private f_onSelect([position, socket]: [number, number]): void {
    this.$_pos = position;
    this.$_place = socket;
    this.drawLater(this.f_drawSoul);
  }

  private f_drawSoul(): void {
    const { $_pos, $_place, model } = this;
    const soul = model.f_getSoulWear($_pos, $_place) ?? null;
    this.$_soul = soul;
    this.$_nameTxt.html = soul?.f_itemsInfo.cvo?.f_colorName ?? word('heroIV243');
    this.$_descTxt.html = soul?.cvo?.$_des ?? word('heroIV244');
    this.f_drawGroups();
    const team = models.f_hero;
    this.$_btnLayer.visible = this.$_isSelf;
    // The red dot of a closed socket means that the player can open it. The bag has nothing for it.
    const canWear = team.$_haveSoulWear && team.f_getIsOpen($_pos, $_place);
    // A worn soul is enough to let the dot show. An empty socket also has to be open, and
    // `$_haveSoulWear` has to be set.
    this.$_btnRed.visible = (!!soul || canWear) && team.f_getSoulPlaceRed($_pos, $_place);
  }
  private f_drawGroups(): void {
    const quality = this.$_soul?.cvo?.$_quality;
    const sets = quality ? Object.values(GameManager.cvo.f_getSoulGroup().f_getQuaList(quality) ?? {}) : [];
    // Counts the worn souls of this quality at the position. With 3 worn and a set that needs 4,
    // the line receives 3 and 4.
    const worn = quality ? this.model.f_getSoulQualityCount(this.$_pos, quality) : 0;
    // Only the first two sets have a text field, so further ones would not be shown.
    const [first, second] = sets.map(({ num, $_attr }) => {
      const gains = $_attr.f_getAttrShowStr(',', '+');
      const line = word('heroIV239', QualityConst.f_getName(quality), worn, num);
      return `${line}<br/>${HtmlUtil_T.f_addColorTag(gains, GameColor.$_GREEN2)}`;
    });
    // Without a soul there are no sets and a fixed text appears. A soul whose quality has no sets
    // leaves the field blank.
    this.$_groupTxt1.html = first ?? (this.$_soul ? '' : word('heroIV243'));
    this.$_groupTxt2.html = second ?? '';
  }

  private f_openBag(): void {
    const { $_pos, $_place } = this;
    open(ViewId.HERO_SOUL_BAG, $_pos, $_place);
  }
  override f_dispose(): void {
    this.$_soul = null;
    super.f_dispose();
  }
}
