import { GameManager } from '../../../../core/GameManager';
import { models } from '../../../../core/registry/models';
import { Ease, EventType, type Group, type Label, type Stage, skinned, stage, Tween } from '../../../../engine';
import { Manager_T } from '../../../../framework/Manager_T';
import type { PathInfo_T } from '../../../../framework/res/PathInfo_T';
import { LayerSubIndex_T } from '../../../../framework/ui/LayerSubIndex_T';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { GuideConst } from '../../../../home/guide/GuideConst';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { HeroConst } from '../../../cards/HeroConst';
import type { SkillIcon } from '../../../screens/skills/skillIcon';
import { scaleWithMargin } from '../shortScreens';
import { ZhaomuBigCardSkin } from '../skins';
import { ZhaomuEvent } from '../ZhaomuConst';

/** Images of the quality letter that is stamped on the card. */
const QUALITY_IMAGES: Partial<Record<string, string>> = {
  A: 'zhaomu_jibie_A_png',
  S: 'zhaomu_jibie_S_png',
  SS: 'zhaomu_jibie_SS_png',
  SSR: 'zhaomu_jibie_SS_png',
  SSS: 'zhaomu_jibie_SSS_png',
};
/** Images by camp. Camp 0 has none. */
const CAMP_IMAGES = ['', 'zhaomu_camp_1_png', 'zhaomu_camp_2_png', 'zhaomu_camp_3_png'];

/** Duration of one rotation of the circles behind the hero, in milliseconds. */
const ROTATION_TIME = 30_000;
/** The figure floats down and up again. Duration of one of these movements, in milliseconds. */
const FLOAT_TIME = 1000;
/** Distance of one of these movements, in pixels. */
const FLOAT_DISTANCE = 15;
/** Delay of the hero's voice, in milliseconds. */
const VOICE_DELAY = 200;
/** Duration of the stamp animation, in milliseconds. */
const STAMP_TIME = 260;

// Layout of the skill texts. They are aligned to the bottom of the screen: longer texts begin further up.
const TEXTS_BOTTOM = 1240;
/** Distance from the top of a skill's name to the top of its text. */
const NAME_HEIGHT = 32;
/** Distance from the top of a skill's name to the top of its icon. */
const ICON_OFFSET = 10;
const GAP_BETWEEN_SKILLS = 20;
const BACKGROUND_PADDING = 10;

/**
 * A full-screen card of a hero. It is used as a screen of its own, and by `ZhaomuResultView`, which reveals the drawn
 * heroes one after the other.
 */
export class ZhaomuBigCard extends skinned(EUIView_T, ZhaomuBigCardSkin) {
  $_info: ItemsModelInfo | null = null;
  $_roleName: string | undefined;
  private costume = 0;
  private readonly isInReveal: boolean;
  /** The lower skill text never begins below this line, however short it is. */
  protected readonly f_maxTextY: number = 1162;
  /** Skill texts take up at least this height. */
  protected readonly f_minTextHeight: number = 70;

  constructor(isInReveal = false) {
    super();
    this.isInReveal = isInReveal;
    this.width = 720;
    this.height = 1280;
  }
  override f_addEvent(): void {
    super.f_addEvent();
    if (this.isInReveal) this.f_addE(this.f_tapArea, EventType.TOUCH_TAP, this.f_onTap);
    else this.f_addResize(this.f_resize);
  }
  /** Taps on this object lead to the next hero of the reveal. */
  protected get f_tapArea(): Stage | Group {
    return stage;
  }
  protected f_onTap(): void {
    models.f_zhaomu.raise(ZhaomuEvent.$_CLOSE_BIG_CARD);
  }

  // Used as a screen

