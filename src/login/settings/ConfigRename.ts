/*
 * Reads a new name, checks it and the item count on the client, and sends the request. The dialog
 * stays open until the settings model reports success and calls `f_close`.
 */
import { controls } from '../../core/registry/controls';
import { models } from '../../core/registry/models';
import { FloatMsg } from '../../core/ui/FloatMsg';
import { EventType, skinned } from '../../engine';
import { word } from '../../framework/LangManager_T';
import { ItemID } from '../../items/stores/ItemsConst';
import { ConfigDialog } from './ConfigDialog';
import { shezhi1Skin } from './skins';

const MAX_LENGTH = 5;

/** Dialog for renaming the role, which costs an item. */
export class ConfigRename extends skinned(ConfigDialog, shezhi1Skin) {
  override f_configUI(): void {
    super.f_configUI();
    this.$_inputName.maxChars = MAX_LENGTH;
    this.$_inputName.prompt = word('shezhiIV5');
    this.$_txt3.text = '*1';
  }
  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addE(this.$_btn1, EventType.TOUCH_TAP, this.f_close);
    this.f_addE(this.$_btn2, EventType.TOUCH_TAP, this.f_onConfirm);
  }
  protected override f_layout(height: number): void {
    this.f_move(120, height - 917);
  }

  /**
   * The length is checked before the item, so a long name shows its own message even without the
   * item.
   */
  f_onConfirm(): void {
    const name = this.$_inputName.text;
    // Spreading counts code points, so an emoji stored as two UTF-16 units counts as one here,
    // unlike with `name.length`.
    if ([...name].length > MAX_LENGTH) FloatMsg.f_show(word('shezhiIV4'));
    else if (models.f_getItems().f_getCountByBase(ItemID.$_RENAME)) {
      controls.$_config.f_rename(name);
    } else FloatMsg.f_show(word('shezhiIV7'));
  }
  f_close(): void {
    this.goBack();
  }
}
