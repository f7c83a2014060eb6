import { FaceCVO } from '../../../src/social/chat/tables';
import { noticeTables } from '../../core/notices';
import { block } from '../../tables/write';
import type { WorldFeature } from '../../WorldFeature';
import { art, FACES, FRAMES } from './art';
import { chatServer as server } from './server';

const faces = block(
  FaceCVO,
  FACES.map((_, i) => ({ id: i + 1, $_frame: FRAMES })),
);

export const chat: WorldFeature = {
  server,
  get tables() {
    return { f_getFace: [faces], f_getTextData: noticeTables.f_getTextData };
  },
  texts: {
    chatIV: {
      1: '这里只有系统消息',
      3: '和伙伴们聊聊吧',
      4: '说点什么吧',
      5: '先写点什么吧',
      6: '{0}级后可以在频道里说话',
      7: '休息一下，{0}秒后再说',
      9: '{0}天前',
      10: '昨天',
      // Text 11: minimum distances of the chat button's upper left corner from the left, right, top and bottom edge of the
      // screen. The button is 67 wide and high. A quarter of it can be outside, on the left or on the right.
      // Text 12: initial position of the button, as distances from the right and the bottom edge. Here it covers least.
      11: '-17|50|0|67',
      12: '737|604',
    },
  },
  words: { chat_biaoti: '聊天' },
  art,
};
