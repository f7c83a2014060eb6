import { DungeonConst } from '../../../battle/flow/DungeonConst';
import { GameManager } from '../../../core/GameManager';
import { controls } from '../../../core/registry/controls';
import { models } from '../../../core/registry/models';
import { Effects } from '../../../core/resources/Effects';
import { ask } from '../../../core/ui/ask';
import { FloatMsg } from '../../../core/ui/FloatMsg';
import { EventType, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { EUIView_T } from '../../../framework/ui/widgets/parts/EUIView_T';
import { HtmlUtil_T } from '../../../framework/util/HtmlUtil_T';
import { askReset } from '../reset';
import { qxdl5Skin } from '../skins';

const { $_QXDL_HP_FULL, $_QXDL_ANGER, $_QXDL_HP } = DungeonConst;
const LABELS: Readonly<Record<number, string>> = {
  [$_QXDL_HP_FULL]: 'label_qxdl_nszl_png',
  [$_QXDL_ANGER]: 'label_qxdl_nqyj_png',
  [$_QXDL_HP]: 'label_qxdl_hxyj_png',
};
const RESET_LABEL = 'label_qxdl_sgdt_png';
const model = () => models.f_getDungeon();
const items = () => models.f_getItems();

/** A potion for the heroes in the dungeon crawl, or the item that restarts the run. A tap uses it. */
export class DiLaoPrepItemView extends skinned(EUIView_T, qxdl5Skin) {
  declare private effects: Effects;

  constructor(private readonly item: number) {
    super();
  }
  private get cvo() {
    return GameManager.cvo.f_getItem().f_getCvo(this.item);
  }
  override f_configUI(): void {
    super.f_configUI();
    this.effects = this.own(new Effects(() => this));
    this.$_icon.item = this.item;
    this.$_label.source = LABELS[this.item] ?? RESET_LABEL;
    HtmlUtil_T.f_setHtml(this.$_des, this.cvo?.$_desc ?? '');
    this.drawCount();
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this, EventType.TOUCH_TAP, this.onTap);
    this.followHoldings(this.drawCount);
  }
  private drawCount(): void {
    this.$_count.text = `${items().f_getSelfCount(this.item)}`;
  }

  private onTap(): void {
    this.effects.play('qxdl_click_eff', { x: this.width / 2, y: this.height / 2 });
    const { item, cvo } = this;
    const refusal = refusalOf(item);
    if (item === DungeonConst.$_QXDL_RE_0) askReset();
    else if (refusal) FloatMsg.f_show(word(refusal));
    else if (items().f_getSelfCount(item)) {
      ask(word(item === $_QXDL_HP_FULL ? 'dungeonIV52' : 'dungeonIV56', cvo?.f_colorName), () => use(item));
    } else if (cvo) controls.$_items.f_showItemTips(cvo, 1);
  }
}

/** Returns the key of the text that tells why the item cannot be used, or undefined if it can. */
function refusalOf(item: number): string | undefined {
  if (item === $_QXDL_HP_FULL && !model().f_hasDead) return 'dungeonIV29';
  if (item !== $_QXDL_HP_FULL && model().f_areAllDead) return 'dungeonIV24';
  return model().f_getQXDLItemIsUse(item) ? 'dungeonIV46' : undefined;
}
function use(item: number): void {
  const held = items().f_getBagStore().f_getItemByBase(item);
  if (held) controls.$_items.f_useItems(held.id, 1, item, () => FloatMsg.f_show(word('commonIV103')));
}
