import type { GainLossVO } from '../../../core/config/GainLossVO';
import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { explain } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { Manager_T } from '../../../framework/Manager_T';
import { type Rows, rowsIn } from '../../../framework/ui/scroll/rowsIn';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { AttrType } from '../../attributes/AttrType';
import { AttrVO } from '../../attributes/AttrVO';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import type { CardTupoCVO, CardTupoOtherCntCVO } from '../../cards/growthTables';
import { checkStarUp, heroCostsOf, requestStarUp } from '../../growth/star/starUp';
import { heroStore } from '../../lineup/heroStore';
import { HeroHouseConst, HeroHouseEvent } from '../HeroHouseConst';
import type { HeroHouseModel } from '../HeroHouseModel';
import { HeroComposeSkin } from '../skins';
import { HeroHouseComponent } from './HeroHouseComponent';
import { HeroHouseItemIcon, mainCost } from './HeroHouseItemIcon';

const { $_attack, $_hp_Max, $_phy_Def, $_mag_Def } = AttrType;
const SHOWN_ATTRIBUTES = [$_attack, $_hp_Max, $_phy_Def, $_mag_Def];
/** Value of `$_operType` in `HeroTupoCMD` for a star-up in the hero house. */
const IN_HOUSE = 1;

/**
 * Tab on which the player composes heroes. Composing gives one more star to a hero who still has the initial stars of
 * his card. The tab shows the costs, and the attributes that the hero can then reach.
 */
export class HeroComposeView extends skinned(EUIView_T, HeroComposeSkin) {
  declare $_list: HeroHouseComponent;
  declare private list: Rows<GainLossVO | CardTupoOtherCntCVO>;

  override f_start(): void {
    super.f_start();
    const team = models.f_hero;
    team.f_selectPos = 0;
    // Deselect the heroes that the player has chosen as costs on another screen.
    team.f_clearTupoSelected();
  }
  private get house(): HeroHouseModel {
    return models.f_getHeroHouse();
  }
  private get step(): CardTupoCVO | undefined {
    return GameManager.cvo.f_getCardTupo().f_getCVO(this.house.f_card?.$_tupoType ?? 0, this.house.$_selectHeroStar);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.list = rowsIn(this.$_scroller, HeroHouseItemIcon);
    this.button(this.f_compose, this.$_btnBack, this.$_btnLabel);
    this.button(() => explain(word('heroHouseIV1')), this.$_tips);
    this.house.$_isEnterView = true;
    models.f_hero.f_invalidGrowRed();
    this.$_list = this.own(new HeroHouseComponent());
    this.$_list.f_setData(0, HeroHouseConst.$_TAB_COMPOSE);
    this.addChild(this.$_list);
    this.drawLater(this.f_showDetail);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(this.house, [HeroHouseEvent.$_SELECT_HERO_HOUSE], this.f_showDetail);
  }

  f_showDetail(): void {
    const { house, step } = this;
    const card = house.f_card;
    if (!card || !step) return;
    this.drawCosts(card, step);
    this.$_scroller.f_scrollTo(0, false);

    this.$_figure.look = card.f_getCardModel()?.$_resource ?? '';
    this.$_starBack.stars = house.$_selectHeroStar + 1;
    this.$_camp.source = card.f_campSource;
    this.$_heroName.html = card.f_colorName;
    this.$_lvNum.value = card.$_levMax;
    this.f_drawAttributes(card);
  }
  private drawCosts(card: CardConfigCVO, step: CardTupoCVO): void {
    const { house } = this;
    const team = models.f_hero;
    const { $_mainHeroId, $_isSatisfy } = house.f_isCanTupo(card, false);
    house.$_composeMainDoubleId = $_mainHeroId;
    team.$_tupoSelfNeed = step.$_selfCnt;
    team.$_isHeroCanTupo = $_isSatisfy;
    const money = step.f_loss2.num > 0 ? [step.f_loss2] : [];
    this.list.show([mainCost(card.f_itemBase), ...heroCostsOf(step, card), ...money, ...step.f_getLoss1()]);
  }
  private f_drawAttributes(card: CardConfigCVO): void {
    const attributes = maxAttributes(card, this.house.$_selectHeroStar + 1);
    const icons = [this.$_attrImg0, this.$_attrImg1, this.$_attrImg2, this.$_attrImg3];
    const texts = [this.$_attr0, this.$_attr1, this.$_attr2, this.$_attr3];
    for (const [i, id] of SHOWN_ATTRIBUTES.entries()) {
      icons[i].source = GameManager.cvo.f_getAttr().f_getInfo(id)?.$_icon ?? '';
      texts[i].text = `${Math.floor(attributes.f_getAttrValue(id) ?? 0)}`;
    }
    attributes.f_pool();
  }

  f_compose(): void {
    const { house, step } = this;
    const main = heroStore().f_getItemById(house.$_composeMainDoubleId);
    if (!step || !house.f_card) return;
    const copies = models.f_hero.f_getSelfLossIdList(house.f_card.f_itemBase, step.$_selfCnt, main?.id);
    if (!main || copies.length < step.$_selfCnt) {
      FloatMsg.f_show(word('heroHouseIV7'));
      return;
    }
    checkStarUp(main, step, 0, () => requestStarUp(main, IN_HOUSE));
  }
  override f_dispose(): void {
    models.f_hero.f_clearTupoSelected();
    super.f_dispose();
  }
}

/** Returns the attributes of a hero of this card with `star` stars and the highest level and phase. */
function maxAttributes(card: CardConfigCVO, star: number): AttrVO {
  const { cvo } = GameManager;
  const type = card.$_levType;
  const phases = cvo.f_getCardPhase();
  const sum = Manager_T.$_pool.f_create(AttrVO);
  sum.f_addAttrVO(card.$_growAttr, cvo.f_getCardLev().f_getCVO(card.$_levMax, type)?.$_ratio ?? 0);
  sum.f_addAttrVO(card.$_tupoAttr, cvo.f_getCardTupo().f_getCVO(card.$_tupoType, star)?.$_ratio ?? 0);
  sum.f_addAttrVO(card.$_phaseAttr, phases.f_getCVO(phases.f_getMaxPhase(type), type)?.$_ratio ?? 0);
  sum.f_addAttrVO(card.f_getAttrVO());
  return sum;
}
