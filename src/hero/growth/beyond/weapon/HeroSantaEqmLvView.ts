import { GainLossVO } from '../../../../core/config/GainLossVO';
import { GameManager } from '../../../../core/GameManager';
import { isPending } from '../../../../core/net/message';
import { controls } from '../../../../core/registry/controls';
import { models } from '../../../../core/registry/models';
import { Effects } from '../../../../core/resources/Effects';
import { RoleEvent } from '../../../../core/role/RoleEvent';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { skinned } from '../../../../engine';
import { FigureAction } from '../../../../framework/anim/FigureAction';
import { word } from '../../../../framework/LangManager_T';
import type { EUIButton } from '../../../../framework/ui/widgets/parts/EUIButton';
import { ScreenView } from '../../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../../items/stores/ItemsModelInfo';
import { AttrType } from '../../../attributes/AttrType';
import { HeroSantaEvent } from '../HeroSantaConst';
import { HeroSantaWeaponCMD } from '../messages';
import { shownHero } from '../shownHero';
import { HeroSantaEqmLvSkin } from './skins';

const { $_attack, $_hp_Max, $_phy_Def, $_mag_Def } = AttrType;
const SHOWN_ATTRIBUTES = [$_attack, $_hp_Max, $_phy_Def, $_mag_Def];
/** Colour of a cost that the player can pay. */
const ENOUGH_COLOR = 0xfff3d5;
/** Centre of the weapon. */
const WEAPON = { x: 310, y: 290 };
/** Positions of the effects that play on the two costs. */
const COSTS = { left: 236, right: 386, y: 740 };

/** Shows the cost and the attributes of a weapon's next level. Each tap on the button adds one level. */
export class HeroSantaEqmLvView extends skinned(ScreenView, HeroSantaEqmLvSkin) {
  private hero: ItemsModelInfo | undefined = shownHero();
  declare private effects: Effects;
  private action: EUIButton | null = null;

  override f_start(): void {
    super.f_start();
    this.effects = this.own(new Effects(() => this.$_effLayer));
  }
  override f_getBackData(): unknown[] {
    return [];
  }
  private get level(): number {
    return this.hero?.f_santaInfo?.$_weaponLv ?? 0;
  }
  private get weapon() {
    return GameManager.cvo.f_getSanTaEqm().f_getInfoByHero(this.hero?.f_heroCVO?.id ?? 0);
  }
  private get nextLevel() {
    return GameManager.cvo.f_getSanTaEqmLv().f_getInfo(this.weapon?.$_id ?? 0, this.level + 1);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.$_back.url = GameManager.$_path.f_getHeroSanta('chuilian_bg', 'png');
    const card = this.hero?.f_heroCVO;
    this.$_figure.look = card?.f_getCardModel(0)?.f_weaponSoure(card.id) ?? '';
    this.$_figure.action = FigureAction.$_WEAPON;
    this.button(this.close, this.$_btnCloseBack);
    this.action = this.button(this.f_levelUp, this.$_btnBack, this.$_btnLabel);
    this.drawLater(this.drawLevel);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const model = models.f_getHeroSanta();
    this.f_addE(model, HeroSantaEvent.$_EQM_LV_UP, this.f_onLevelled);
    // If the response to a level-up was lost with the connection, the new level arrives with the data of all heroes.
    this.follow(model, [HeroSantaEvent.$_SANTA_ALL_INFO], this.drawLevel);
    this.followHoldings(this.drawHeld);
    this.follow(models.$_roleDispatcher, [RoleEvent.$_UPDATE_COIN], this.drawHeld);
  }

  private drawLevel(): void {
    const { hero, weapon, nextLevel: next } = this;
    if (!hero || !weapon) return;
    this.$_nameTxt.text = `${weapon.$_name}   lv.${this.level}`;
    const model = models.f_getHeroSanta();
    const [now, upgraded] = [model.f_getEqmAttr(hero), model.f_getEqmAttr(hero, true)];
    const icons = [this.$_icon0, this.$_icon1, this.$_icon2, this.$_icon3];
    const names = [this.$_name0, this.$_name1, this.$_name2, this.$_name3];
    const values = [this.$_now0, this.$_now1, this.$_now2, this.$_now3];
    const arrows = [this.$_arrow0, this.$_arrow1, this.$_arrow2, this.$_arrow3];
    const nexts = [this.$_next0, this.$_next1, this.$_next2, this.$_next3];
    for (const [i, id] of SHOWN_ATTRIBUTES.entries()) {
      icons[i].source = controls.$_attr.f_getTypeIcon(id) ?? '';
      names[i].text = controls.$_attr.f_getAttrName(id);
      values[i].text = `${now.f_getAttrValue(id)}`;
      nexts[i].text = `${upgraded.f_getAttrValue(id)}`;
      arrows[i].visible = !!next;
      nexts[i].visible = !!next;
    }
    now.f_pool();
    upgraded.f_pool();
    this.$_costLayer.visible = !!next;
    this.action?.f_setGray(!next);
    this.drawCosts();
  }
  /**
   * Redraws the costs when the player's items or money change. During a level-up, they are redrawn at the end of its
   * success effect.
   */
  private drawHeld(): void {
    if (!this.effects.isPlaying && !isPending(HeroSantaWeaponCMD)) this.drawCosts();
  }
  private drawCosts(): void {
    const { nextLevel: next } = this;
    const labels = [this.$_costTxt0, this.$_costTxt1];
    for (const [i, icon] of [this.$_cost0, this.$_cost1].entries()) {
      const loss = next?.$_loss[i];
      icon.item = loss?.cvo ?? null;
      icon.visible = !!loss;
      labels[i].html = loss ? GainLossVO.f_getLossLabelTxt(loss, ENOUGH_COLOR) : '';
    }
  }

  /** Requests the next level, or tells the player why he cannot have it. */
  private f_levelUp(): void {
    const { hero, level, nextLevel: next } = this;
    if (!hero || isPending(HeroSantaWeaponCMD)) return;
    const unlock = GameManager.cvo.f_getSanTaUnlock().f_getInfoByEqmLv(level + 1);
    if (!next) this.refuse('heroSantaIV26');
    else if (!unlock) this.refuse('heroSantaIV23');
    else if (unlock.$_star > hero.f_getStar()) this.refuse('heroSantaIV24', unlock.f_starDesc);
    else if (GainLossVO.f_isAllEnough(next.$_loss, true)) controls.$_heroSanta.f_sendWeapon(hero.id);
  }
  private refuse(key: string, ...values: unknown[]): void {
    FloatMsg.f_show(word(key, ...values));
  }

  /** Plays the success effect, then shows the new level. If the effect of the previous level still plays, restarts it. */
  private f_onLevelled(): void {
    this.effects.f_dispose();
    const { left, right, y } = COSTS;
    const strengthen = () => {
      this.$_cost0.visible = false;
      this.$_cost1.visible = false;
      this.effects.play('santa_gain_0', WEAPON, () =>
        this.effects.play('santa_gain_1', WEAPON, () => this.drawLevel()),
      );
    };
    this.effects.play('santa_loss', { x: right, y });
    // Mirror the left one.
    this.effects.play('santa_loss', { x: left, y }, strengthen).scaleX *= -1;
  }
  override f_dispose(): void {
    this.hero = undefined;
    this.action = null;
    super.f_dispose();
  }
}
