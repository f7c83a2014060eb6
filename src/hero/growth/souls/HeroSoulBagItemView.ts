/*
 * Draws one soul of the bag and sends the request to wear it or take it off. The row data names
 * the target position and socket, and both the label and the click compare the soul's id with the
 * one worn there, so they follow the same rule. Wearing first passes through `reasonNotToWear`,
 * while taking off needs no such check.
 */
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { Hero_location_type } from '../../cards/Hero_location_type';
import { HeroConst } from '../../cards/HeroConst';
import type { SoulOffer } from './HeroSoulBagView';
import { HeroSoulBagItemViewSkin } from './skins';
import { SOCKETS, type SoulCVO } from './tables';

/** A soul in the bag, with a button that puts it into the socket or takes it out. */
export class HeroSoulBagItemView extends skinned(ScrollerItem2<SoulOffer>, HeroSoulBagItemViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.f_onClickBtn, this.$_btnBack, this.$_btnLabel);
  }
  override f_drawData([soul, position, socket, number]: SoulOffer): void {
    const { cvo } = soul;
    if (!cvo) return;
    const team = models.f_hero;
    this.$_icon.item = cvo.f_itemsCVO;
    this.$_nameTxt.html = cvo.f_itemsCVO?.f_colorName ?? cvo.$_name;
    this.$_descTxt.html = cvo.$_des;
    this.$_fight.value = cvo.$_fight;
    this.$_onlyTxt.html = cvo.$_onlyHero ? cvo.f_onlyHeroDesc : '';
    const hero = soul.pos > 0 ? team.f_getItemByPos(soul.pos) : undefined;
    this.$_heroTxt.html = hero?.f_getColorName(hero.f_heroCVO?.f_isMainRole ? team.f_roleName : undefined) ?? '';
    this.$_wearImg.visible = soul.pos > 0;
    // The number was given to the row before the list was sorted, so it identifies the soul and is
    // not its place on the screen.
    this.$_redImg.visible = team.$_soulBagViewRed.includes(number);
    // Three cases: this soul is in the socket (take off), another soul is there (replace), or the
    // socket is empty (put on). The last two send the same request.
    const worn = team.f_getSoulWear(position, socket);
    if (worn?.id === soul.id) this.$_btnLabel.source = 'label_btn_xiexia_png';
    else this.$_btnLabel.source = worn ? 'label_btn_tihuan_png' : 'label_tab_zhuangbeiKD2_png';
  }
  /** Returns a text that tells why the position cannot wear the soul in this socket, or undefined if it can. */
  private reasonNotToWear(cvo: SoulCVO, position: number, socket: number): string | undefined {
    const team = models.f_hero;
    // The target socket is left out because its soul would be replaced. If socket 3 holds type 4,
    // another soul of type 4 may go there, but not into socket 5.
    const isTypeWorn = SOCKETS.some(
      (other) => other !== socket && team.f_getSoulWear(position, other)?.cvo?.$_type === cvo.$_type,
    );
    if (isTypeWorn) return word('heroIV245');
    if (team.f_isSoulOnlyHero(position, cvo.$_onlyHero)) return undefined;
    const isMain = cvo.$_onlyHero === Hero_location_type.$_CENTER2;
    return isMain ? word('heroIV252') : word('heroIV251', HeroConst.f_locationName(cvo.$_onlyHero));
  }

  private f_onClickBtn(): void {
    if (!this.$_data) return;
    const [soul, position, socket] = this.$_data;
    const { cvo } = soul;
    if (!cvo) return;
    const team = models.f_hero;
    const { $_hero } = controls;
    // The worn soul is read again at the click, so the request fits the present state even if the
    // row was drawn earlier.
    if (team.f_getSoulWear(position, socket)?.id === soul.id) $_hero.f_sendSoulTakeOff(soul.id);
    else {
      const reason = this.reasonNotToWear(cvo, position, socket);
      if (reason) {
        FloatMsg.f_show(reason);
        return;
      }
      $_hero.f_sendSoulWear(soul.id, position, socket);
    }
    // Reached only after a request was sent. A refusal returns earlier, so the player can choose
    // another soul.
    this.close();
  }
}