  f_resize(): void {
    scaleWithMargin(this, this.$_back);
  }
  f_show(...args: unknown[]): void {
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, this);
    this.f_resize();
    if (args[0]) this.f_setData(...(args as Parameters<ZhaomuBigCard['f_setData']>));
  }
  f_hide(_isTapOutside?: boolean): boolean {
    models.f_getGuide().f_continueGuide(GuideConst.$_TYPE_ITEM_HECHENG);
    this.f_dispose();
    return true;
  }
  f_getBackData(): null {
    return null;
  }

  /** `_isDrawn` is true if the player has just recruited the hero. The card looks the same in both cases. */
  f_setData(info: ItemsModelInfo, _isDrawn = false, roleName?: string, costume = 0): void {
    this.$_info = info;
    this.$_roleName = roleName;
    this.costume = costume;
    if (this.$_isDrawInit) this.f_drawData();
    else this.drawLater(this.f_drawData);
  }

  protected f_art(name: string, type = 'png'): PathInfo_T {
    return GameManager.$_path.f_getZhaomuPath(name, type);
  }
  protected f_tag(quality: string): string | undefined {
    return QUALITY_IMAGES[quality];
  }

  f_drawData(): void {
    const card = this.$_info?.f_heroCVO;
    if (!this.$_info || !card) return;
    this.drawGround(card.f_baseStar);
    this.$_descTxt.html = card.$_shortDesc;

    const { $_nameTxt, $_tagImg2 } = this;
    $_nameTxt.html = this.$_info.f_getColorName(this.$_roleName);
    $_nameTxt.x = Math.floor((720 - $_nameTxt.textWidth) / 2);
    $_tagImg2.x = $_nameTxt.x - 47;
    $_tagImg2.source = CAMP_IMAGES[card.$_camp] ?? '';
    $_tagImg2.visible = !!CAMP_IMAGES[card.$_camp];
    this.$_locationImg.source = HeroConst.f_locationSource2(card.$_location);
    this.$_locationTxt.text = HeroConst.f_locationName(card.$_location);

    const tag = this.f_tag(card.$_quality);
    this.$_tagImg1.source = tag ?? '';
    const model = card.f_getCardModel(this.costume, this.$_info.isInHeroStore);
    this.$_pictureImg.url = tag && model?.$_cardIcon ? GameManager.$_path.f_getBigCard2Path(model.$_cardIcon) : null;
    this.$_starLayer.stars = this.$_info.f_getStar();
    this.drawSkills();
    this.f_moveParts();
    Manager_T.$_render.f_add(this.f_playVoice, this, VOICE_DELAY, 1, null, true);
  }
  private drawGround(star: number): void {
    const isBest = star >= 5;
    this.$_bg.url = this.f_art(isBest ? (star === 5 ? 'beijing_star5' : 'beijing_star6') : 'beijing_star4', 'jpg');
    const [width, height] = isBest ? [596, 592] : [548, 548];
    Object.assign(this.$_circleImg1, { x: -width / 2, y: -height / 2, width, height });
    this.$_circleImg1.url = this.f_art(isBest ? 'fazhen_star5_1' : 'fazhen_star4');
    this.$_circle1.y = isBest ? 520 : 526;
    this.$_circleImg2.url = isBest ? this.f_art('fazhen_star5_2') : null;
  }

  /**
   * Shows the anger skill and, below it, the combination skill if the hero has one. A combination skill is only active
   * while a suitable partner is in the line-up.
   */
  private drawSkills(): void {
    const card = this.$_info?.f_heroCVO;
    const [anger, combination] = [card?.f_getAngerSkill(), card?.f_getCombineSkill()];
    const show = (icon: SkillIcon, name: Label, text: Label, skill: typeof anger) => {
      for (const part of [icon, name, text]) part.visible = !!skill;
      icon.hero = this.$_info;
      icon.skill = skill;
      name.text = skill?.f_skillName ?? '';
      text.html = skill?.f_desc ?? '';
    };
    const { $_skill11Txt, $_skill12Txt, $_skill21Txt, $_skill22Txt, $_iconBack1, $_skillBack } = this;
    this.$_iconBack2.visible = this.$_iconCombined.visible = false;
    const lowerIcon = combination ? this.$_iconCombined : this.$_iconBack2;
    show(lowerIcon, $_skill21Txt, $_skill22Txt, combination ?? anger);
    show($_iconBack1, $_skill11Txt, $_skill12Txt, anger);
    const place = (icon: SkillIcon, name: Label, text: Label, y: number) => {
      text.y = y;
      name.y = y - NAME_HEIGHT;
      icon.y = name.y + ICON_OFFSET;
    };
    const heightOf = (text: Label) => Math.max(this.f_minTextHeight, text.textHeight);
    place(lowerIcon, $_skill21Txt, $_skill22Txt, Math.min(this.f_maxTextY, TEXTS_BOTTOM - $_skill22Txt.textHeight));
    place($_iconBack1, $_skill11Txt, $_skill12Txt, $_skill21Txt.y - GAP_BETWEEN_SKILLS - heightOf($_skill12Txt));
    const hasTwoSkills = !!combination && !!anger;
    for (const part of [$_iconBack1, $_skill11Txt, $_skill12Txt]) part.visible = hasTwoSkills;
    $_skillBack.y = (hasTwoSkills ? $_skill11Txt : $_skill21Txt).y - BACKGROUND_PADDING;
    $_skillBack.height = $_skill22Txt.y + heightOf($_skill22Txt) + BACKGROUND_PADDING - $_skillBack.y;
  }

  /** Lets the figure float and the circles behind it rotate. */
  private f_moveParts(): void {
    this.stopParts();
    const rotate = (part: object, from: number, to: number) =>
      Tween.get(part, { loop: true }).set({ rotation: from }).to({ rotation: to }, ROTATION_TIME);
    const hasTwoCircles = !!this.$_circleImg2.url;
    rotate(this.$_circle1, 0, hasTwoCircles ? -360 : 360);
    if (hasTwoCircles) rotate(this.$_circle2, 0, 360);
    this.$_picture.y = 0;
    Tween.get(this.$_picture, { loop: true })
      .to({ y: FLOAT_DISTANCE }, FLOAT_TIME, Ease.quadInOut)
      .to({ y: 0 }, FLOAT_TIME, Ease.quadInOut);
  }
  private stopParts(): void {
    for (const part of [this.$_circle1, this.$_circle2, this.$_picture, this.$_tagImg1]) {
      if (part) Tween.removeTweens(part);
    }
  }
  /** Plays the effect that stamps the quality on the card. */
  f_stamp(): void {
    const tag = this.$_tagImg1;
    Tween.removeTweens(tag);
    Object.assign(tag, { scaleX: 3, scaleY: 3, alpha: 0 });
    Tween.get(tag).to({ scaleX: 1, scaleY: 1, alpha: 1 }, STAMP_TIME, Ease.circIn);
  }
  protected f_playVoice(): void {
    this.$_info?.f_heroCVO?.f_playMusic();
  }

  override f_dispose(): void {
    Manager_T.$_render.f_remove(this.f_playVoice, this);
    this.stopParts();
    this.$_info = null;
    super.f_dispose();
  }
}
