/** What is said here beyond the language table. */
export const words = {
  loginNoServers: '获取服务器列表失败，正在重试',
  loginNoNotice: '公告还在路上，请稍候',
};
