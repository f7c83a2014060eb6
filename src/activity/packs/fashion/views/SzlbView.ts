import { pay } from '../../../../charge/purchase/buyButton';
import { GameManager } from '../../../../core/GameManager';
import { serverSeconds } from '../../../../core/net/serverTime';
import { models } from '../../../../core/registry/models';
import { FloatMsg } from '../../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../../engine';
import { FigureAction } from '../../../../framework/anim/FigureAction';
import { word } from '../../../../framework/LangManager_T';
import { type Rows, rowsIn } from '../../../../framework/ui/scroll/rowsIn';
import { ScrollerItem2 } from '../../../../framework/ui/scroll/ScrollerItem2';
import type { EUIButton } from '../../../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../../framework/ui/widgets/parts/EUIView_T';
import { attrIcon } from '../../../../growth/costumes/views/attrIcon';
import { AttrType } from '../../../../hero/attributes/AttrType';
import { windowOf } from '../../../framework/running';
import { SzlbEvent } from '../SzlbModel';
import { szlb1Skin, szlbsxItemSkin } from '../skins';
import type { SzlbCVO } from '../tables';

type Attribute = readonly [id: number, value: number];

/** Texts for the attributes that the page shows. */
const LABELS: Readonly<Record<number, string>> = {
  [AttrType.$_attack]: 'szlbIV3',
  [AttrType.$_hp_Max]: 'szlbIV4',
  [AttrType.$_phy_Def]: 'szlbIV5',
  [AttrType.$_mag_Def]: 'szlbIV6',
};
/** This picture of a pedestal is drawn `offset` pixels higher than the others. */
const RAISED_PEDESTAL = { name: 'di_bg2', offset: 5 };

/** An attribute bonus of the costume. */
export class SzlbItem extends skinned(ScrollerItem2<Attribute>, szlbsxItemSkin) {
  override f_drawData([id, value]: Attribute): void {
    this.$_shuxing.source = attrIcon(id, true);
    this.$_shuxingtext.text = `${word(LABELS[id])}+${value}`;
  }
}

/** Page that sells a costume: a hero who wears it, its attribute bonuses, and the items that the player gets. */
export class SzlbView extends skinned(EUIView_T, szlb1Skin) {
  private id = 0;
  declare private attributes: Rows<Attribute>;
  declare private buyButton: EUIButton;

  f_setData(id: number): void {
    this.id = id;
    this.drawLater(this.draw);
  }
  private get row(): SzlbCVO | undefined {
    return GameManager.cvo.f_getSZLB().f_getSinglyInfo(this.id);
  }

  override f_configUI(): void {
    super.f_configUI();
    this.attributes = rowsIn(this.$_shuxing, SzlbItem);
    this.buyButton = this.button(this.f_onBuy, this.$_buyImage);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.follow(models.f_getSzlb(), [SzlbEvent.$_INFO], this.draw);
    this.f_addE(this.$_touchlayer, EventType.TOUCH_TAP, this.f_playHeroAction);
  }

  private draw(): void {
    const { row } = this;
    if (!row) return;
    const { $_path, cvo } = GameManager;
    this.$_title.url = $_path.f_getSzsdpath(row.$_text, 'png');
    this.$_base.url = $_path.f_getSzsdpath(row.$_dibg, 'png');
    this.$_base.y = row.$_dibg === RAISED_PEDESTAL.name ? -RAISED_PEDESTAL.offset : 0;
    const { f_keys, f_attrs } = row.$_attr;
    this.attributes.show(f_keys.filter((id) => id in LABELS).map((id) => [id, f_attrs[id]]));
    this.$_timetext.end = windowOf(row)?.[1];
    this.$_gains.items = row.$_award;
    const look = cvo.f_getCardModelCVO().f_getCVO(row.$_dragon)?.$_resource ?? '';
    if (look !== this.$_hero.look) this.$_hero.look = look;
    this.$_hero.act(FigureAction.$_ATTACK2);
    this.$_buyImage.money = row.$_money;
    this.buyButton.f_setEnable(models.f_getSzlb().f_rest(row) > 0);
  }
  private f_playHeroAction(): void {
    if (!this.$_hero.isActing) this.$_hero.act(FigureAction.$_ATTACK2);
  }

  private f_onBuy(): void {
    const { row } = this;
    if (!row) return;
    const end = windowOf(row)?.[1];
    if (end && end <= serverSeconds()) FloatMsg.f_show(word('szlbIV2'));
    else if (models.f_getSzlb().f_rest(row)) pay(row);
    else FloatMsg.f_show(word('szlbIV1'));
  }
}
