/** Texts that are not in the language table. */
export const words = {
  loginFirstLoad: '首次加载较慢，请稍候',
  loginNoServers: '获取服务器列表失败，正在重试',
  loginEntering: '正在进入，请稍候……',
  loginChangeAccount: '点击换号',
  loginNoRoles: '还没有角色',
  loginNoNotice: '公告还在路上，请稍候',
};
