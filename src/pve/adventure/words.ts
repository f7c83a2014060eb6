/** Texts that the language table does not contain. */
export const words = {
  adventureExplored: '已探索{0}%',
  adventureLevelUpWaits: '经验已满，通关最后一次冒险后晋级',
  adventureAllFallen: '英雄都已倒下，去找魔法泉水吧',
  adventureTeam: '最多可派出{0}名英雄，伤势会保留到下一场战斗',
};
