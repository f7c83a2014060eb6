const heading = (text: string) => `<font size="24"><b>${text}</b></font>`;

const agreement = [
  heading('一、关于本游戏'),
  'Quorvale 的示例世界供您在自己的设备上试玩。进入游戏即表示您同意本协议。',
  '',
  heading('二、账号'),
  '您的账号由您自己命名，请勿使用他人的名字。请妥善保管您的账号。',
  '',
  heading('三、文明游戏'),
  '请尊重其他玩家，不使用外挂，不发布违法、侮辱或骚扰他人的内容。',
  '',
  heading('四、虚拟物品'),
  '游戏中的虚拟物品仅供您在游戏内使用，不能兑换为现金。',
];
const policy = [
  heading('一、我们收集的信息'),
  '账号名、角色名、设备型号，以及您在游戏中的进度。',
  '',
  heading('二、信息的用途'),
  '仅用于登录、保存进度和改进游戏，不会提供给第三方。',
  '',
  heading('三、您的权利'),
  '您可以随时在设置中反馈，要求查询、更正或删除您的信息。',
  '',
  heading('四、未成年人'),
  '未成年人请在监护人陪同下阅读本政策，并合理安排游戏时间。',
];

/** User agreement and privacy policy of the channel Pelask, and the texts that ask the player to accept them. */
export const pelaskIV: Record<number, string> = {
  1: "我已阅读并同意<a href='event:1|301'><u><font color='#ffd75e'>《用户协议》</font></u></a>和<a href='event:1|302'><u><font color='#ffd75e'>《隐私政策》</font></u></a>",
  2: agreement.join('\n'),
  3: policy.join('\n'),
  5: '用户协议',
  6: '隐私政策',
  7: '我知道了',
  8: '进入游戏前，请先阅读并同意\n《用户协议》和《隐私政策》',
};
