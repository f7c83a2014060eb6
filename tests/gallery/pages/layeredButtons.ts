/*
 * Shows layered buttons, a check box and a radio group in their different states, and reports taps
 * as page messages. Skins are attached by style name, one picture for each state. The page reads
 * an object's width and height when it is shown, so sizes are set before that call. Selectable
 * controls read their state inside the listener, which gives the value at the time of the tap.
 */
import { Manager_T } from '../../../src/framework/Manager_T';
import { ButtonIconSelected_T } from '../../../src/framework/ui/layered/ButtonIconSelected_T';
import { ButtonText_T } from '../../../src/framework/ui/layered/ButtonText_T';
import { StyleName_T } from '../../../src/framework/ui/layered/ComponentConst';
import { RadioButtonImageSelected_T } from '../../../src/framework/ui/layered/RadioButtonImageSelected_T';
import { View_T } from '../../../src/framework/ui/layered/View_T';
import { RadioSelector_T } from '../../../src/framework/ui/RadioSelector_T';
import { GameColor } from '../../../src/framework/ui/widgets/looks/GameColor';
import type { Page } from '../Page';

const { $_UP_BACK_SKIN, $_DOWN_BACK_SKIN, $_SELECT_BACK_SKIN, $_UP_ICON_SKIN, $_SELECT_ICON_SKIN } = StyleName_T;

export default function layeredButtons(page: Page): void {
  const { $_component } = Manager_T;

  page
    .show('picture', $_component.f_createButtonImage('comN1_btn_back_01_png', 95, 79))
    .f_click(page.messageOnTap('back'), page);
  const pressed = page.show('pressed style', $_component.f_createButtonImage('comN1_btn2_1_png', 146, 50));
  // Styles can follow `show` because the size of 146 × 50 already fixed the place on the page.
  pressed.f_setStyle($_DOWN_BACK_SKIN, 'comN1_btn2_2_png');
  pressed.f_click(page.messageOnTap('pressed'), page);
  const off = page.show('disabled', $_component.f_createButtonImage('comN1_btn2_1_png', 146, 50));
  off.f_setStyle(StyleName_T.$_DISENABLED_BACK_SKIN, 'comN1_btn2_3_png');
  // The listener is added although the button gets disabled, so a tap that still came through
  // would be visible as a message.
  off.f_click(page.messageOnTap('disabled'), page);
  off.f_setEnabled(false);

  page.newRow();
  const icon = $_component.f_createButtonIcon('comN1_btn1_1_png', 'label_btn_tiaozhan_png', 0, 0, 227, 68);
  page.show('icon', icon).f_click(page.messageOnTap('icon'), page);
  const text = View_T.f_create(ButtonText_T);
  text.f_setStyle($_UP_BACK_SKIN, 'comN1_btn1_2_png');
  text.f_setSize(227, 68);
  text.f_label.f_color = GameColor.$_DARK;
  text.f_label.f_bold = true;
  text.f_text = '开始冒险';
  page.show('text', text).f_click(page.messageOnTap('text'), page);
  const choice = View_T.f_create(ButtonIconSelected_T);
  choice.f_setStyle($_UP_BACK_SKIN, 'comN1_tab_02_png');
  choice.f_setStyle($_SELECT_BACK_SKIN, 'comN1_tab_01_png');
  choice.f_setStyle($_UP_ICON_SKIN, 'label_tab_peiyan1_png');
  choice.f_setStyle($_SELECT_ICON_SKIN, 'label_tab_peiyan2_png');
  choice.f_setSize(126, 57);
  page.show('stays selected', choice).f_click(() => page.showMessage(`selected ${choice.f_getSelected()}`), page);

  page.newRow();
  const box = $_component.f_createCheckBox('comN1_select_off_png', 'comN1_select_right_png');
  box.f_setSize(36, 36);
  box.f_text = '今日不再提示';
  // The box itself is 36 wide but its text reaches further. Passing 200 makes the next free x 24 +
  // 200 + 20 = 244.
  page.show('check box', box, 200).f_click(() => page.showMessage(`ticked ${box.f_getSelected()}`), page);

  page.newRow();
  const radio = new RadioSelector_T<RadioButtonImageSelected_T>();
  for (const n of [1, 2, 3]) {
    const item = View_T.f_create(RadioButtonImageSelected_T);
    item.f_setStyle($_UP_BACK_SKIN, 'comN1_select_off_png');
    item.f_setStyle($_SELECT_BACK_SKIN, 'comN1_select_on_png');
    item.f_setSize(36, 36);
    // The link goes both ways: the item knows its selector, and the selector gets the item in the
    // order of its index.
    item.f_setSelector(radio);
    radio.f_add(page.show(`radio ${n}`, item));
  }
  // Chosen before the callback is set, so this first choice shows no message.
  radio.f_selectedIndex = 0;
  // Indexes start at 0 and names at 1, so index 2 reports "radio 3".
  radio.f_setChangeCB(() => page.showMessage(`radio ${radio.f_selectedIndex + 1}`), page);
}
