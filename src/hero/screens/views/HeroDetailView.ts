import { GameManager } from '../../../core/GameManager';
import { open } from '../../../core/links/open';
import { models } from '../../../core/registry/models';
import { ViewId } from '../../../core/ViewId';
import { skinned } from '../../../engine';
import type { EUIButton } from '../../../framework/ui/widgets/parts/EUIButton';
import { PersistentView } from '../../../framework/ui/widgets/screens/PersistentView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../attributes/AttrType';
import type { AttrVO } from '../../attributes/AttrVO';
import type { CardConfigCVO } from '../../cards/CardConfigCVO';
import { HeroConst } from '../../cards/HeroConst';
import { HeroDetailSkin } from '../skins';

/** Images behind the hero, by quality. */
const backgrounds: Partial<Record<string, readonly [light: string, ring: string]>> = {
  C: ['herobook_sssjibielight04_png', 'herobook_sssjibie04_png'],
  B: ['herobook_sssjibielight03_png', 'herobook_sssjibie02_png'],
  A: ['herobook_sssjibielight02_png', 'herobook_sssjibie01_png'],
  S: ['herobook_sssjibielight01_png', 'herobook_sssjibie03_png'],
  SS: ['herobook_sssjibielight01_png', 'herobook_sssjibie03_png'],
  SSR: ['herobook_sssjibielight01_png', 'herobook_sssjibie03_png'],
  SSS: ['herobook_ssslibgt_png', 'herobook_sssjibie_png'],
};
/** Horizontal positions of the word "level" and of the number, for levels with one, two and three digits. */
const LEVEL_POSITIONS = [
  [315, 368],
  [305, 355],
  [295, 343],
] as const;

/** Base class of the screens with the details of a single hero: name, power and skills. Subclasses provide the hero. */
export abstract class HeroDetailView extends skinned(PersistentView, HeroDetailSkin) {
  $_info: ItemsModelInfo | null = null;
  $_roleName: string | undefined;

  abstract readonly f_heroCVO: CardConfigCVO | undefined;
  abstract readonly f_fight: number;
  abstract readonly f_attrVO: AttrVO | null;
  abstract readonly f_heroLev: number;
  abstract readonly f_colorName: string;
  /** Costume of the hero, 0 if none. */
  abstract readonly f_dressBase: number;
  abstract f_onClickClose(): void;
  /**
   * Whether the player's own costume settings apply to the hero. They can add a costume if `f_dressBase` is 0, or hide
   * the costume.
   */
  protected get f_isOwn(): boolean {
    return false;
  }

  /** Returns the images for a quality such as "SSR": two backgrounds, and the letters themselves. */
  static f_getQualityImage(letter: string): readonly [light: string, ring: string, letter: string] {
    const images = backgrounds[letter];
    return images ? [...images, `label_herobook_${letter.toLowerCase()}_png`] : ['', '', ''];
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_bg.url = GameManager.$_path.f_getHeroBook('bg.jpg');
    this.button(this.f_onClickClose, this.$_closeBtn);
    const card: EUIButton = this.button(this.f_showCard, this.$_btnLhBack);
    card.f_closeOffset = true;
    this.drawLater(this.f_drawData);
  }

  f_drawData(): void {
    const { f_heroCVO: card, f_attrVO: attributes } = this;
    if (!card) return;
    card.f_playMusic();
    this.$_cardName.html = this.f_colorName;
    const [light, ring, letter] = HeroDetailView.f_getQualityImage(card.$_quality);
    this.$_back1Image.source = light;
    this.$_back2Image.source = ring;
    this.$_levelImage.source = letter;
    this.$_campImg.source = card.f_campSource || HeroConst.f_campSource2(card.$_camp);
    this.$_locationImg.source = HeroConst.f_locationSource3(card.$_location);
    this.$_fight.value = this.f_fight;
    this.$_level.value = this.f_heroLev;
    [this.$_lvImage.x, this.$_level.x] = LEVEL_POSITIONS[`${this.f_heroLev}`.length - 1] ?? LEVEL_POSITIONS[2];
    const { $_attack, $_hp_Max, $_phy_Def, $_mag_Def } = AttrType;
    const { $_attrTxt1, $_attrTxt2, $_attrTxt3, $_attrTxt4 } = this;
    for (const [i, text] of [$_attrTxt1, $_attrTxt2, $_attrTxt3, $_attrTxt4].entries()) {
      text.text = `${attributes?.f_getAttrValue([$_attack, $_hp_Max, $_phy_Def, $_mag_Def][i]) ?? 0}`;
    }
    const model = card.f_getCardModel(this.f_dressBase, this.f_isOwn);
    this.$_figure.look = model?.$_resource ?? '';
    this.f_drawSkills(card);
    this.$_btnLhBack.visible = models.f_zhaomu.f_isShowBigCard(this.$_info);
  }
  private f_drawSkills(card: CardConfigCVO): void {
    const combined = card.f_getCombineSkill();
    const skills = [card.f_getNormalSkill(), card.f_getAngerSkill(), combined];
    const names = [this.$_skillTxt1, this.$_skillTxt2, this.$_skillTxt3];
    for (const [i, icon] of [this.$_skill1, this.$_skill2, this.$_skill3].entries()) {
      icon.hero = this.$_info ?? card;
      icon.skill = skills[i];
      names[i].text = skills[i]?.f_skillName ?? '';
    }
    this.$_hetiLayer.visible = !!combined;
  }
  private f_showCard(): void {
    const roleName = this.$_roleName ?? models.$_role?.f_showNickName;
    if (this.$_info) open(ViewId.ZHAOMU_BIG_CARD, this.$_info, false, roleName);
  }
}
