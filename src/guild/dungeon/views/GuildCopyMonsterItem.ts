import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { skinned } from '../../../engine';
import { ScrollerContainer2 } from '../../../framework/ui/scroll/ScrollerContainer2';
import { ScrollerItem2 } from '../../../framework/ui/scroll/ScrollerItem2';
import { GCopyConst, GuildCopyEvent } from '../GCopyConst';
import { jtfb2Skin } from '../skins';

const { $_WIDTH_SPACING, $_HEIGHT_SAPCING, $_MONSTER_STATE_DIE, $_MONSTER_STATE_LOCK } = GCopyConst;
/** Scale of the dungeon levels that are not selected. */
const SMALL_SCALE = 0.75;
const model = () => models.f_getGuildCopy();

/** A level of the guild dungeon, in the horizontal list of levels. `$_data` is its id. */
export class GuildCopyMonsterItem extends skinned(ScrollerItem2<number>, jtfb2Skin) {
  override f_initUI(): void {
    this.button(this.select, this.$_bg);
  }
  override f_addEvent(): void {
    super.f_addEvent();
    const { $_SELECT_MONSTER, $_MY_INFO_CHANGE, $_MONSTER_INFO_UPDATE } = GuildCopyEvent;
    this.follow(model(), [$_SELECT_MONSTER], this.drawSize);
    this.follow(model(), [$_MY_INFO_CHANGE, $_MONSTER_INFO_UPDATE], this.drawState);
  }
  override f_drawData(id: number): void {
    const row = GameManager.cvo.f_getGuildCopy().f_getCvo(id);
    if (!row) return;
    this.$_name.text = row.$_name;
    this.$_bg.source = row.$_scrollerItemBg;
    this.$_iconImg.source = row.$_scrollerItemIcon;
    this.drawState();
    this.drawSize();
  }
  private drawState(): void {
    const id = this.$_data ?? 0;
    const state = model().f_getMonsterState(id);
    this.$_die.visible = this.$_redBlackBg.visible = state === $_MONSTER_STATE_DIE;
    this.$_unLock.visible = this.$_blackBg.visible = state === $_MONSTER_STATE_LOCK;
    this.$_red.visible = model().f_canGetPassReward(id);
  }
  private drawSize(): void {
    const id = this.$_data ?? 0;
    const { $_selectMonsterId: selected } = model();
    const isSelected = id === selected;
    const scale = isSelected ? 1 : SMALL_SCALE;
    const position = { x: id > selected ? $_WIDTH_SPACING : 0, y: isSelected ? 0 : $_HEIGHT_SAPCING / 2 };
    for (const part of [this.$_backs, this.$_marks, this.$_texts]) {
      Object.assign(part, { ...position, scaleX: scale, scaleY: scale });
    }
    this.$_selectImg.visible = isSelected;
  }
  private select(): void {
    if (this.$_data === null || this.$_data === model().$_selectMonsterId) return;
    model().$_selectMonsterId = this.$_data;
    model().raise(GuildCopyEvent.$_SELECT_MONSTER);
  }
}

/** Horizontal list of the levels. The selected level is wider than the others, so those to its right are shifted. */
export class LevelStrip extends ScrollerContainer2 {
  /** Considers the additional width when it decides which levels are visible. */
  override f_chkItemVisible1(): void {
    const first = Math.max(0, Math.floor((this.position - $_WIDTH_SPACING) / this.$_itemWidth));
    if (first === this.$__firstCol) return;
    this.$__firstCol = first;
    this.f_chkItemVisible2(Math.floor((this.position + this.visibleLength) / this.$_itemWidth) + 1);
  }
}
