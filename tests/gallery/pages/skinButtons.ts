import { Button, EventType, Image, image, skin, skinned } from '../../../src/engine';
import { Manager_T } from '../../../src/framework/Manager_T';
import { DisplayLongClick_T } from '../../../src/framework/ui/widgets/parts/DisplayLongClick_T';
import { EUIBtnGroup } from '../../../src/framework/ui/widgets/parts/EUIBtnGroup';
import { EUIButton } from '../../../src/framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../../src/framework/ui/widgets/parts/EUIView_T';
import type { Page } from '../Page';

const ButtonSkin = skin(
  { width: 146, height: 50 },
  {
    $_back: image('comN1_btn2_1_png'),
    $_word: image('label_btn_buy_png', { horizontalCenter: 0, verticalCenter: 0 }),
    $_red: image('comN1_btn6_2_png', { right: -4, top: -8, visible: false }),
  },
);
const KitSkin = skin(
  { width: 146, height: 50 },
  {
    _back: image('comN1_btn2_1_png'),
    _word: image('label_btn_ok_png', { horizontalCenter: 0, verticalCenter: 0 }),
  },
  { states: { down: { _back: { source: 'comN1_btn2_2_png' } } } },
);
/** The parts of a button as siblings, as in most skins. */
class Parts extends skinned(EUIView_T, ButtonSkin) {
  constructor(word: string) {
    super();
    this.skinName = ButtonSkin;
    this.touchChildren = true;
    this.$_word.source = word;
  }
}

export default function skinButtons(page: Page): void {
  const { $_pool } = Manager_T;
  const make = (name: string, word: string) => {
    const { $_back, $_word, $_red } = page.show(name, new Parts(word));
    const button = page.disposeWithPage($_pool.f_create(EUIButton));
    button.f_initialize($_back, $_word);
    button.f_redImg = $_red;
    return button;
  };

  const buy = make('pressed style', 'label_btn_buy_png');
  buy.f_setDownStyle(0, 'source', 'comN1_btn2_1_png', 'comN1_btn2_2_png');
  buy.f___click(page.messageOnTap('buy'), page);
  const level = make('long press', 'label_btn_shengji_png');
  level.f___click(page.messageOnTap('level'), page);
  level.f___longClick((_button, finished, _stopped, count) => {
    page.showMessage(finished ? 'level: over' : `level: ${count}`);
  }, page);
  const grey = make('disabled', 'label_btn_lingqu_png');
  grey.f___click(page.messageOnTap('grey'), page);
  grey.f_setEnable(false);
  const { f_redImg } = make('red dot', 'label_btn_jinjie_png');
  if (f_redImg) f_redImg.visible = true;

  page.newRow();
  const group = page.disposeWithPage($_pool.f_create(EUIBtnGroup));
  group.f_initialize(
    ...['label_btn_zhuanbei_png', 'label_btn_tisheng_png', 'label_btn_xilian_png'].map((word, i) => {
      const member = make(`group ${i + 1}`, word);
      member.$_id = i + 1;
      member.f_setStyle(0, 'source', 'comN1_btn2_1_png', 'comN1_btn2_2_png');
      return member;
    }),
  );
  group.f_selectId = 1;
  group.f___afterSelected((selected) => page.showMessage(`group ${selected?.$_id}`), page);

  page.newRow();
  const button = page.show('engine/kit button', Object.assign(new Button(), { skinName: KitSkin }));
  button.on(EventType.TOUCH_TAP, page.messageOnTap('kit'));
  const icon = page.show('held picture', Object.assign(new Image(), { source: 'comN1_item_03_png' }), 97, 100);
  const held = page.disposeWithPage($_pool.f_create(DisplayLongClick_T));
  held.f_display = icon;
  held.f_click(page.messageOnTap('picture'), page);
  held.f_setLongClickCB((_arg, finished) => page.showMessage(finished ? 'picture: over' : 'picture: held'), page);
}
