import { GameManager } from '../../../core/GameManager';
import { models } from '../../../core/registry/models';
import { type Group, skinned } from '../../../engine';
import { word } from '../../../framework/LangManager_T';
import { ScreenView } from '../../../framework/ui/widgets/screens/ScreenView';
import { ItemIcon } from '../../../items/icons/itemIcon';
import { SpTreaLvUpViewSkin, SpTreaLvViewSkin } from '../skins';
import type { SpiritTreasureLimitCVO } from '../tables';

const PROGRESS_WIDTH = 472;
/** X position of the current level if there is no next one beside it. */
const CENTRED_X = 200;
const ICON_DISTANCE = { x: 108, y: 114 };
/** Number of rows of rewards that fit into the window of the skin. With more, the window is higher. */
const ROWS = 2;
const model = () => models.f_getSpiritTreasure();
const levels = () => GameManager.cvo.f_getSptreaLimit();

function drawAwards(group: Group, { $_showAward }: SpiritTreasureLimitCVO): void {
  for (const [i, item] of $_showAward.entries()) {
    const at = { x: (i % 2) * ICON_DISTANCE.x, y: Math.floor(i / 2) * ICON_DISTANCE.y };
    group.addChild(Object.assign(new ItemIcon(), { ...at, minCount: 0, item }));
  }
}

/** Possible rewards of the maps at the player's level in the treasure dig and at the next one. */
export class SpTreaLvView extends skinned(ScreenView, SpTreaLvViewSkin) {
  override f_configUI(): void {
    super.f_configUI();
    this.button(this.goBack, this.$_close);
    const { f_level: level, f_mapCount: count } = model();
    const now = levels().f_getInfo(level);
    const next = levels().f_getInfo(level + 1);
    const need = now?.$_need ?? 1;
    this.$_proLabel.text = `${count}/${need}`;
    this.$_proImg.width = PROGRESS_WIDTH * Math.min(1, count / need);
    const titleOf = (n: number) => `LV.${n}${word('spiritTreasureIV10')}`;
    this.$_nowText.text = titleOf(level);
    if (now) drawAwards(this.$_nowAwards, now);
    this.$_arrow.visible = this.$_next.visible = !!next;
    if (next) {
      this.$_nextText.text = titleOf(level + 1);
      drawAwards(this.$_nextAwards, next);
    } else this.$_now.x = CENTRED_X;
    const rows = Math.max(...[now, next].map((row) => Math.ceil((row?.$_showAward.length ?? 0) / 2)));
    const added = ICON_DISTANCE.y * Math.max(0, rows - ROWS);
    this.height += added;
    this.$_inset.height += added;
  }
}

/** Announces a new level. */
export class SpTreaLvUpView extends skinned(ScreenView, SpTreaLvUpViewSkin) {
  /** Returns false, so that a tap on the view closes it, like a tap beside it. */
  protected override get blocksTouches(): boolean {
    return false;
  }
  override f_configUI(): void {
    super.f_configUI();
    const { f_level: level } = model();
    this.$_before.text = `lv:${level - 1}`;
    this.$_after.text = `lv:${level}`;
    this.$_gains.items = levels().f_getInfo(level)?.$_showAward;
  }
}
