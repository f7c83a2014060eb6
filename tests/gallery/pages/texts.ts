import { Container, Label, TextInput } from '../../../src/engine';
import { Manager_T } from '../../../src/framework/Manager_T';
import type { Text_T } from '../../../src/framework/ui/layered/Text_T';
import { GameColor } from '../../../src/framework/ui/widgets/looks/GameColor';
import { EUITextElement } from '../../../src/framework/ui/widgets/parts/EUITextElement';
import { EUITextGroup } from '../../../src/framework/ui/widgets/parts/EUITextGroup';
import { FloatText } from '../../../src/framework/ui/widgets/parts/FloatText';
import { HtmlUtil_T } from '../../../src/framework/util/HtmlUtil_T';
import type { Page } from '../Page';

const LONG = '这是一段很长的文字，没有空格，应当在任意两个字之间换行，并且保持行距。';

export default function texts(page: Page): void {
  const { $_component, $_pool } = Manager_T;
  const text = (name: string, words: string, width: number, height: number, size?: number, align?: string): Text_T => {
    const field = $_component.f_createText(0, 0, width, height, GameColor.$_DEF, size, align);
    field.f_text = words;
    return page.show(name, field);
  };

  text('plain', '冒险者公会', 140, 40);
  text('small', '战力 1234567', 120, 40, 18);
  text('to the right', '12:34:56', 160, 40, 24, 'right').f_border = true;
  const outlined = $_component.f_createText(0, 0, 140, 40, GameColor.$_YELLOW_3, 28, 'center', 3, 0x5a2b0c);
  outlined.f_text = '传说英雄';
  page.show('outlined', outlined);

  page.newRow();
  text('wrapped', LONG, 300, 100, 20, 'left').f_lineSpacing = 7;
  const rich = $_component.f_createText(0, 0, 300, 100, GameColor.$_DEF, 20, 'left');
  const link = HtmlUtil_T.f_addUTag(HtmlUtil_T.f_addATag('点击这里', 'go'));
  rich.f_htmlText = `获得${HtmlUtil_T.f_addColorTag('绿色', GameColor.$_GREEN3)}的奖励，${link}前往领取。`;
  rich.f_setLinkCB((e) => page.showMessage(`link ${e.data}`), page);
  page.show('rich', rich);

  page.newRow();
  const sentence = page.show('with pictures', new Container(), 640, 60);
  const field = sentence.addChild(Object.assign(new Label(), { size: 22, width: 640, textColor: GameColor.$_DEF }));
  const layer = sentence.addChild(new Container());
  const words = page.disposeWithPage($_pool.f_create(EUITextGroup));
  words.f_initialize(field, layer);
  words.f_setData([
    EUITextElement.f_createDesc('本次召唤需要'),
    EUITextElement.f_createImage('comN1_money_diamond_png', layer, 30, 26, 26, 26),
    EUITextElement.f_createDesc('280，拥有'),
    EUITextElement.f_createImage('comN1_money_zhaomu_png', layer, 30, 26, 26, 26),
    EUITextElement.f_createDesc('12，是否继续？'),
  ]);

  page.newRow();
  const name = $_component.f_createTextInput(0, 0, 300, 46, GameColor.$_DEF, 22, 'comS9_bg_2_png', 'left');
  name.f_prompt = '请输入名字';
  name.f_maxChars = 6;
  page.show('input', name);
  page.show(
    'input of a skin',
    Object.assign(new TextInput(), {
      width: 300,
      height: 46,
      size: 22,
      prompt: '请输入礼包码',
      textColor: GameColor.$_DEF,
      border: true,
      borderColor: GameColor.$_TIPS_COLOR,
    }),
  );

  page.newRow();
  page.button('read', () => page.showMessage(name.f_text));
  const amount = Object.assign(new TextInput(), { size: 22, restrict: '0-9', text: '1', textColor: GameColor.$_DEF });
  page.show(
    'near the bottom',
    Object.assign(amount, { width: 150, height: 46, border: true, borderColor: GameColor.$_TIPS_COLOR }),
  );
  amount.y = 1150;
  page.button('float a text', () => FloatText.f_show('战力 +120', 360, 700));
}
