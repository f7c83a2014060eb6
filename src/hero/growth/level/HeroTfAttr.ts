import { GameManager } from '../../../core/GameManager';
import { skinned } from '../../../engine';
import { LogType_T } from '../../../framework/LogType_T';
import { Manager_T } from '../../../framework/Manager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import type { ItemsModelInfo } from '../../../items/stores/ItemsModelInfo';
import { HeroTfAttrItem, type Talent } from './HeroTfAttrItem';
import { HeroTfAttrSkin } from './skins';

const MAX_LIST_HEIGHT = 765;
const BOTTOM_MARGIN = 20;

/** Lists the talents of a hero: passive skills that it learns with each new phase. Learned talents are green. */
export class HeroTfAttr extends skinned(ScreenView, HeroTfAttrSkin) {
  $_info: ItemsModelInfo | null = null;

  override f_show(hero?: ItemsModelInfo): void {
    super.f_show();
    if (hero) this.f_setData(hero);
  }
  f_setData(hero: ItemsModelInfo): void {
    this.$_info = hero;
    this.drawLater(this.drawList);
  }
  override f_getBackData(): unknown[] {
    return [this.$_info];
  }

  private talents(hero: ItemsModelInfo): Talent[] {
    const ids = hero.f_heroCVO?.$_passiveSkill ?? [];
    return ids.flatMap((id, index) => {
      const skill = id ? GameManager.cvo.f_getPassiveSkill().f_getCvo(id) : undefined;
      return skill ? [{ index, hero, skill, isActive: hero.f_phase > index, isLast: index === ids.length - 1 }] : [];
    });
  }
  private drawList(): void {
    const { $_info: hero } = this;
    if (!hero) return;
    const rows = this.talents(hero).map((talent) => {
      const row = new HeroTfAttrItem();
      row.f_show(talent);
      this.checkDescription(talent);
      return row;
    });
    const viewport = this.$_scroller.viewport;
    viewport.removeChildren();
    let y = 0;
    for (const row of rows) {
      row.y = y;
      y += row.height;
      viewport.addChild(row);
    }
    this.$_scroller.height = Math.min(MAX_LIST_HEIGHT, y);
    this.$_scroller.scrollPolicyV = y > MAX_LIST_HEIGHT ? 'on' : 'off';
    this.height = this.$_scroller.y + this.$_scroller.height + BOTTOM_MARGIN;
    this.f_resize();
  }
  /** Logs the talent if its description does not mention all of its attributes. */
  private checkDescription({ skill, hero }: Talent): void {
    if (!GameManager.$_config.f_isTrace || !skill.$_attrVO || !hero.f_heroCVO) return;
    const text = skill.f_getDesc(hero.f_heroCVO);
    const isComplete = skill.$_attrVO.f_keys.every((id) =>
      text.includes(GameManager.cvo.f_getAttr().f_getInfo(id)?.$_name ?? ''),
    );
    if (isComplete) return;
    Manager_T.$_log.f_trace(LogType_T.$_INFO, `${skill.id} ${text} ${skill.$_attrVO.f_getAttrShowStr()}`);
  }
  override f_dispose(): void {
    this.$_info = null;
    super.f_dispose();
  }
}
