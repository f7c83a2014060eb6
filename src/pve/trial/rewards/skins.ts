import { timeLabel } from '../../../core/ui/timeLabel';
import { group, image, label, skin } from '../../../engine';
import { GameColor } from '../../../framework/ui/widgets/looks/GameColor';
import { Pic } from '../../../framework/ui/widgets/looks/Pic';
import { fill, outlined, title, touch, wideCloseButton } from '../../../framework/ui/widgets/looks/styles';
import { wordButton } from '../../../framework/ui/widgets/parts/wordButton';

const white = { ...outlined, size: 22, textColor: GameColor.$_DEF };
const middle = { textAlign: 'center' } as const;
const whole = { width: 720, height: 1030 };
const tab = (x: number) => image('', { x, y: 84, width: 160, height: 54, ...touch });
const tabWord = (x: number) => image('', { x: x + 30, y: 90 });

export const NShilianRewardPanelSkin = skin(whole, {
  $_back: image(Pic.DIALOG, { ...fill, ...touch }),
  $_rankTitleImg: label({ ...title, text: '试炼奖励' }),
  $_btnTab1Back: tab(100),
  $_btnTab1Label: tabWord(100),
  $_btnTab2Back: tab(280),
  $_btnTab2Label: tabWord(280),
  $_btnTab3Back: tab(460),
  $_btnTab3Label: tabWord(460),
  $_uiLayer: group(whole),
  $_rankTxt: label({ word: 'nShilianIV64', ...white, y: 970, width: 720, ...middle }),
  $_btnCloseBack: wideCloseButton,
});

export const NShilianYugaoTipSkin = skin(
  { width: 560, height: 560 },
  {
    _frame: image(Pic.DIALOG, fill),
    $_titleImg: image('', { horizontalCenter: 0, y: 34 }),
    $_icon: image('', { x: 180, y: 92, width: 200, height: 200 }),
    $_desc: label({ ...white, x: 40, y: 318, width: 480, size: 24, lineSpacing: 8, ...middle }),
    $_timeTxt: timeLabel('nShilianIV25', {
      ...white,
      x: 40,
      y: 396,
      width: 480,
      textColor: GameColor.$_YELLOW,
      ...middle,
    }),
    $_enter: wordButton('label_btn_queding_png', { horizontalCenter: 0, y: 456 }),
  },
);
