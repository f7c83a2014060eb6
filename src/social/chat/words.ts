/** Texts that the language table lacks. */
export const words = {
  chatFace: '[表情]',
  chatTooLong: '每条消息最多{0}个字，现在有{1}个字',
  chatQuiet: '这里还很安静，来打个招呼吧',
  chatNoGuild: '加入公会后，就能在这里和伙伴们聊天',
  chatNoNews: '还没有系统消息',
  chatWhisperTo: '对{0}说点悄悄话',
  chatFirstWords: '和{0}还没有说过话，打个招呼吧',
  chatNoPrivate: '还没有私聊，点开一位好友聊聊吧',
};
