/** Texts that the language table does not have. */
export const words = {
  teamNobody: '还没有人，发布招募试试吧',
  teamRequests: '申请列表',
  teamOpenTeams: '可加入的队伍',
  teamCallSent: '招募已发布到跨服频道',
  teamBestOfThree: '三局两胜',
};
