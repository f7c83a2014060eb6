import { GameManager } from '../../core/GameManager';
import { models } from '../../core/registry/models';
import { Effect } from '../../core/ui/componentParts';
import { skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { PersistentView } from '../../framework/ui/widgets/screens/PersistentView';
import { HtmlUtil_T } from '../../framework/util/HtmlUtil_T';
import { ItemIcon } from '../../items/icons/itemIcon';
import { zsvip1Skin } from './skins';

/** Id of the gift box whose items this screen shows. */
const GIFT_BOX = 30_000_024;
/** Position of the first item icon, and distance between the left edges of two icons. */
const ICON_LAYOUT = { x: 12, y: 16, distance: 122 };
/** Effects around item icons, by item quality. */
const EFFECTS: Readonly<Record<number, string>> = { 5: 'diamond_orange1', 6: 'diamond_red', 7: 'diamond_orange2' };

/**
 * The contact card: how the player reaches his contact person in the customer service, and the items that this person
 * gives to him.
 */
export class ZsvipView extends skinned(PersistentView, zsvip1Skin) {
  readonly staysClosed = true;

  private get contact(): string {
    return models.f_getZsvip().f_getContact()?.$_contact ?? '';
  }
  override f_configUI(): void {
    super.f_configUI();
    this.$_img.source = models.f_getZsvip().f_getContact()?.$_img ?? '';
    HtmlUtil_T.f_setHtml(this.$_desc, word('zsvipIV1'));
    this.$_contact.text = this.contact;
    const gifts = GameManager.cvo.f_getItem().f_getGiftCVOs(GIFT_BOX);
    for (const [i, { $_gains }] of gifts.entries()) {
      const x = ICON_LAYOUT.x + i * ICON_LAYOUT.distance;
      this.$_gifts.addChild(Object.assign(new ItemIcon(), { x, y: ICON_LAYOUT.y, minCount: 0, item: $_gains }));
      const effect = EFFECTS[$_gains?.cvo?.f_quality ?? 0];
      if (effect) this.$_gifts.addChild(Object.assign(new Effect(), { x: x + 50, y: 65, effect }));
    }
    this.$_gifts.width = ICON_LAYOUT.x + gifts.length * ICON_LAYOUT.distance;
    this.button(this.close, this.$_close);
    this.button(this.f_onCopy, this.$_copy);
  }
  private f_onCopy(): void {
    GameManager.$_platform.f_copy(this.contact);
  }
}
